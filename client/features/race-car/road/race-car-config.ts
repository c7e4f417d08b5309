/** The slots of the starting grid, in the order in which growing rooms fill them. */
const FILLING = [9, 5, 12, 8, 10, 6, 13, 4, 11, 0, 14, 1, 15, 2, 16, 3, 17, 7, 18, 19];

/** The slots of a room's lanes. The middle lane is the player's, and always has slot 9. */
function slotsFor(lanes: number): number[] {
  const others = FILLING.slice(1, lanes).sort((a, b) => a - b);
  others.splice(lanes >> 1, 0, 9);
  return others;
}

export const RaceCarConfig = {
  run: {
    /** Units of road per point of fuel. */
    scaleOfScoreToDistance: 30,
    /** A kart that has gained this much fuel adds the top speed to its base speed. Less fuel adds less. */
    speedScoreThreshold: 800,
    speed: [400, 1500],
    speedUpDuration: 1.5,
    speedDownDuration: 1.5,
    /** Cars begin to brake softly. */
    isUseCosOutOfPI: true as boolean,
  },
  layout: {
    runWayHeight: 640,
    /** The slots of all lanes, by the number of lanes. */
    readyIndexConfig: Array.from({ length: FILLING.length + 1 }, (_, lanes) => (lanes ? slotsFor(lanes) : [])),
  },
} as const;

const { runWayHeight } = RaceCarConfig.layout;

export const laneY = (lane: number, lanes: number): number => runWayHeight * (0.5 - (lane + 1) / (lanes + 1));

/** Where a slot of the starting grid is: two rows of four, then rows of three. */
export function gridPlace(slot: number): { x: number; y: number } {
  const [row, column] = slot < 8 ? [slot >> 2, slot % 4] : [Math.floor((slot - 8) / 3) + 2, (slot - 8) % 3];
  return { x: 60 * (2 - row) - 150 * column + 150, y: laneY(row, 6) };
}
