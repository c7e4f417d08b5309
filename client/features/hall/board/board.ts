import { loadRemoteJson } from '#core/assets/load-utils';
import { checkIsTest } from '#core/environment/data-env';
import { settings, userSetting } from '#core/player/user-setting';
import { getItem, setItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';

/** In the player's own time zone; January is 1. */
type Moment = [year: number, month: number, day: number, hour: number, minute: number, second: number];

/** An announcement, as the file on the web has it. */
export interface BoardEntry {
  /** Newer entries have higher ids. */
  boardId: number;
  /** The entry with the highest index is on top. */
  index: number;
  start: Moment;
  end: Moment;
  /** The login channels whose players see the entry. Without any, everybody does. */
  channel?: number[];
  /** `desc` and `detail` are rich texts. */
  desc: string;
  detail: string;
  /** The reminders that players in WeChat can ask for. */
  subscriptionId?: string;
}

const secondsOf = ([year, month, ...rest]: Moment): number => new Date(year, month - 1, ...rest).getTime() / 1000;

/** The entries that this player sees now, from top to bottom. Without any, the menu doesn't offer the board. */
export function currentEntries(): BoardEntry[] {
  const now = DateManager.instance.serverSeconds;
  const own = getUserData().channel;
  return (getItem<{ datas?: BoardEntry[] }>(STORAGEKEY.BoardInfo)?.datas ?? [])
    .filter(({ start, end }) => secondsOf(start) <= now && now < secondsOf(end))
    .filter(({ channel }) => !own || !channel?.length || channel.includes(own))
    .sort((one, other) => other.index - one.index);
}

export const isNew = ({ boardId }: BoardEntry): boolean => boardId > Number(userSetting.board_id);

/** Loads the board onto the device, and lights the menu's dot if an entry is new. False when loading failed. */
export async function requestBoard(): Promise<boolean> {
  const datas = await loadRemoteJson<BoardEntry[]>(`${checkIsTest() ? 'datas_test' : 'datas'}/gd_board_data.json`);
  if (!Array.isArray(datas)) return false;
  setItem(STORAGEKEY.BoardInfo, { datas });
  markNews();
  return true;
}

const markNews = (): void =>
  RedDotManager.instance.setRedDotCount('game,menu,notice', Number(currentEntries().some(isNew)));
settings.UpdateEvent.on(markNews);
