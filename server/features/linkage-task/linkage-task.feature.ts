import { EActivityType } from '#messages/activity';
import { LINKAGE_DAYS } from '#schema/linkage';
import { allOf, type Feature } from '../../services/feature';
import { ladder } from './ladder';

/** The delivery partner gives its red packets itself: here it only has its days. */
const partner: Feature = ({ calendar }) => {
  const type = EActivityType.TakeawayActivity;
  calendar.add('takeaway', { type, from: 47, every: 56, pre: 1, effective: LINKAGE_DAYS, settle: 1 });
};

/** What the game does together with others: a linked game, and a delivery partner. */
export const linkageTask = allOf(ladder, partner);
