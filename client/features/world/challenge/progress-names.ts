import { AchievementId, AchieveTitleType, AchieveTitleTypeList, type ActivityName } from '#schema/world';

/** Names of sets of costumes that aren't made from the name of their activity. */
const names: Partial<Record<ActivityName, string>> = {
  CollectFortune: '天气咪波',
  Astrolabe: '天气咪波',
  Confession: '甜蜜装扮',
  ChessBoard: '萌物棋盘咪波',
  ChildhoodMemory: '童年回忆咪波',
  MaskedBall: '蒙面舞会咪波',
};

/** The name of the set of costumes that players collect in an activity. */
export function progressName(activity: number): string {
  const name = (Object.keys(AchievementId) as ActivityName[])[activity - 1] ?? 'Weather';
  return names[name] ?? `${AchieveTitleTypeList[AchieveTitleType[name]]}咪波`;
}
