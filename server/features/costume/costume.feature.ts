import { CollectSkin, HomePageMiboAck, SkinIdsAck, SkinListAck } from '#messages/costume';
import { bytesOf } from '#schema/message';
import type { Clock } from '../../frame/clock';
import type { Feature } from '../../services/feature';
import { bytesIn, decode } from '../../frame/messages';
import { Refusal, refusals, wrong } from '../../frame/refusal';
import type { Store, Table } from '../../frame/store';

/** Costumes 1 to 20 are in every wardrobe from the start; everybody wears the first one at first. */
const START = 20;
/** Mibos that keep the player's own company in the hall. */
const COMPANY = 11;

/** Who wins today's game gets one of these, as long as any is missing. */
const prizes = Array.from({ length: 20 }, (_, index) => START + 1 + index);

/** For coming from an app, once each. */
const gifts: Record<string, number> = { ks: 235, tt: 670, qq: 749, wx: 800, hw: 962 };

/** A costume that a player owns, as clients know it. Times are in seconds. */
export interface OwnedCostume {
  id: number;
  created_at: number;
  /** Why the player has it. Those from the start have no reason, and no time. */
  reason: string;
  is_collect: 0 | 1;
  collect_at: number;
  /** The place among the favourites, lowest first. */
  collect_order: number;
}

interface Wardrobe {
  worn: number;
  owned: OwnedCostume[];
}

/** The players' costumes. */
export class Costumes {
  private readonly table: Table<Wardrobe>;

  constructor(
    store: Store,
    private readonly clock: Clock,
  ) {
    this.table = store.table('costumes');
  }

  of(uid: string): Wardrobe {
    return this.table.get(uid) ?? this.fresh();
  }

  change(uid: string, change: (wardrobe: Wardrobe) => void): Wardrobe {
    return this.table.update(uid, (kept = this.fresh()) => {
      change(kept);
      return kept;
    });
  }

  /** False when the player has it already. */
  add(uid: string, id: number, reason: string): boolean {
    if (this.of(uid).owned.some((each) => each.id === id)) return false;
    this.change(uid, ({ owned }) => void owned.push(costume(id, this.seconds, reason)));
    return true;
  }

  /** Gives the player a costume for a won day; nothing when they have all. */
  award(uid: string): number | undefined {
    const { owned } = this.of(uid);
    const missing = prizes.filter((id) => owned.every((each) => each.id !== id));
    const prize = missing[Number(this.clock.day) % missing.length];
    if (prize) this.add(uid, prize, 'daily');
    return prize;
  }

  private fresh(): Wardrobe {
    return { worn: 1, owned: Array.from({ length: START }, (_, index) => costume(index + 1)) };
  }

  get seconds(): number {
    return Math.floor(this.clock.now / 1000);
  }
}

const costume = (id: number, created_at = 0, reason = ''): OwnedCostume => ({
  id,
  created_at,
  reason,
  is_collect: 0,
  collect_at: 0,
  collect_order: 0,
});

const find = ({ owned }: Wardrobe, id: number): OwnedCostume => {
  const found = owned.find((each) => each.id === id);
  if (!found) throw wrong(`The player has no costume ${id}.`);
  return found;
};

export const costumes: Feature = ({ routes, store, clock }) => {
  const wardrobes = new Costumes(store, clock);

  routes.get('/mibo/v1/game/skin/ids', ({ uid }) => {
    const { worn, owned } = wardrobes.of(uid);
    return bytesOf(new SkinIdsAck({ Ids: owned.map(({ id }) => id), CurrentID: worn }));
  });

  routes.get('/mibo/v1/game/skin/info_new', ({ uid }) => {
    const skins = wardrobes.of(uid).owned.map((each) => ({
      ID: each.id,
      CollectAt: each.collect_at,
      CollectOrder: each.collect_order,
      CreatedAt: each.created_at,
      IsCollect: each.is_collect,
      Reason: each.reason,
    }));
    return bytesOf(new SkinListAck({ skins }));
  });

  /** The favourites, or without any the latest costumes. */
  routes.get('/mibo/v1/game/skin/homepage_ids', ({ uid }) => {
    const { owned } = wardrobes.of(uid);
    const favourites = owned.filter(({ is_collect }) => is_collect).sort((a, b) => a.collect_order - b.collect_order);
    const shown = favourites.length > 0 ? favourites.slice(0, COMPANY) : owned.slice(0 - COMPANY);
    return bytesOf(new HomePageMiboAck({ Ids: shown.map(({ id }) => id) }));
  });

  routes.get('/mibo/v1/game/update_user_skin', ({ uid, query }) => {
    const id = query.integer('skin');
    wardrobes.change(uid, (wardrobe) => {
      wardrobe.worn = find(wardrobe, id).id;
    });
  });

  routes.post('/mibo/v1/game/skin/collect', ({ uid, body }) => {
    const { operates } = decode(CollectSkin, bytesIn(body, 'info'));
    const changed: OwnedCostume[] = [];
    wardrobes.change(uid, (wardrobe) => {
      for (const { SkinId, Operate } of operates) {
        const favourite = find(wardrobe, SkinId);
        const last = Math.max(0, ...wardrobe.owned.map(({ collect_order }) => collect_order));
        favourite.is_collect = Operate === 1 ? 1 : 0;
        favourite.collect_at = Operate === 1 ? wardrobes.seconds : 0;
        favourite.collect_order = Operate === 1 ? last + 1 : 0;
        changed.push(favourite);
      }
    });
    return { skin_list: changed };
  });

  routes.post('/mibo/v1/game/skin/exchange', ({ uid, body }) => {
    wardrobes.change(uid, (wardrobe) => {
      const [one, other] = [1, 2].map((side) => find(wardrobe, body.integer(`skin_id_${side}`)));
      if (!one!.is_collect || !other!.is_collect) throw wrong('Only favourites have an order.');
      [one!.collect_order, other!.collect_order] = [other!.collect_order, one!.collect_order];
    });
  });

  function give(uid: string, app: string): object {
    const id = Object.hasOwn(gifts, app) ? gifts[app]! : undefined;
    if (!id) throw wrong('plat names no app that has a costume to give.');
    if (!wardrobes.add(uid, id, app)) throw new Refusal(refusals.costumeTaken, 'The player has this costume.');
    return { skin_id: id };
  }
  routes.post('/mibo/v1/game/skin/reward', ({ uid, body }) => give(uid, body.text('plat')));
  routes.post('/mibo/v1/game/skin/hw_login_skin', ({ uid }) => give(uid, 'hw'));
};
