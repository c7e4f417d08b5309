import { emptyTrack, type Track } from './ground';
import { BOWL_SIZE, hasCamps, type RallyItemData, type Sides } from './track';

type Lane = Sides & Pick<Track, 'idx' | 'size'>;

type Odds = readonly (readonly [id: number, share: number])[];

const ingots: Odds = [
  [1, 0.5],
  [2, 0.35],
  [3, 0.15],
];
const bowls: Odds = [
  [4, 0.6],
  [5, 0.3],
  [6, 0.1],
];
const BOWL_CHANCE = 1 / 8;
/** A bowl lies on the middle track, and is drawn over its neighbours. */
const MIDDLE = 2;
const isUnderBowl = (idx: number): boolean => Math.abs(idx - MIDDLE) <= 1;

function draw(odds: Odds, random: () => number): number {
  let left = random();
  for (const [id, share] of odds) {
    left -= share;
    if (left < 0) return id;
  }
  return odds[0]![0];
}

const isBowlPulled = (tracks: readonly Lane[]): boolean => {
  const middle = tracks[MIDDLE];
  return middle !== undefined && middle.size >= BOWL_SIZE && hasCamps(middle);
};

/** Whether a refresh would bring something: it needs a free track that no bowl covers. */
export const canSow = (tracks: readonly Lane[]): boolean =>
  tracks.some((track) => !hasCamps(track) && !(isUnderBowl(track.idx) && isBowlPulled(tracks)));

/** The item that each track without camps gets at a refresh; 0 for one that stays empty. */
export function drawItems(tracks: readonly Track[], random: () => number): [idx: number, awardId: number][] {
  const isCovered = isBowlPulled(tracks);
  const getsBowl = !tracks.some((track) => isUnderBowl(track.idx) && hasCamps(track)) && random() < BOWL_CHANCE;
  return tracks
    .filter((track) => !hasCamps(track))
    .map(({ idx }) => {
      if (!isUnderBowl(idx) || !(getsBowl || isCovered)) return [idx, draw(ingots, random)];
      return [idx, idx === MIDDLE ? draw(bowls, random) : 0];
    });
}

/** A track with a new item, which lies near the middle: at most a tenth of the way to a goal. */
export function trackWith(idx: number, item: RallyItemData, now: number, random: () => number): Track {
  const goalPoint = item.weight / 20;
  const [least = 0, most = least] = item.cntRange;
  return {
    ...emptyTrack(idx),
    serialId: `${Math.floor(now)}-${Math.floor(random() * 1e9)}`,
    awardId: item.id,
    size: item.size,
    exchangeCnt: least + Math.floor(random() * (most - least + 1)),
    goalPoint,
    currPoint: Math.floor((random() * 0.2 - 0.1) * goalPoint),
    optionTs: now,
  };
}
