/*
 * Serves the routes that show, fill and reset a player's two sets of block slots, `slots` and
 * `moving`. Changes are written through one helper, which hands back the stored list for the
 * answer. Single blocks are checked for slot, ownership and repetition before they are written,
 * and a theme goes in only as a whole.
 */
import {
  EquipTopicBlockSlots,
  EquipTopicBlockSlotsAck,
  ESlotType,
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

const at = (path: string) => `/mibo/v1/game/block/${path}`;

/** Players put the blocks that they own into the slots of both games. */
export const slots: Feature = ({ routes, blocks }) => {
  const told = (blockIdList: number[]) => ({ blockIdList, topicId: blocks.themeOf(blockIdList) });
  const fill = (uid: string, kind: 'slots' | 'moving', ids: number[]): number[] =>
    blocks.change(uid, (collection) => Object.assign(collection, { [kind]: ids }))[kind];

  routes.get(at('get_block_slots'), ({ uid }) => bytesOf(new UserBlockSlotsAck(told(blocks.of(uid).slots))));
  routes.get(at('get_zandor_slots'), ({ uid }) => bytesOf(new UserBlockSlotsAck(told(blocks.of(uid).moving))));
  routes.get(at('unlock_block_list_new'), ({ uid }) =>
    bytesOf(new UserUnlockBlockListAck({ blockList: blocks.of(uid).owned.map((blockId) => ({ blockId })) })),
  );

  const equip = (uid: string, { slot, blockId, slotType }: ReqEquipBlockSlot): number => {
    const { Success, Locked, ParamsErr, Repeated } = ReqEquipBlockSlotAck.AckCode;
    // The message decides which set changes, not the path: both paths below run this same code.
    const kind = slotType === ESlotType.Move ? 'moving' : 'slots';
    const { owned, [kind]: held } = blocks.of(uid);
    // Slots outside the list, negative ones too, end here. `with` would throw for an index that is
    // too large, and count a negative one from the end.
    if (held[slot] === undefined) return ParamsErr;
    if (!owned.includes(blockId)) return Locked;
    // The same block in the same slot is no repetition: a client that got no answer asks again.
    if (held.some((id, other) => id === blockId && other !== slot)) return Repeated;
    // Puts a changed copy in place: block 5 for slot 1 turns [1, 2, 3] into [1, 5, 3].
    fill(uid, kind, held.with(slot, blockId));
    return Success;
  };
  for (const path of ['equip_block', 'equip_zandor']) {
    routes.post(at(path), ({ uid, body }) => {
      const code = equip(uid, decode(ReqEquipBlockSlot, bytesIn(body, 'info')));
      return bytesOf(new ReqEquipBlockSlotAck({ code }));
    });
  }

  routes.post(at('equip_block_topic'), ({ uid, body }) => {
    const theme = blocks.ofTheme(decode(EquipTopicBlockSlots, bytesIn(body, 'info')).topic);
    const { owned } = blocks.of(uid);
    // The length has to be checked as well, because `every` is true for the empty list of an
    // unknown theme.
    if (theme.length !== FACES || !theme.every((id) => owned.includes(id))) {
      return bytesOf(new EquipTopicBlockSlotsAck({ code: EquipTopicBlockSlotsAck.AckCode.Locked }));
    }
    return bytesOf(new EquipTopicBlockSlotsAck({ blockIdList: fill(uid, 'slots', theme) }));
  });

  routes.post(at('reset_block'), ({ uid }) =>
    bytesOf(new ResetBlockSlotAck(told(fill(uid, 'slots', blocks.firstSlots)))),
  );
  routes.post(at('reset_zandor'), ({ uid }) =>
    bytesOf(new ResetBlockSlotAck(told(fill(uid, 'moving', blocks.firstMoving)))),
  );
};
