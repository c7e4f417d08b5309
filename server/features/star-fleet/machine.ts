/*
 * Answers two messages about a capsule machine: how many gacha coins a player has, and a draw of
 * one or more capsules. A draw is paid for first. Then each capsule is rolled by weight and
 * granted before the next, with the player's costumes looked up afresh for each roll. Prizes come
 * from a fixed table, save for the limited costume, which is picked among those that the player
 * still lacks.
 */
import {
  C2LS_GachaMachine,
  C2LS_GachaMachineInfo,
  LS2C_GachaMachineInfo_Ack as CoinsAck,
  LS2C_GachaMachine_Ack as DrawAck,
} from '#messages/star-fleet';
import { ItemId, ItemType } from '#schema/items';
import { fleetTables, GACHA_DRAWS, type GachaPrize, type GachaSkinConfig, gachaChances } from '#schema/star-fleet';
import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import { aCostume, coins, type Gift, lackingBlocks } from '../../services/gifts';
import type { Services } from '../../services/services';
import { COMFORT } from '../../services/wallet';

const limited = lazy(() => readTable<GachaSkinConfig>(fleetTables.gachaSkins));

const gifts: Record<Exclude<GachaPrize, 'limited'>, Gift> = {
  costume: { id: ItemId.LimitSkinCard },
  bestPack: { id: ItemId.RareCardBox },
  betterPack: { id: ItemId.AdvancedCardBox },
  plainPack: { id: ItemId.NormalCardBox },
  block: lackingBlocks(1),
  coins: coins(200),
};

/** What one capsule holds for somebody who owns these costumes. */
export function drawCapsule(dice: Dice, owns: (costume: number) => boolean): Gift {
  const { prize } = dice.weighted(gachaChances, ({ percent }) => percent);
  if (prize !== 'limited') return gifts[prize];
  const lacking = limited().filter(({ clothesId }) => !owns(clothesId));
  // Once every limited costume is owned, nothing is left to pick from, so the prize turns into
  // COMFORT coins.
  return lacking.length > 0 ? aCostume(dice.weighted(lacking, ({ weight }) => weight).clothesId) : coins(COMFORT);
}

/** The capsule machine. */
export function serveMachine({ messages, switches, wallet, costumes, seeds, clock }: Services): void {
  switches.add({ gacha_machine_open: true });
  const coinsOf = (uid: string) => wallet.count(uid, ItemId.GachaCoin);

  messages.on(
    'logic',
    C2LS_GachaMachineInfo,
    (_, { uid }) => new CoinsAck({ code: CoinsAck.AckCode.Success, gachaTicketNum: coinsOf(uid) }),
  );

  messages.on('logic', C2LS_GachaMachine, ({ gachaType }, { uid }) => {
    const { Success, Fail, NotEnoughCoin } = DrawAck.AckCode;
    const count = GACHA_DRAWS[gachaType];
    // A type without a draw count must stop here, before any coin is taken.
    if (!count) return new DrawAck({ code: Fail });
    if (!wallet.tryPay(uid, { id: ItemId.GachaCoin, count })) return new DrawAck({ code: NotEnoughCoin });
    const dice = new Dice(...seeds.any());
    // One by one, so that no costume comes twice. Clients take the cards that follow all boxes for the boxes' own.
    const draw = () => wallet.grant(uid, [drawCapsule(dice, (id) => costumes.has(uid, id))], 'gacha');
    // Each grant gives a list, hence flat(). If only `other` is a box, the comparison is 1 - 0 = 1
    // and the box moves forward; equals keep the order in which they were drawn.
    const items = Array.from({ length: count }, draw)
      .flat()
      .sort((one, other) => Number(other.ItemType === ItemType.CardBox) - Number(one.ItemType === ItemType.CardBox))
      .map((item) => ({ ...item, CreateTime: clock.seconds }));
    return new DrawAck({ code: Success, gachaTicketNum: coinsOf(uid), items });
  });
}
