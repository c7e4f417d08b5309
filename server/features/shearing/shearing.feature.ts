/*
 * Players spend scissors to uncover rewards hidden under wool, over four stages. Asking for the
 * info lays out a stage in the pens table and moves on from a finished one; a cut needs such a
 * pen, pays one pair, marks the block and grants what it frees. Scissors come from the percent
 * stations of the daily game and from a pack on sale. When the hunt ends, pens and leftover
 * scissors are wiped, so the next hunt starts at level 1.
 */
import { EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import {
  C2LS_GetShearingActivityInfo,
  C2LS_Shearing,
  LS2C_Shearing_Ack as CutAck,
  LS2C_GetShearingActivityInfo_Ack as InfoAck,
} from '#messages/seasonal-shearing';
import { ItemId } from '#schema/items';
import { dayOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import { aBlock, aCostume, coins, type Gift, propCards } from '../../services/gifts';
import { yuan } from '../../services/orders';
import { COMFORT } from '../../services/wallet';
import { BLOCKS, isGot, layOut, MIBOS, miboOf, type Pen, stageRewardsOf, type Thing } from './pen';

const LEVELS = 4;
const COSTUME = 2865;
const SKU = 7001;
const scissors = (count: number): Gift => ({ id: ItemId.Scissors, count });
/**
 * The stations give 3, 4, 5 and 6 pairs, so a full day of play earns 18.
 */
const stations = [25, 50, 75, 100].map((percent, at) => ({ percent, gifts: [scissors(3 + at)] }));

/** The treasure hunt: the daily game earns scissors, and they cut the wool off mibos who hide rewards. */
export const shearing: Feature = (services) => {
  const { calendar, messages, store, wallet, blocks, stages, gameEnded, orders, clock, switches, extras } = services;
  const type = EActivityType.ShearingActivity;
  const hunt = calendar.add('shearing', { type, from: 27, every: 56, pre: 1, effective: 7, settle: 1 });
  const pens = store.table<Pen>('shearing/pens');
  switches.add({ mibo_shearing_open: true });

  function newPen(uid: string, run: Run, level: number): Pen {
    // Passing the gift through the wallet turns it into the item id and type that the client is
    // shown. The cast relies on one gift giving one item.
    const under = (size: number, gift: Gift): [number, Thing] => {
      const [{ ItemId: id, ItemType: type, ItemCount: count }] = wallet.show([gift]) as [Item];
      return [size, { id, type, count }];
    };
    const lacking = blocks.lacking(uid);
    // Sizes go 4, 2, 2 and then six of 1, because layOut needs the largest first. Together they
    // cover 14 of the 36 blocks. Where the player lacks fewer than two blocks, coins fill the
    // place.
    const things = [
      under(4, level === LEVELS ? aCostume(COSTUME) : propCards(1)),
      ...[lacking[0], lacking[1]].map((block) => under(2, block ? aBlock(block) : coins(COMFORT))),
      ...Array.from({ length: 6 }, () => under(1, coins(50))),
    ];
    return layOut(level, things, new Dice('shearing', uid, run.id, level));
  }

  messages.on('logic', C2LS_GetShearingActivityInfo, (_, { uid }) => {
    const run = hunt.effective;
    if (!run) return new InfoAck();
    // The next stage is made here and not by the last cut, so a client sees it only after asking
    // again. One-block rewards don't hold a stage open: those still hidden are dropped with the
    // old pen. The last stage stays, even when finished.
    const pen = pens.update(uid, (kept) => {
      const isDone = kept && kept.level < LEVELS && stageRewardsOf(kept).every((reward) => reward.isGot);
      return kept && !isDone ? kept : newPen(uid, run, (kept?.level ?? 0) + 1);
    });
    return new InfoAck({
      ackCode: InfoAck.AckCode.Success,
      scissorsNum: wallet.count(uid, ItemId.Scissors),
      rewards: stageRewardsOf(pen),
      miboList: Array.from({ length: MIBOS }, (_, index) => miboOf(pen, index)),
      currentLevel: pen.level,
      maxLevel: LEVELS,
      skuId: orders.canPay(uid) ? SKU : 0,
    });
  });

  messages.on('logic', C2LS_Shearing, ({ index, blockId }, { uid }) => {
    const pen = hunt.effective && pens.get(uid);
    const cut = pen?.cut[index];
    // An index outside the list leaves cut undefined, which fails the comparison with false just
    // as a bare block does.
    const hasWool = blockId >= 0 && blockId < BLOCKS && cut?.includes(blockId) === false;
    // Payment is tried last, so a refused cut costs no scissors.
    if (!pen || !hasWool || !wallet.tryPay(uid, scissors(1))) return new CutAck();
    // The block must be marked before the search below, since isGot reads the cut list.
    cut.push(blockId);
    pens.set(uid, pen);
    // This block still had wool a moment ago, so a reward over it that is complete now was not
    // complete before, and is paid just once. For blocks 0 and 1, cutting 0 finds nothing and
    // cutting 1 finds the reward.
    const found = pen.treasures.filter(
      (each) => each.mibo === index && each.blocks.includes(blockId) && isGot(pen, each),
    );
    return new CutAck({
      ackCode: CutAck.AckCode.Success,
      mibo: miboOf(pen, index),
      rewards: stageRewardsOf(pen),
      realRewards: wallet.grant(uid, found, 'shearing'),
    });
  });

  stages.serve(type, (uid, { dayNumber }) => ({
    stations,
    progress: dayNumber === clock.dayNumber ? gameEnded.bestOfToday(uid, 'daily') : 0,
    taken: stations.filter(({ percent }) => wallet.granted(uid, `shearing/${percent}`, dayNumber)).length,
  }));

  // A best of 60 pays the stations at 25 and 50, which is 7 pairs. A later 100 adds only the other
  // two, because each station is granted once per day number.
  gameEnded.on(({ uid, kind, best }) => {
    if (kind !== 'daily' || !hunt.effective) return;
    for (const { percent, gifts } of stations)
      if (percent <= best) wallet.grantOnce(uid, `shearing/${percent}`, gifts, clock.dayNumber);
  });

  orders.sell({
    id: SKU,
    name: '剪刀礼包',
    price: yuan(6),
    oldPrice: yuan(30),
    goods: [scissors(20)],
    // One pack a day: a paid order created today hides the offer until the day number changes.
    isOffered: (uid) =>
      Boolean(hunt.effective) && !orders.paid(uid, SKU).some(({ created }) => dayOf(created) === clock.dayNumber),
  });

  // Scissors are taken from all players, also those who never opened a pen, so none carry over
  // into the next hunt.
  hunt.when('ends', () => {
    pens.clear();
    for (const { uid } of services.players.all()) {
      const left = wallet.count(`${uid}`, ItemId.Scissors);
      if (left > 0) wallet.pay(`${uid}`, scissors(left));
    }
  });

  extras.offerPlayer('shearer', 'a player with 50 pairs of scissors, and the hunt for them', (uid) => {
    hunt.openNow();
    wallet.grant(uid, [scissors(50)]);
  });
};
