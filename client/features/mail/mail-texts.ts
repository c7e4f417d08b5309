import { use } from '#core/feature';
import { formatTime } from '#core/text/time-texts';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Race } from '../race/race.api';
import { StarFleet } from '../star-fleet/star-fleet.api';

/** The race's seasons for old mails, which don't name any. */
const OLD_SEASONS = { last: 14, current: 15 };

/** The values of "rank:3|time:1月4日" by name, as players read them. A season applies to the divisions after it. */
export function analysisStr(parameters: string): Record<string, string> {
  const values: Record<string, string> = {};
  const season = (key: string) => Number(values[key]) || 0;
  const division = (level: string, of: number) => use(Race)?.getRankName(Number(level) || 1, of) ?? '';
  const fleetDivision = (level: string) => use(StarFleet)?.RankNameMap[Number(level)] ?? '';
  const inWords = new Map<string, (value: string) => string>([
    ['segment', (level) => division(level, season('last_season') || OLD_SEASONS.last)],
    ['inherit', (level) => division(level, season('current_season') || season('last_season') || OLD_SEASONS.current)],
    ['air_segment', fleetDivision],
    ['air_inherit', fleetDivision],
    ['content', itemNames],
  ]);
  for (const pair of parameters.split('|')) {
    const [key = '', value = ''] = pair.split(':');
    values[key] = inWords.get(key)?.(value) ?? value;
  }
  return values;
}

/** "id*count&id*count" in words, without items that we don't know. */
function itemNames(list: string): string {
  const named = list.split('&').flatMap((piece) => {
    const [id, count] = piece.split('*');
    const item = ItemDataManager.instance.getItemOnceCf(Number(id));
    return item ? `${item.itemName}x${count}` : [];
  });
  return named.join('+');
}

/** Tells players when a mail will be deleted. */
export function deletionNote(seconds: number): string {
  if (seconds < 0) return '已过期';
  const [days, hours, minutes] = formatTime(seconds * 1000);
  if (days > 0) return `${days}天后删除`;
  return hours > 0 ? `${hours}小时后删除` : `${minutes}分钟后删除`;
}
