import { MahjongTableSync, MahjongTrusteeshipAck } from '#messages/mahjong';
import { chooseDiscard } from '#rules/mahjong/auto-play';
import { MahjongGame } from '#rules/mahjong/game';
import type { Claim } from '#rules/mahjong/hand';
import type { PhraseKey } from '#rules/mahjong/phrases';
import {
  allTiles,
  DealBlocksDuration,
  DiscardCountTime,
  MaxHeapAmount,
  PengCountTime,
  SEATS,
} from '#rules/mahjong/tiles';
import { SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Services } from '../../services/services';
import { takeRigging } from './rigging';
import type { Room, Seat } from './room';

/** How long the game waits before the first draw, and after a discard that nobody can take. */
const PAUSE = 1.5 * SECOND;
const MISSES_TO_AUTO_PLAY = 2;

/** What residents say now and then, and how often. */
const remarks = {
  greeting: { share: 1 / 4, keys: ['hdjh'] },
  discard: { share: 1 / 20, keys: ['wnyg', 'zpytcl', 'wwyzb', 'wddhdxl'] },
  peng: { share: 1 / 6, keys: ['zbwl'] },
} satisfies Record<string, { share: number; keys: PhraseKey[] }>;

interface Hooks {
  onPhrase(seat: Seat, key: PhraseKey): void;
  /** The game has its outcome. */
  onEnd(): void;
}

/** One game in a room: the rules, a clock, and the server's moves for residents and absent players. */
export class Play {
  readonly game: MahjongGame;
  readonly dice: Dice;
  /** By position. */
  readonly seats: readonly Seat[];
  private hasBegun = false;
  /** Turns that each position has let pass, in a row. */
  private readonly misses = Array<number>(SEATS).fill(0);

  constructor(
    private readonly services: Services,
    private readonly room: Room,
    private readonly hooks: Hooks,
  ) {
    const rigging = takeRigging(services);
    this.dice = new Dice(...(rigging ? ['rigged'] : services.seeds.any()));
    this.game = new MahjongGame(rigging?.wall ?? this.shuffled(), rigging?.first ?? this.dice.between(0, SEATS - 1));
    this.seats = [...room.seats];
    services.timers.after(PAUSE, this, () => {
      this.hasBegun = true;
      this.goOn();
      for (const seat of this.seats) this.remark(seat, 'greeting');
    });
  }

  discard({ pos }: Seat, kind: number): void {
    if (!this.hasBegun || !this.game.discard(pos, kind)) return;
    this.misses[pos] = 0;
    this.goOn();
  }

  claim({ pos }: Seat, claim: Claim): void {
    if (this.hasBegun && this.game.claim(pos, claim) && this.game.outcome) this.goOn();
  }

  setAutoPlay(seat: Seat, isOn: boolean): void {
    const begins = isOn && !seat.isTrusteeship;
    seat.isTrusteeship = isOn;
    this.misses[seat.pos] = 0;
    this.room.tell(seat.uid, new MahjongTrusteeshipAck({ trusteeship: isOn, userId: seat.uid }));
    if (begins && this.hasBegun && this.game.inTurn === seat.pos) this.lendHand(seat);
  }

  /** Tells a player the state of the table, as they may see it. */
  showTo({ uid, pos }: Seat): void {
    if (!this.hasBegun) return;
    const { game } = this;
    const sight = game.seenFrom(pos);
    const sides = sight.sides.map((side) => ({ ...side, userId: this.seats[side.pos]!.uid, index: side.pos }));
    const state = MahjongTableSync.EState[game.step];
    this.room.tell(uid, new MahjongTableSync({ ...sight, sides, state, pos: game.pos }));
  }

  /** Tells all players what has happened, and waits for the next step. */
  private goOn(): void {
    const { game } = this;
    const { timers } = this.services;
    timers.cancel(this);
    if (game.outcome) {
      this.hooks.onEnd();
      return;
    }
    for (const seat of this.seats) this.showTo(seat);
    const seat = this.seats[game.pos]!;
    if (game.step === 'Discard') {
      timers.after(game.claimants.length > 0 ? PengCountTime * SECOND : PAUSE, this, () => this.closeClaims());
      this.remark(seat, 'discard');
      return;
    }
    if (game.step === 'Peng') this.remark(seat, 'peng');
    if (isServed(seat)) this.lendHand(seat);
    timers.after(this.dealTime + DiscardCountTime * SECOND, this, () => this.miss(seat));
  }

  /** In ms: the first turn waits for the deal to be shown. */
  private get dealTime(): number {
    const isFirst = this.game.step === 'Draw' && this.game.table.heap.length === MaxHeapAmount;
    return isFirst ? DealBlocksDuration * SECOND : 0;
  }

  /** Plays for a seat after a moment, unless its player has taken over again by then. */
  private lendHand(seat: Seat): void {
    const thinking = this.dealTime + this.dice.between(SECOND, 3 * SECOND);
    this.services.timers.after(thinking, this, () => isServed(seat) && this.playFor(seat));
  }

  private miss(seat: Seat): void {
    if (++this.misses[seat.pos]! >= MISSES_TO_AUTO_PLAY) this.setAutoPlay(seat, true);
    this.playFor(seat);
  }

  private playFor({ pos }: Seat): void {
    const { game, dice } = this;
    const random = () => dice.fraction();
    if (!game.claim(pos, 'hu')) game.discard(pos, chooseDiscard(game.seenFrom(pos), random));
    this.goOn();
  }

  private closeClaims(): void {
    const { game } = this;
    for (const pos of game.claimants) if (isServed(this.seats[pos]!)) game.claim(pos, game.claimOf(pos)!);
    game.closeClaims();
    this.goOn();
  }

  private remark(seat: Seat, occasion: keyof typeof remarks): void {
    const { share, keys } = remarks[occasion];
    if (seat.isResident && this.dice.chance(share)) this.hooks.onPhrase(seat, this.dice.pick<PhraseKey>(keys));
  }

  private shuffled(): number[] {
    const lots = allTiles().map((kind) => ({ kind, lot: this.dice.fraction() }));
    return lots.sort((one, other) => one.lot - other.lot).map(({ kind }) => kind);
  }
}

const isServed = ({ isResident, isTrusteeship }: Seat): boolean => isResident || isTrusteeship;
