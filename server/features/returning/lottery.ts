import {
  C2LS_BackFlowDrawMap,
  C2LS_BackFlowDrawMapsInfo,
  LS2C_BackFlowDrawMap_Ack as DrawAck,
  DrawMapInfo,
  LS2C_BackFlowDrawMapsInfo_Ack as InfoAck,
} from '#messages/activity';
import { EReturnType } from '#schema/returning';
import { Dice } from '../../frame/dice';
import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { aCostume, coins } from '../../services/gifts';
import { lotteryLevels } from './levels';

/** How a player's lottery stands. Levels go by their ids. */
export interface Lottery {
  left: number;
  /** How many draws there have been. */
  draws: number;
  /** The level that is drawn now; 0 for none. */
  drawn: number;
  won: number[];
}

/** Players who were away longer have five. */
const draws: Partial<Record<EReturnType, number>> = { [EReturnType.Return7]: 3, [EReturnType.Return14]: 4 };
/** For a winner who has all costumes that could be given. */
const COINS = 200;

const levelOf = (id: number) => lotteryLevels[id - 1];
const infoOf = ({ id, type }: Pick<DrawMapInfo, 'id' | 'type'>) => new DrawMapInfo({ id, type });

function told({ left, drawn }: Lottery) {
  const level = levelOf(drawn);
  return { leftDrawNum: left, currentMap: level && infoOf(level) };
}

/** Returning players draw easy levels, each of which brings a costume. */
export const lottery: Feature = ({ store, messages, returners, games, gameEnded, costumes, wallet }) => {
  const table = store.table<Lottery>('returnLotteries');
  const lotteryOf = (uid: string) => returners.of(uid) && table.get(uid);
  const diceOf = (uid: string, what: string) => new Dice(what, uid, returners.of(uid)!.time, table.get(uid)!.draws);

  returners.onReturn((uid, { type }) => table.set(uid, { left: draws[type] ?? 5, draws: 0, drawn: 0, won: [] }));

  messages.on('logic', C2LS_BackFlowDrawMapsInfo, (_, { uid }) => {
    const state = lotteryOf(uid);
    if (!state) return new InfoAck({ code: InfoAck.AckCode.Fail });
    return new InfoAck({ code: InfoAck.AckCode.Success, maps: lotteryLevels.map(infoOf), ...told(state) });
  });

  messages.on('logic', C2LS_BackFlowDrawMap, (_, { uid }) => {
    const { Fail, NotEnough, Success } = DrawAck.AckCode;
    const state = lotteryOf(uid);
    if (!state) return new DrawAck({ code: Fail });
    const isGM = returners.of(uid)!.type === EReturnType.GM;
    // The answer to the last draw may have been lost.
    if (state.drawn && !isGM) return new DrawAck({ code: Success, ...told(state) });
    if (state.left === 0) return new DrawAck({ code: NotEnough });
    const open = lotteryLevels.filter(({ id }) => !state.won.includes(id));
    const { id } = diceOf(uid, 'lottery').pick(open.length > 0 ? open : lotteryLevels);
    const next = { ...state, left: state.left - Number(!isGM), draws: state.draws + 1, drawn: id };
    table.set(uid, next);
    return new DrawAck({ code: Success, ...told(next) });
  });

  games.serve('returning', (uid) => {
    const level = levelOf(lotteryOf(uid)?.drawn ?? 0);
    if (!level) throw wrong('The player has drawn no level.');
    return level.boards();
  });

  gameEnded.on(({ uid, kind, won, map }) => {
    const state = kind === 'returning' && won ? lotteryOf(uid) : undefined;
    // A level may have been begun twice, but it pays once.
    if (!state?.drawn || levelOf(state.drawn)!.boards().maps.at(-1) !== map) return undefined;
    table.set(uid, { ...state, drawn: 0, won: [...state.won, state.drawn] });
    const lacking = costumes.stillToWin(uid);
    const prize = lacking.length > 0 ? diceOf(uid, 'lottery prize').pick(lacking) : 0;
    wallet.grant(uid, [prize ? aCostume(prize) : coins(COINS)], 'returning');
    return prize ? { skin_id: prize } : { coin: COINS };
  });
};
