import { noReenter } from '#core/calls';
import { getItem, removeItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { type CpsCounts, cpsShowPost, getCpsData } from '#net/promotion-wall';

export enum JumpRewardStatus {
  NoItem = 0,
  /** The reward can be earned. */
  Idle = 1,
  DBErr = 2,
  Rewarded = 3,
}

/** One game of the wall. */
export interface GamePlayModel {
  app_id: string;
  url: string;
  /** Its name in reports. */
  ext?: string;
  name?: string;
  icon: string;
  tags?: string[];
  badge?: string;
  /** Neighbours with the same group share a card. */
  group?: number;
  /** The dog that the server wants on its card. */
  bg_img?: number;
  /** It may be pinned between two times of the day: every day with `top_loop`, else on the day of its last change. */
  top_open?: boolean;
  top_start?: string;
  top_end?: string;
  top_loop?: boolean;
  updated_at?: string;
  /** Games with higher numbers come first. */
  top_sort?: number;
  index?: number;
  /** What players get for trying the game for `cd` seconds. */
  jump_reward?: { list: { id: number; count: number; type?: number }[]; cd: number };
  jump_reward_status?: JumpRewardStatus;
  /** The dog on its card. */
  head_idx?: number;
}

/** Empty after a request that failed. Times are in ms. */
export interface GamePlayData {
  list?: GamePlayModel[];
  ver?: string;
  ex?: number;
  time?: number;
}

/** Seconds until a server that has failed is asked again. */
const PAUSE = 300;

/** The wall from the device, or else from the server. Undefined when the server's answer has no wall. */
export async function loadWall(): Promise<GamePlayData | undefined> {
  const kept = getItem<GamePlayData>(STORAGEKEY.CPSGameData);
  if (kept) return kept;
  const reply = await getCpsData<GamePlayData>();
  const wall = reply ? reply.data : {};
  if (!wall) return undefined;
  const seconds = reply ? ((wall.ex ?? 0) - (wall.time ?? 0)) / 1000 : PAUSE;
  if (seconds > 1) setItem(STORAGEKEY.CPSGameData, wall, seconds);
  return wall;
}

const views = () => getItem<CpsCounts>(STORAGEKEY.CPSShowCache);

/** Counts a view of each game, for the next report. */
export function cacheShowPost(entries: readonly GamePlayModel[]): void {
  const counts = { ...views() };
  for (const { ext } of entries) if (ext) counts[ext] = (counts[ext] ?? 0) + 1;
  if (Object.keys(counts).length > 0) setItem(STORAGEKEY.CPSShowCache, counts);
}

/** Reports the counted views. Views that are counted meanwhile go with the next report. */
export const showReport = noReenter(async (ver?: string) => {
  const sent = views();
  if (sent && (await cpsShowPost(sent, ver))) updateCpsCache(sent);
});

function updateCpsCache(sent: CpsCounts): void {
  const left = Object.entries(views() ?? {})
    .map(([ext, count]) => [ext, count - (sent[ext] ?? 0)] as const)
    .filter(([, count]) => count > 0);
  if (left.length > 0) setItem(STORAGEKEY.CPSShowCache, Object.fromEntries(left));
  else removeItem(STORAGEKEY.CPSShowCache);
}
