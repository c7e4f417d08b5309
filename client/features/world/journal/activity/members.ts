import { DateManager } from '#core/time/date-manager';
import { dateToUnix, formatDateToChinese, SECONDS_A_DAY } from '#core/time/dates';
import { AchievementId } from '#schema/world';

type Place = readonly [x: number, y: number];

/** How the panel of one activity differs from the others. */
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
  /** The activity's first and last day. */
  run: readonly [string, string];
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
    run: ['2025-6-10', '2025-7-6'],
  },
  WorldActivityPlanetTravel: {
    id: AchievementId.PlanetTravelGroup,
    posList: arc,
    heading: '星球旅行团装扮收集进度：',
    run: ['2025-7-8', '2025-8-3'],
  },
  WorldActivitySummer: {
    id: AchievementId.Summer,
    posList: arc,
    heading: '恬静夏日装扮收集进度：',
    run: ['2025-8-5', '2025-8-31'],
  },
  WorldActivitySummerGarden: {
    id: AchievementId.SummerGarden,
    posList: arc,
    heading: '夏末花园装扮收集进度：',
    run: ['2025-9-2', '2025-9-28'],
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
    run: ['2025-9-30', '2025-10-26'],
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
    run: ['2025-10-28', '2025-11-23'],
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
    run: ['2025-11-24', '2025-12-22'],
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
    run: ['2025-12-22', '2026-1-19'],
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
    run: ['2026-1-19', '2026-2-16'],
  },
};

/** The days of the activity, as a text. Empty on other days, because the activity can come again at another time. */
export function timeOf({ run }: Member): string {
  const [first = 0, last = 0] = run.map(dateToUnix);
  const now = DateManager.instance.serverSeconds;
  const isOn = now >= first && now < last + SECONDS_A_DAY;
  return isOn ? [first, last].map((day) => formatDateToChinese(day, 0, 3)).join('—') : '';
}
