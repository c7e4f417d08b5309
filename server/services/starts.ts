import { Item } from '#messages/common';
import type { PlanetGameType } from '#messages/planet-game';
import { SECOND } from '#schema/times';
import type { Table } from '../frame/store';
import type { GameKind } from './game-ended';
import { coins, lackingBlocks } from './gifts';
import type { Services } from './services';

/** In coins, in each of the games. */
export const START_PRICE = 200;
/** A second start within this time is free, because the first answer may have been lost. */
const REPEAT = 30 * SECOND;

interface Started<Data, Result> {
  /** What the game keeps of a start. */
  data: Data;
  /** In ms. A repeated start begins the game anew, but `paidAt` stays the time of the payment. */
  startedAt: number;
  paidAt?: number;
  /** Set when the game is over. */
  result?: Result;
}

interface Rules<Data> {
  isFree?(): boolean;
  /** The player can start an open game again for free, however old it is. */
  isOwed?(data: Data): boolean;
}

/**
 * The paid starts of one of the guild's small games, which is open as soon as this exists. A player has one game at a
 * time: the server doesn't hear of losses, so a new start replaces the last one.
 */
export class Starts<Data = null, Result = Item[]> {
  private readonly games: Table<Started<Data, Result>>;

  constructor(
    private readonly services: Services,
    type: PlanetGameType,
    private readonly rules: Rules<Data> = {},
  ) {
    this.games = services.store.table(`starts/${type}`);
    services.guilds.games.set(type, START_PRICE);
  }

  /** The player's last game, be it over or not. */
  of(uid: string): Started<Data, Result> | undefined {
    return this.games.get(uid);
  }

  /** Takes the price unless the start is free or a repeat. False when the player can't pay. */
  start(uid: string, data: Data): boolean {
    const { wallet, clock } = this.services;
    const last = this.of(uid);
    const open = last?.result === undefined ? last : undefined;
    const isYoung = open?.paidAt !== undefined && clock.now - open.paidAt <= REPEAT;
    const isRepeat = open && (isYoung || this.rules.isOwed?.(open.data));
    const pays = !isRepeat && !this.rules.isFree?.();
    if (pays && !wallet.tryPay(uid, coins(START_PRICE))) return false;
    const paidAt = isRepeat ? open.paidAt : pays ? clock.now : undefined;
    this.games.set(uid, { data, startedAt: clock.now, paidAt });
    return true;
  }

  /** Changes what is kept of the player's last game. */
  keep(uid: string, data: Data): void {
    const game = this.of(uid);
    if (game) this.games.set(uid, { ...game, data });
  }

  /** Settles the open game once; a repeat gets the same result, as plain data. Nothing without a start. */
  end(uid: string, settle: (game: Started<Data, Result>) => Result): Result | undefined {
    const game = this.of(uid);
    if (!game || game.result !== undefined) return game?.result;
    const result = settle(game);
    this.games.set(uid, { ...game, result });
    return result;
  }

  /**
   * The same for a win that only the client has seen. It pays the day's cards, and a block that the player lacks.
   * Players with all blocks get the price of a start: with the 500 coins of an exchange card they could earn on and on.
   */
  win(this: Starts<Data, Item[]>, uid: string, kind: GameKind, count?: () => void): Item[] | undefined {
    const { wallet, blocks, gameEnded, cardDrops } = this.services;
    const items = this.end(uid, () => {
      count?.();
      const gift = blocks.lacking(uid).length > 0 ? lackingBlocks(1) : coins(START_PRICE);
      const prize = [...cardDrops.forWin(uid, kind), ...wallet.grant(uid, [gift], kind)];
      gameEnded.tell({ uid, kind, won: true });
      return prize;
    });
    return items?.map((item) => new Item(item));
  }
}
