/** The year that the summary looks back on: this year, or in January the last one. `time` is in ms. */
export function summaryYear(time: number): number {
  const date = new Date(time);
  return date.getFullYear() - Number(date.getMonth() === 0);
}

/** The costume that players get on the summary's last page. */
export const SUMMARY_COSTUME = 2572;

/** A row of `gd_end_report_data`: the mibo that a player's year was like. */
export interface EndReport {
  id: number;
  miboId: number;
  name: string;
  title: string;
  desc: string;
  /** Its partner's name, the fortune, and a sentence with "{0}" for the partner. */
  name1: string;
  desc1: string;
  desc2: string;
}
