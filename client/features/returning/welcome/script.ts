/** Moves a field of one part of the film from one value to another. */
interface Track {
  part: 'miboRoot' | 'bottomMask' | 'coverMask';
  field: 'scale' | 'opacity';
  from: number;
  to: number;
  dur: number;
}

export interface Step {
  /** The number of the mibo's pose. */
  miboIndex: number;
  word?: string;
  /** Shows the costume that the player gets. */
  skinShow?: boolean;
  float?: boolean;
  tracks?: Track[];
  /** How many seconds the step stays after its tracks. */
  delay?: number;
  /** The player can't skip this step. */
  isWhole?: boolean;
}

export const POSES = 10;
/** From this pose on the sun shines. */
export const FIRST_OF_JOY = 6;

const fade = (part: Track['part'], from: number, to: number, dur: number): Track => ({
  part,
  field: 'opacity',
  from,
  to,
  dur,
});
const zoom = (from: number, to: number, dur: number): Track => ({ part: 'miboRoot', field: 'scale', from, to, dur });

/** A lonely mibo looks up, sees the player, and bursts with joy. `waiting` is the number of mibos that have waited. */
export function script(waiting: number): Step[] {
  const greeting = '你终于回来了！\n咪波咪波等了你好久...\n好久...';
  return [
    {
      miboIndex: 0,
      tracks: [fade('miboRoot', 0, 255, 0.3), fade('bottomMask', 0, 200, 0.7)],
      delay: 0.5,
      isWhole: true,
    },
    { miboIndex: 1, delay: 1 },
    { miboIndex: 2, delay: 0.3 },
    { miboIndex: 3, delay: 0.3 },
    { miboIndex: 4, delay: 0.6 },
    { miboIndex: 5, tracks: [zoom(1, 1.05, 0.5)] },
    { miboIndex: 5, tracks: [zoom(1.05, 1.1, 0.5), fade('coverMask', 0, 255, 0.5)] },
    { miboIndex: 6, tracks: [zoom(1, 1, 0), fade('coverMask', 255, 0, 0.5)], word: greeting, float: true },
    { miboIndex: 6, delay: 1.5, word: greeting, float: true },
    { miboIndex: 7, delay: 2, word: `你不在的日子里\n你的${waiting}只小咪波\n都在等着你哦！`, float: true },
    { miboIndex: 8, delay: 2, word: '欢迎你回来！\n和小咪波们一起\n继续享受游戏吧！', float: true },
    { miboIndex: 9, tracks: [zoom(0, 1, 0.3)], skinShow: true, float: true, isWhole: true },
  ];
}
