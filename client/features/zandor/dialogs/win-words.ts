/** The seconds of a win, and the percentage of players that it beats. Between two entries it falls evenly. */
const marks = [
  [180, 99],
  [300, 97],
  [600, 95],
  [12_000, 0],
] as const;

export function beatenPercent(seconds: number): number {
  const next = marks.findIndex(([time]) => seconds <= time);
  if (next <= 0) return next === 0 ? 99 : 0;
  const [[from, high], [to, low]] = [marks[next - 1]!, marks[next]!];
  return Math.floor(high - ((seconds - from) * (high - low)) / (to - from));
}

export function winText(wins: number, seconds: number): string {
  const white = (words: string): string => `<color=#ffffff>${words}</color>`;
  const yellow = (words: string): string => `<color=#ffea00> ${words} </color>`;
  return (
    white('通关') + yellow(`${wins}`) + white('次,击败全国') + yellow(`${beatenPercent(seconds)}%`) + white('的咪波')
  );
}
