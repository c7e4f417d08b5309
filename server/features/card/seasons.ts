import { EActivityType } from '#messages/activity';
import type { CardCfg, CardRewardCfg, CardSkinCfg } from '#schema/cards';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { Activity } from '../../services/calendar/activity';
import type { Calendar } from '../../services/calendar/calendar';
import { inTurn, type Run } from '../../services/calendar/run';

/** The bags of one run of the activity, and what all of them together are worth. */
export interface Season {
  id: number;
  bags: number[];
  cards: CardCfg[];
  dropId: number;
}

export const cardRows = lazy(() => readTable<CardCfg>('data/gd_card_data'));
export const bagRows = lazy(() => readTable<CardSkinCfg>('data/gd_card_skin_data'));
export const cardOf = (id: number): CardCfg | undefined => cardRows().find(({ cardId }) => cardId === id);

const allSeasons = lazy((): Season[] =>
  readTable<CardRewardCfg>('data/gd_card_reward_data').map(({ activityTemplateId: id, dropId }) => {
    const bags = bagRows().flatMap((bag) => (bag.activityTemplateId === id ? bag.cardBagId : []));
    return { id, bags, dropId, cards: cardRows().filter(({ cardBagId }) => bags.includes(cardBagId)) };
  }),
);

/** The season of a run, by its number. After the last one the first returns. */
export const seasonOf = (number: number): Season => allSeasons()[inTurn(number, allSeasons().length)]!;

/** Which season is being collected. */
export class Seasons {
  readonly activity: Activity;

  constructor(calendar: Calendar) {
    this.activity = calendar.add('cards', {
      type: EActivityType.CardActivity,
      pre: 1,
      effective: 26,
      settle: 1,
      id: (number) => seasonOf(number).id,
      // From season 125 on the hall has the small entrance.
      variants: { 'late-cards': ({ id }) => id >= 125 },
    });
  }

  /** Nothing between two seasons. */
  get current(): (Season & { run: Run }) | undefined {
    const run = this.activity.effective;
    return run && { ...seasonOf(run.number), run };
  }

  isCurrentCard(id: number): boolean {
    return this.current?.cards.some(({ cardId }) => cardId === id) ?? false;
  }
}
