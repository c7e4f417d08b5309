/** The mascot's movements by the names that its skeleton knows; `content/mascot/moves.ts` makes them. */
const names = [
  // In the races of the guilds.
  '2ACT_Cheer1',
  '2ACT_Cheer2',
  '2ACT_Magic1',
  '2ACT_Magic2',
  '3ACT_Cheer1',
  '3ACT_Riding1',
  '3ACT_idle1',
  '1ACT_Cheer1',
  '1ACT_Cheer2',
  '1ACT_Rowing1',
  '1ACT_Rowing2',
  '1ACT_idle1',
  '1ACT_idle2',
  // Everywhere.
  'Jump1',
  'Jump2',
  'Jump3',
  'Jump4',
  'Run',
  'Run1',
  'Run2',
  'Unlock1',
  'Unlock2',
  'Drop1',
  'Drop2',
  'Collect',
  '0Idle1',
  // With a bath, a gift, a rocket or a car.
  'Jewelry/2Bath',
  '2_Gift1',
  '2_Gift2',
  '2_Gift3',
  '3Rocket',
  'Jewelry/BeachCar2',
  'Jewelry/1Car1',
  'Jewelry/1Car2',
  // At the mahjong table.
  'Mahjong/1Lose',
  'Mahjong/1Lose2',
  'Mahjong/1Merge',
  'Mahjong/1Play',
  'Mahjong/1Win',
  // In a kart.
  'Kart/1Racing0',
  'Kart/1Racing1',
] as const;

export type MiboSpineAnimationName = (typeof names)[number];

/** A movement by its number, which is its place in the list. */
export const getMiboAnimationName = (index: number): MiboSpineAnimationName | undefined => names[index];
