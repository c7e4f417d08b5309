import { assets, Json } from '#engine';
import { SECOND } from '#schema/times';
import { ensureApiSuccess, insist, inTime } from '../calls';
import { getEnvConfig } from '../environment/data-env';
import { Log } from '../log';
import { DateManager } from '../time/date-manager';

/** The content of one of the game's tables. All callers get the same object. */
export async function loadJsonDataAsync<Content>(path: string): Promise<Content> {
  const table = await assets.load(path, Json);
  if (Array.isArray(table.content)) return table.content as Content;
  // The answer isn't our table. It is forgotten, so that the next load asks again.
  table.destroy();
  throw new Error(`"${path}" is no table`);
}

async function readRows<Row>(path: string): Promise<Row[]> {
  try {
    return await loadJsonDataAsync<Row[]>(path);
  } catch (error) {
    Log.Error('loadJsonData load error', path, error);
    throw error;
  }
}

/** The rows of one of the game's tables; none when it can't be loaded. */
export const loadJsonData = <Row>(path: string): Promise<Row[]> => readRows<Row>(path).catch(() => []);

/**
 * Like `loadJsonData`, for views that are drawn only once with the rows: the table is asked for until it loads. Callers
 * who have to go on without it say how many times.
 */
export const bringJsonData = <Row>(path: string, times?: number): Promise<Row[]> => {
  const read = () => readRows<Row>(path);
  return (times ? ensureApiSuccess(read, times) : insist(read)).catch(() => []);
};

/** How long callers wait for a remote file. The start and the hall go on without it. */
const PATIENCE = 10 * SECOND;
/**
 * For this many minutes a file that came too late is still used. Callers who need it ask again within three minutes.
 */
const FRESH = 5;

/**
 * Files that came too late for their caller, by path. The next caller gets one if its own file doesn't come in time.
 */
const late = new Map<string, { file: Json; minute: number }>();

/** The content of a file that changes without a release; nothing when it can't be loaded. */
export async function loadRemoteJson<Content>(path: string): Promise<Content | undefined> {
  // The address changes each minute, so a copy that the device keeps is a minute old at the most.
  const minute = Math.floor(DateManager.instance.serverSeconds / 60);
  const coming = assets.loadRemote(`${getEnvConfig().cfgHost}${path}?t=${minute}`, Json, '.json');
  coming.then((file) => late.set(path, { file, minute })).catch(() => {});
  const file = await inTime(PATIENCE, coming).catch((error) => {
    Log.Error('远程配置加载失败', path, error);
    const last = late.get(path);
    // The device's clock may have been turned back since.
    return last && Math.abs(minute - last.minute) <= FRESH ? last.file : undefined;
  });
  late.delete(path);
  return file?.content as Content | undefined;
}
