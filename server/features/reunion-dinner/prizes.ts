import { randomBytes } from 'node:crypto';
import { NewYearDinnerReward } from '#messages/seasonal-dinner';
import { DINNER_PRIZES, type DinnerPrize, PreNewYearRewardType } from '#schema/dinner';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';

/** The town's shops share one mini-program, which isn't here. */
const SHOPS_APP = `wx${'0'.repeat(16)}`;

export const prizeRows = lazy(() => readTable<DinnerPrize>(DINNER_PRIZES));

/** The row of the published table on which a number from 0 up to 1 falls. */
export function rowAt(fraction: number): number {
  let percent = 100 * fraction;
  return prizeRows().findIndex(({ chance }) => {
    percent -= Number(chance ?? Number.POSITIVE_INFINITY);
    return percent < 0;
  });
}

/** What a shop gives. Nobody honours its code, and nothing is shipped. */
export function prizeOfShop({ name: title, type, shop }: DinnerPrize): NewYearDinnerReward {
  if (type === PreNewYearRewardType.Goods) return new NewYearDinnerReward({ title, type });
  const content = randomBytes(6).toString('hex').toUpperCase();
  const desc = `复制兑换码，前往${shop}的小程序兑换。自中奖之日起30天内有效。`;
  return new NewYearDinnerReward({ title, type, content, desc, appId: SHOPS_APP, extension: 'pages/redeem' });
}
