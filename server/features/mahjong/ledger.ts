import { EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import { MahjongGameOver } from '#messages/mahjong';
import type { Outcome } from '#rules/mahjong/game';
import { ItemId } from '#schema/items';
import { DRAGON_THEME } from '#schema/mahjong';
import type { Table } from '../../frame/store';
import { aBlock, coins } from '../../services/gifts';
import type { Services } from '../../services/services';
import type { Play } from './play';
import type { Room } from './room';

/** In coins. It is held from the deal to the result. */
export const COST = 200;

/** The whole change of a player's coins, by how the game ended. */
const tariffs = {
  discard: { winCoin: 300, dianpaoLostCoin: 200, normalLostCoin: 100 },
  selfDrawn: { winCoin: 500, dianpaoLostCoin: 0, normalLostCoin: 200 },
  draw: { winCoin: 0, dianpaoLostCoin: 0, normalLostCoin: 0 },
};

const endingOf = ({ winners, discarder }: Outcome): keyof typeof tariffs => {
  if (winners.length === 0) return 'draw';
  return discarder === undefined ? 'selfDrawn' : 'discard';
};

interface Account {
  isGuided?: boolean;
  isPlayed?: boolean;
  /** The coins that a running game holds. */
  stake?: number;
  unseen?: MahjongGameOver;
}

/** What outlives a room and a restart: stakes, prizes, and what each player has seen. */
export class Ledger {
  private readonly accounts: Table<Account>;

  constructor(private readonly services: Services) {
    this.accounts = services.store.table('mahjong');
    // No game outlives a restart, so the stakes go back.
    for (const [uid, { stake }] of [...this.accounts.entries()]) {
      if (stake) services.store.transaction(() => this.release(uid, 0));
    }
  }

  of(uid: string): Account {
    return this.accounts.get(uid) ?? {};
  }

  note(uid: string, news: Account): void {
    this.accounts.set(uid, { ...this.of(uid), ...news });
  }

  /** Without a guild only the first game is open. */
  mayPlay(uid: string): boolean {
    return this.services.guilds.of(uid) !== undefined || !this.of(uid).isPlayed;
  }

  canPay(uid: string): boolean {
    return this.services.wallet.count(uid, ItemId.PlanetCoin) >= COST;
  }

  hold(uid: string): void {
    this.services.wallet.pay(uid, coins(COST));
    this.note(uid, { stake: COST, isPlayed: true, unseen: undefined });
  }

  /** Pays the players of a game that is over, and tells each the result. It is kept until they have seen it. */
  settle(room: Room, { game, seats, dice }: Play): void {
    const { cards, gameEnded } = this.services;
    const outcome = game.outcome!;
    const { winners, discarder } = outcome;
    const ending = endingOf(outcome);
    const tariff = tariffs[ending];
    const prizes = new Map<string, Item[]>();
    for (const { uid, pos } of room.players) {
      const won = winners.includes(pos);
      const loss = pos === discarder ? tariff.dianpaoLostCoin : tariff.normalLostCoin;
      this.release(uid, won ? tariff.winCoin : -loss);
      prizes.set(uid, won ? this.grantDragonBlock(uid, (lacking) => dice.pick(lacking)) : []);
      gameEnded.tell({ uid, kind: 'mahjong', won });
    }

    const winnerIds = winners.map((pos) => seats[pos]!.uid);
    const finishDatas = seats.map((seat) => ({
      ...room.looksOf(seat),
      ...game.finishOf(seat.pos),
      isQuickStart: seat.isQuickStart,
      // Residents' wins aren't stored, so this one is added here.
      winCount: cards.of(seat.uid)!.mahjongWins + Number(seat.isResident && winners.includes(seat.pos)),
    }));
    for (const [uid, items] of prizes) {
      const unseen = new MahjongGameOver({
        ...tariff,
        result: MahjongGameOver.EResult[ending === 'draw' ? 'Over' : 'Hu'],
        isZiMo: ending === 'selfDrawn',
        winnerIds,
        winnerId: winnerIds[0],
        dianpaoLoserId: discarder === undefined ? '' : seats[discarder]!.uid,
        heapBlocksAmount: game.table.heap.length,
        roomUid: room.id,
        homeOwnerId: room.owner,
        finishDatas,
        items,
      });
      this.note(uid, { unseen });
      room.tell(uid, unseen);
    }
  }

  private release(uid: string, change: number): void {
    this.services.wallet.grant(uid, [coins(this.of(uid).stake! + change)]);
    this.note(uid, { stake: undefined });
  }

  private grantDragonBlock(uid: string, choose: (lacking: number[]) => number): Item[] {
    const { blocks, calendar, wallet } = this.services;
    const { owned } = blocks.of(uid);
    const lacking = blocks.ofTheme(DRAGON_THEME).filter((id) => !owned.includes(id));
    const isDue = lacking.length > 0 && calendar.effective(EActivityType.MahjongActivity);
    return isDue ? wallet.grant(uid, [aBlock(choose(lacking))], 'mahjong') : [];
  }
}
