/*
 * Gives the dates of a season as text, from a fixed table for the listed seasons and by counting
 * for later ones. Counted days follow the device's time zone.
 */
import { format } from '#core/time/dates';
import { LAST_LISTED_SEASON, SEASON_DAYS } from '#schema/race';
import { SECOND } from '#schema/times';

/**
 * These can't all be counted, because the seasons aren't even: 26 lasts 20 days and has gaps
 * before and after it.
 */
const dates: Record<number, string> = {
  17: '2024年6月9日～2024年7月8日',
  18: '2024年7月9日～2024年8月7日',
  19: '2024年8月8日～2024年9月6日',
  20: '2024年9月7日～2024年10月6日',
  21: '2024年10月7日～2024年11月5日',
  22: '2024年11月6日～2024年12月5日',
  23: '2024年12月6日～2025年1月4日',
  24: '2025年1月5日～2025年2月3日',
  25: '2025年2月4日～2025年3月5日',
  26: '2025年3月11日～2025年3月30日',
  27: '2025年4月5日～2025年5月4日',
  28: '2025年5月5日～2025年6月3日',
  29: '2025年6月4日～2025年7月3日',
  30: '2025年7月4日～2025年8月2日',
  31: '2025年8月3日～2025年9月1日',
  32: '2025年9月2日～2025年10月1日',
  33: '2025年10月2日～2025年10月31日',
  34: '2025年11月1日～2025年11月30日',
  35: '2025年12月1日～2025年12月30日',
  36: '2025年12月31日～2026年1月29日',
  37: '2026年1月30日～2026年2月28日',
};

/** The first and the last day of a season. If the table doesn't list it, they are counted back from `endTime`. */
export function seasonDates(season: number, endTime = 0): string {
  if (season <= LAST_LISTED_SEASON || !endTime) return dates[season] ?? '2024年3月17日～2024年4月15日';
  const dayOf = (daysBefore: number): string => {
    // `endTime` is in seconds and is the first moment after the season. An end at 00:00 on 1 July
    // gives 30 June as the last day.
    const date = new Date((endTime - 1) * SECOND);
    date.setDate(date.getDate() - daysBefore);
    return format('yyyy年m月d日', date);
  };
  return `${dayOf(SEASON_DAYS - 1)}～${dayOf(0)}`;
}
