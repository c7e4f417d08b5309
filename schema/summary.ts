/** The year that is looked back on at a time in ms: its own, or in January the one before. */
export function summaryYear(time: number): number {
  const date = new Date(time);
  return date.getFullYear() - Number(date.getMonth() === 0);
}

/** What the last page gives. */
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
