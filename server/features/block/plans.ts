/*
 * Serves the messages by which players open places for plans, save their current slots there, put
 * a plan back into the slots, or empty it. Plans are a list in the player's block collection, and
 * their position in it is the index that the messages name.
 */
import {
  C2LS_GetBlockPlanList,
  C2LS_RemoveBlockPlan,
  C2LS_SaveBlockPlan,
  C2LS_UnLockBlockPlan,
  C2LS_UseBlockPlan,
  LS2C_GetBlockPlanList_Ack,
  LS2C_RemoveBlockPlan_Ack,
  LS2C_SaveBlockPlan_Ack,
  LS2C_UnLockBlockPlan_Ack,
  LS2C_UseBlockPlan_Ack,
} from '#messages/costume';
import type { Feature } from '../../services/feature';

const PLANS = 3;

/** Players save the contents of their slots as plans. The places for plans open one after another. */
export const plans: Feature = ({ messages, blocks }) => {
  messages.on('logic', C2LS_GetBlockPlanList, (_, { uid }) => {
    const planList = blocks.of(uid).plans.map((blockIdList) => ({ blockIdList }));
    return new LS2C_GetBlockPlanList_Ack({ Code: LS2C_GetBlockPlanList_Ack.AckCode.Success, planList });
  });

  messages.on('logic', C2LS_UnLockBlockPlan, (_, { uid }) => {
    const isOpen = blocks.of(uid).plans.length < PLANS;
    // A new place starts with an empty plan. With three places the valid indexes are 0 to 2.
    if (isOpen) blocks.change(uid, ({ plans }) => void plans.push([]));
    return new LS2C_UnLockBlockPlan_Ack({ Code: Number(isOpen) });
  });

  messages.on('logic', C2LS_UseBlockPlan, ({ planIndex }, { uid }) => {
    // A closed place and an empty plan are refused alike, so using a plan cannot empty the slots.
    const slots = blocks.of(uid).plans[planIndex] ?? [];
    if (slots.length > 0) blocks.change(uid, (collection) => Object.assign(collection, { slots }));
    return new LS2C_UseBlockPlan_Ack({ Code: Number(slots.length > 0) });
  });

  /** Replaces the blocks of a plan. In all these messages the code 1 is a success. */
  const write = (uid: string, index: number, planOf: (slots: number[]) => number[]): { Code: number } => {
    // Guards the `splice` below, which would append a plan for an index past the end.
    const isOpen = blocks.of(uid).plans[index] !== undefined;
    if (isOpen) blocks.change(uid, ({ plans, slots }) => void plans.splice(index, 1, planOf(slots)));
    return { Code: Number(isOpen) };
  };
  messages.on(
    'logic',
    C2LS_SaveBlockPlan,
    ({ planIndex }, { uid }) => new LS2C_SaveBlockPlan_Ack(write(uid, planIndex, (slots) => slots)),
  );
  // The place stays open with an empty plan, so the plans after it keep their indexes.
  messages.on(
    'logic',
    C2LS_RemoveBlockPlan,
    ({ planIndex }, { uid }) => new LS2C_RemoveBlockPlan_Ack(write(uid, planIndex, () => [])),
  );
};
