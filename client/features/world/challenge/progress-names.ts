import { AchievementId, AchieveTitleType, AchieveTitleTypeList, type ActivityName } from '#schema/world';

/** The sets that aren't simply called after their activities. */
const names: Partial<Record<ActivityName, string>> = {
  CollectFortune: '天气咪波',
  Astrolabe: '天气咪波',
  Confession: '甜蜜装扮',
  ChessBoard: '萌物棋盘咪波',
  ChildhoodMemory: '童年回忆咪波',
  MaskedBall: '蒙面舞会咪波',
};

/** What the costumes of an activity are called together. */
export function progressName(activity: number): string {
  const name = (Object.keys(AchievementId) as ActivityName[])[activity - 1] ?? 'Weather';
  return names[name] ?? `${AchieveTitleTypeList[AchieveTitleType[name]]}咪波`;
}
