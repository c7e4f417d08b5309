import { DateManager } from '#core/time/date-manager';
import { dateToUnix } from '#core/time/dates';
import { AchievementId } from '#schema/world';

type Place = readonly [x: number, y: number];

/** What one activity's panel has of its own. */
export interface Member {
  id: number;
  /** Where the four boxes of a half stand. The right half is the left one's mirror image. */
  posList: readonly [Place, Place, Place, Place];
  /** The `order` that each slot shows: four on the left, four on the right. */
  boxIndex?: readonly number[];
  scale?: number;
  /** Owned costumes are drawn over the others. */
  ownedInFront?: boolean;
  heading: string;
  time: string;
}

export const USUAL_ORDER = [2, 4, 6, 8, 1, 3, 5, 7];

const arc: Member['posList'] = [
  [-121, 64],
  [-162, -50],
  [-169, -176],
  [-121, -290],
];

/** The panels by their names. */
export const members: Record<string, Member> = {
  WorldActivityNavigator: {
    id: AchievementId.Navigator,
    posList: [
      [-88, -268],
      [-178, -160],
      [-175, -32],
      [-88, 73],
    ],
    boxIndex: [2, 7, 5, 6, 8, 4, 1, 3],
    ownedInFront: true,
    heading: '航海家装扮收集进度：',
    time: '2025年6月10日—2025年7月6日',
  },
  WorldActivityPlanetTravel: {
    id: AchievementId.PlanetTravelGroup,
    posList: arc,
    heading: '星球旅行团装扮收集进度：',
    time: '2025年7月8日—2025年8月3日',
  },
  WorldActivitySummer: {
    id: AchievementId.Summer,
    posList: arc,
    heading: '恬静夏日装扮收集进度：',
    time: '2025年8月5日—2025年8月31日',
  },
  WorldActivitySummerGarden: {
    id: AchievementId.SummerGarden,
    posList: arc,
    heading: '夏末花园装扮收集进度：',
    time: '2025年9月2日—2025年9月28日',
  },
  WorldActivityDreamGarden: {
    id: AchievementId.DreamGarden,
    posList: [
      [-161, -24],
      [-82, -110],
      [-199, -176],
      [-101, -260],
    ],
    scale: 0.9,
    heading: '梦境游园会装扮收集进度：',
    time: '2025年9月30日—2025年10月26日',
  },
  WorldActivityFourSeasons: {
    id: AchievementId.FourSeasons,
    posList: [
      [-101, 84],
      [-162, -30],
      [-179, -136],
      [-131, -240],
    ],
    heading: '四时装扮收集进度：',
    time: '2025年10月28日—2025年11月23日',
  },
  WorldActivityEarlyWinter: {
    id: AchievementId.EarlyWinterTale,
    posList: [
      [-161, 84],
      [-102, -30],
      [-179, -136],
      [-111, -260],
    ],
    heading: '初冬装扮收集进度：',
    time: '2025年11月24日—2025年12月22日',
  },
  WorldActivityWinterDream: {
    id: AchievementId.WinterDream,
    posList: [
      [-161, 44],
      [-92, -60],
      [-189, -156],
      [-111, -260],
    ],
    heading: '冬夜暖梦装扮收集进度：',
    time: '2025年12月22日—2026年1月19日',
  },
  WorldActivityDreamFlower: {
    id: AchievementId.DreamFlower,
    posList: [
      [-181, 64],
      [-92, -60],
      [-199, -156],
      [-91, -240],
    ],
    scale: 0.9,
    heading: '绮梦花语装扮收集进度：',
    time: '2026年1月19日—2026年2月16日',
  },
};

/** Whether the activity runs at the time that its panel names. It may come again later, and then the panel names none. */
export function isAnnounced({ time }: Member): boolean {
  const [first, last] = time.split('—').map((date) => dateToUnix(date.replace(/\D/g, '-')));
  const now = DateManager.instance.serverSeconds;
  return now >= first! && now < last! + 86_400;
}
