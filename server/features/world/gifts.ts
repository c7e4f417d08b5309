import { UserActiveData } from '#messages/world';
import { GiftType } from '#schema/world';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import { ordinaryCostumes } from '../../services/costumes';
import type { Services } from '../../services/services';
import { realPrizes, setOf, themes } from './catalogue';
import { distance, isPlain, keyOf, type Tile } from './terrain';

const { Free, BindGift, Complete } = UserActiveData.State;

/** Seconds for which a gift lies on its tile, unless somebody takes it. */
export const GIFT_LIFE = 300;

export interface WorldGift extends Tile {
  giftUid: string;
  giftId: number;
  giftType: GiftType;
  /** In seconds. */
  endTime: number;
  owner?: string;
  forbidHelp?: boolean;
}

/** A gift that somebody plays for. It stays on its tile until it is won, or until midnight. */
export interface Claim extends WorldGift {
  owner: string;
  /** How often its owner has lost. */
  losses: number;
  isWon: boolean;
}

export const giftTypeOf = (giftId: number): GiftType =>
  realPrizes().includes(giftId) ? GiftType.Item : themes().has(giftId) ? GiftType.Skin2 : GiftType.Skin;

/** Gifts that a test has put down, by tile. */
export const laidGifts = ({ store }: Pick<Services, 'store'>): Table<WorldGift> => store.table('world/laidGifts');

/** What lies on the tiles. That follows from coordinate and clock: only what is played for today is stored. */
export class Gifts {
  private readonly claims: Table<Claim>;
  private readonly laid: Table<WorldGift>;

  constructor(
    private readonly services: Services,
    private readonly activity: () => number,
  ) {
    this.claims = services.store.table('world/claims');
    this.laid = laidGifts(services);
  }

  at(tile: Tile): WorldGift | undefined {
    const held = this.find((claim) => !claim.isWon && distance(claim, tile) === 0);
    if (held) return held;
    const laid = this.laid.get(keyOf(tile));
    const gift = laid && laid.endTime > this.services.clock.seconds ? laid : this.grown(tile);
    return gift?.giftId && !this.claims.get(gift.giftUid) ? gift : undefined;
  }

  claim(giftUid: string): Claim | undefined {
    return this.claims.get(giftUid);
  }

  /** The one gift that a player has taken today. */
  claimOf(uid: string): Claim | undefined {
    return this.find(({ owner }) => owner === uid);
  }

  stateOf(uid: string): number {
    const claim = this.claimOf(uid);
    return claim ? (claim.isWon ? Complete : BindGift) : Free;
  }

  hold(gift: WorldGift & { owner: string }): void {
    this.claims.update(gift.giftUid, (kept) => kept ?? { ...gift, losses: 0, isWon: false });
  }

  change(claim: Claim, changes: Partial<Claim>): void {
    this.claims.set(claim.giftUid, { ...claim, ...changes });
  }

  /** Forgets the gift of one player, or all gifts that were taken. */
  release(uid?: string): void {
    for (const [giftUid, { owner }] of [...this.claims.entries()])
      if (uid === undefined || owner === uid) this.claims.delete(giftUid);
  }

  private find(isMeant: (claim: Claim) => boolean): Claim | undefined {
    return [...this.claims.entries()].find(([, claim]) => isMeant(claim))?.[1];
  }

  private grown({ x, y }: Tile): WorldGift | undefined {
    const { clock, town } = this.services;
    // Each tile has its own beat, or all gifts would burst at once.
    const lead = new Dice('gift beat', x, y).between(0, GIFT_LIFE - 1);
    const turn = Math.floor((clock.seconds + lead) / GIFT_LIFE);
    const dice = new Dice('gift', x, y, turn);
    if (!dice.chance(1 / 6) || !isPlain({ x, y })) return undefined;
    // Even and odd ids take turns: a client wouldn't notice a gift that follows an equal one.
    const ofTurn = (ids: readonly number[]) => ids.filter((id) => (id + turn) % 2 === 0);
    const pool = ofTurn(this.poolOf(dice.fraction()));
    const giftId = dice.pick(pool.length > 0 ? pool : ofTurn(ordinaryCostumes()));
    const owner = dice.chance(1 / 3) ? dice.pick(town.residents)?.uid : undefined;
    return {
      x,
      y,
      giftUid: `${x}_${y}_${turn}`,
      giftId,
      giftType: giftTypeOf(giftId),
      endTime: (turn + 1) * GIFT_LIFE - lead,
      owner,
      forbidHelp: owner !== undefined && dice.chance(1 / 5),
    };
  }

  private poolOf(fraction: number): readonly number[] {
    if (fraction < 0.3) return setOf(this.activity());
    if (fraction < 0.8) return ordinaryCostumes();
    return fraction < 0.98 ? [...themes().keys()] : realPrizes();
  }
}
