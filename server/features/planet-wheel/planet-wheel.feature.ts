/*
 * Sells turns of the wheel for coins and keeps the weekly missions that its prizes feed. A turn is
 * checked, paid, drawn and granted in that order, and then moves the mission for the drawn item,
 * if there is one, paying the stages that it passes. Both requests need a guild and a running week
 * of the star fleet, and both read progress through `collectedBy`, so a new week starts all
 * missions afresh.
 */
import {
  C2PS_PlanetShipLuckyWheel,
  C2PS_PlanetShipLuckyWheelMissionData,
  PS2C_PlanetShipLuckyWheelMissionData_Ack as MissionsAck,
  PS2C_PlanetShipLuckyWheel_Ack as TurnAck,
} from '#messages/planet-task';
import { ItemId, ItemType } from '#schema/items';
import { BETS, type RollerMissionCfg } from '#schema/planet-wheel';
import type { Feature } from '../../services/feature';
import { coins } from '../../services/gifts';
import { drawCell, rigWheel } from './draw';
import { missions, stagesDone, stateOf } from './missions';

/** A turn gives back 47 coins on average. */
const PRICE = 100;

/** What a player has collected in one week of the star fleet, by mission. */
interface Collected {
  /**
   * The id of the fleet's week. Counts with another id are passed over, and overwritten by the
   * next prize that feeds a mission.
   */
  run: number;
  /**
   * Never above the mission's last total.
   */
  counts: Record<number, number>;
}

/** The guild's lucky wheel. */
export const planetWheel: Feature = (services) => {
  const { messages, routes, store, wallet, guilds, fleetWeeks } = services;
  const table = store.table<Collected>('wheelMissions');

  /** Nothing while the wheel is closed to the player. */
  function collectedBy(uid: string): Collected | undefined {
    // Undefined without a guild as well as without a running week.
    const run = guilds.of(uid) && fleetWeeks.current?.id;
    if (run === undefined) return undefined;
    const kept = table.get(uid);
    return kept?.run === run ? kept : { run, counts: {} };
  }

  /** Pays every stage that is passed, and gives the mission's share of the answer. */
  function collect(uid: string, { run, counts }: Collected, mission: RollerMissionCfg, count: number) {
    const before = counts[mission.id] ?? 0;
    // What goes beyond the last total is dropped. From then on `before` equals `now`, and no stage
    // is paid twice.
    const now = Math.min(before + count, mission.param.at(-1)!);
    table.set(uid, { run, counts: { ...counts, [mission.id]: now } });
    // `dropId` runs parallel to `param`. Going from 0 to 4 stages done pays the drops 0 to 3, also
    // when one turn passes them all.
    const paid = mission.dropId.slice(stagesDone(mission, before), stagesDone(mission, now)).map((id) => {
      const gifts = wallet.drop(id);
      const items = wallet.grant(uid, gifts, 'wheel');
      // The drop held a block, but coins were granted: the client is told of the exchange by
      // `blockTrans`.
      const wasBlock = gifts.some((gift) => gift.id === ItemId.LimitBlockCard);
      return { items, isTurned: wasBlock && items.some((item) => item.ItemId === ItemId.PlanetCoin) };
    });
    return {
      missionInfo: [stateOf(mission, now)],
      missionItem: paid.flatMap(({ items }) => items),
      blockTrans: paid.some(({ isTurned }) => isTurned),
    };
  }

  messages.on('planet', C2PS_PlanetShipLuckyWheelMissionData, (_, { uid }) => {
    const collected = collectedBy(uid);
    if (!collected) return new MissionsAck({ code: MissionsAck.AckCode.Fail });
    return new MissionsAck({
      code: MissionsAck.AckCode.Success,
      singlePrice: PRICE,
      coinNum: wallet.count(uid, ItemId.PlanetCoin),
      missionInfo: missions().map((mission) => stateOf(mission, collected.counts[mission.id] ?? 0)),
    });
  });

  // Guild, week and bet are checked before the coins are taken, so a refused turn costs nothing.
  messages.on('planet', C2PS_PlanetShipLuckyWheel, ({ ratio }, { uid }) => {
    const { Success, Fail, CoinNotEnough } = TurnAck.AckCode;
    const [collected, bet] = [collectedBy(uid), BETS[ratio]];
    if (!collected || !bet) return new TurnAck({ code: Fail });
    if (!wallet.tryPay(uid, coins(PRICE * bet))) return new TurnAck({ code: CoinNotEnough });
    const cell = drawCell(services, uid, bet);
    // The bet multiplies the prize as well as the price: a cell worth 3 gives 60 at a bet of 20.
    const prize = { id: cell.itemId, type: cell.itemType, count: cell.itemValue * bet };
    // Coins have no mission, and then the answer goes without the mission's fields.
    const mission = missions().find(({ itemId }) => itemId === prize.id);
    services.wheelTurns.tell(uid, prize);
    return new TurnAck({
      code: Success,
      wheelResultId: cell.id,
      // The wheel's own things only count for its missions.
      item: prize.type === ItemType.LuckyWheelItem ? wallet.show([prize]) : wallet.grant(uid, [prize], 'wheel'),
      ...(mission && collect(uid, collected, mission, prize.count)),
    });
  });

  // The choice holds for one turn: `drawCell` stores the count without it.
  routes.control('wheel', ({ body }) => rigWheel(services, body.text('uid'), body.integer('cell')));
};
