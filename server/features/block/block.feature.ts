import {
  C2LS_GetBlockPlanList,
  C2LS_RemoveBlockPlan,
  C2LS_SaveBlockPlan,
  C2LS_UnLockBlockPlan,
  C2LS_UseBlockPlan,
  EquipTopicBlockSlots,
  EquipTopicBlockSlotsAck,
  ESlotType,
  LS2C_GetBlockPlanList_Ack,
  LS2C_RemoveBlockPlan_Ack,
  LS2C_SaveBlockPlan_Ack,
  LS2C_UnLockBlockPlan_Ack,
  LS2C_UseBlockPlan_Ack,
  ReqEquipBlockSlot,
  ReqEquipBlockSlotAck,
  ResetBlockSlotAck,
  UserBlockSlotsAck,
  UserUnlockBlockListAck,
} from '#messages/costume';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import { FACES } from '../../services/blocks';
import type { Feature } from '../../services/feature';
import { aBlock } from '../../services/gifts';

const PLANS = 3;

/** Players choose the pictures of their blocks, and keep plans of them. */
export const block: Feature = ({ routes, messages, blocks, wallet, extras }) => {
  // One whole theme, and half of another.
  extras.furnishes(
    (uid) => void wallet.grant(uid, [...blocks.ofTheme(5), ...blocks.ofTheme(9).slice(0, 8)].map(aBlock)),
  );

  const at = (path: string) => `/mibo/v1/game/block/${path}`;

  routes.get(at('get_block_slots'), ({ uid }) => {
    const { slots, topic } = blocks.of(uid);
    return bytesOf(new UserBlockSlotsAck({ blockIdList: slots, topicId: topic }));
  });
  routes.get(at('get_zandor_slots'), ({ uid }) =>
    bytesOf(new UserBlockSlotsAck({ blockIdList: blocks.of(uid).moving })),
  );
  routes.get(at('unlock_block_list_new'), ({ uid }) =>
    bytesOf(new UserUnlockBlockListAck({ blockList: blocks.of(uid).owned.map((blockId) => ({ blockId })) })),
  );

  for (const path of ['equip_block', 'equip_zandor']) {
    routes.post(at(path), ({ uid, body }) => {
      const { slot, blockId, slotType } = decode(ReqEquipBlockSlot, bytesIn(body, 'info'));
      const { owned } = blocks.of(uid);
      const { Success, Locked, ParamsErr } = ReqEquipBlockSlotAck.AckCode;
      const name = slotType === ESlotType.Move ? 'moving' : 'slots';
      const fits = slot >= 0 && slot < blocks.of(uid)[name].length;
      const code = !fits ? ParamsErr : owned.includes(blockId) ? Success : Locked;
      if (code === Success) {
        blocks.change(uid, (collection) => {
          collection[name][slot] = blockId;
          if (name === 'slots') collection.topic = 0;
        });
      }
      return bytesOf(new ReqEquipBlockSlotAck({ code }));
    });
  }

  routes.post(at('equip_block_topic'), ({ uid, body }) => {
    const { topic } = decode(EquipTopicBlockSlots, bytesIn(body, 'info'));
    const theme = blocks.ofTheme(topic);
    const { owned } = blocks.of(uid);
    if (theme.length !== FACES || !theme.every((id) => owned.includes(id))) {
      return bytesOf(new EquipTopicBlockSlotsAck({ code: EquipTopicBlockSlotsAck.AckCode.Locked }));
    }
    blocks.change(uid, (collection) => Object.assign(collection, { slots: theme, topic }));
    return bytesOf(new EquipTopicBlockSlotsAck({ blockIdList: theme }));
  });

  routes.post(at('reset_zandor'), ({ uid }) => {
    const { moving } = blocks.change(uid, (collection) => {
      collection.moving = blocks.firstMoving;
    });
    return bytesOf(new ResetBlockSlotAck({ blockIdList: moving }));
  });

  messages.on('logic', C2LS_GetBlockPlanList, (_, { uid }) => {
    const planList = blocks.of(uid).plans.map((blockIdList) => ({ blockIdList }));
    return new LS2C_GetBlockPlanList_Ack({ Code: LS2C_GetBlockPlanList_Ack.AckCode.Success, planList });
  });

  messages.on('logic', C2LS_UnLockBlockPlan, (_, { uid }) => {
    const isOpen = blocks.of(uid).plans.length < PLANS;
    if (isOpen) blocks.change(uid, ({ plans }) => void plans.push([]));
    return new LS2C_UnLockBlockPlan_Ack({ Code: Number(isOpen) });
  });

  messages.on('logic', C2LS_UseBlockPlan, ({ planIndex }, { uid }) => {
    const slots = blocks.of(uid).plans[planIndex] ?? [];
    if (slots.length > 0) blocks.change(uid, (collection) => Object.assign(collection, { slots, topic: 0 }));
    return new LS2C_UseBlockPlan_Ack({ Code: Number(slots.length > 0) });
  });

  /** Puts something else into a plan. All these messages call a success 1. */
  const write = (uid: string, index: number, planOf: (slots: number[]) => number[]): { Code: number } => {
    const isOpen = blocks.of(uid).plans[index] !== undefined;
    if (isOpen) blocks.change(uid, ({ plans, slots }) => void plans.splice(index, 1, planOf(slots)));
    return { Code: Number(isOpen) };
  };
  messages.on(
    'logic',
    C2LS_SaveBlockPlan,
    ({ planIndex }, { uid }) => new LS2C_SaveBlockPlan_Ack(write(uid, planIndex, (slots) => slots)),
  );
  messages.on(
    'logic',
    C2LS_RemoveBlockPlan,
    ({ planIndex }, { uid }) => new LS2C_RemoveBlockPlan_Ack(write(uid, planIndex, () => [])),
  );
};
