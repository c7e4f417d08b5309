import { CollectSkin, HomePageMiboAck, SkinIdsAck, SkinListAck } from '#messages/costume';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import { Refusal, refusals, wrong } from '../../frame/refusal';
import type { OwnedCostume, Wardrobe } from '../../services/costumes';
import { allOf, type Feature } from '../../services/feature';
import { aCostume } from '../../services/gifts';
import { topicCostumes } from './topic-costumes';
import { wonDay } from './won-day';

/** The costume that everybody wears at first. */
const DEFAULT = 1;

/** The most mibos that stand beside the player's own in the hall. */
const COMPANY = 11;

/** The costumes that a furnished player has won. */
const WON = [21, 22, 23, 24, 25, 26];

/** The costume that each app's players get, once. */
const gifts: Record<string, number> = { ks: 235, tt: 670, qq: 749, wx: 800, hw: 962 };

const find = ({ owned }: Wardrobe, id: number): OwnedCostume => {
  const found = owned.find((each) => each.id === id);
  if (!found) throw wrong(`The player has no costume ${id}.`);
  return found;
};

/** Players wear costumes and sort their favourites. They get one for coming from an app. */
const wardrobes: Feature = ({ routes, clock, costumes, wallet, extras }) => {
  extras.furnishes((uid) => void wallet.grant(uid, WON.map(aCostume), 'daily'));

  routes.get('/mibo/v1/game/skin/ids', ({ uid }) => {
    const { worn, owned } = costumes.of(uid);
    return bytesOf(new SkinIdsAck({ Ids: owned.map(({ id }) => id), CurrentID: worn }));
  });

  routes.get('/mibo/v1/game/skin/info_new', ({ uid }) => {
    const skins = costumes.of(uid).owned.map((each) => ({
      ID: each.id,
      CollectAt: each.collect_at,
      CollectOrder: each.collect_order,
      CreatedAt: each.created_at,
      IsCollect: each.is_collect,
      Reason: each.reason,
    }));
    return bytesOf(new SkinListAck({ skins }));
  });

  routes.get('/mibo/v1/game/skin/info', ({ uid }) => {
    const { worn, owned } = costumes.of(uid);
    return { skin_list: owned, current_id: worn };
  });

  /** The server has always kept the costumes, so it doesn't believe a device that names others. */
  routes.post('/mibo/v1/game/skin/upload_once', ({ uid, body }) => {
    for (const skin of body.list('skin_data')) find(costumes.of(uid), Object(skin).id);
  });

  /** The favourites, or without any the latest costumes. */
  routes.get('/mibo/v1/game/skin/homepage_ids', ({ uid }) => {
    const { owned } = costumes.of(uid);
    const favourites = owned.filter(({ is_collect }) => is_collect).sort((a, b) => a.collect_order - b.collect_order);
    const shown = favourites.length > 0 ? favourites.slice(0, COMPANY) : owned.slice(0 - COMPANY);
    return bytesOf(new HomePageMiboAck({ Ids: shown.map(({ id }) => id) }));
  });

  routes.get('/mibo/v1/game/update_user_skin', ({ uid, query }) => {
    const id = query.integer('skin');
    costumes.change(uid, (wardrobe) => {
      wardrobe.worn = find(wardrobe, id).id;
    });
  });

  routes.post('/mibo/v1/game/skin/collect', ({ uid, body }) => {
    const { operates } = decode(CollectSkin, bytesIn(body, 'info'));
    const changed: OwnedCostume[] = [];
    costumes.change(uid, (wardrobe) => {
      for (const { SkinId, Operate } of operates) {
        const favourite = find(wardrobe, SkinId);
        if (SkinId === DEFAULT) throw wrong('The first costume is no favourite of anybody.');
        changed.push(favourite);
        // A client that got no answer sends the request again. That must not change the order.
        if (favourite.is_collect === Operate) continue;
        const last = Math.max(0, ...wardrobe.owned.map(({ collect_order }) => collect_order));
        favourite.is_collect = Operate === 1 ? 1 : 0;
        favourite.collect_at = Operate === 1 ? clock.seconds : 0;
        favourite.collect_order = Operate === 1 ? last + 1 : 0;
      }
    });
    return { skin_list: changed };
  });

  routes.post('/mibo/v1/game/skin/exchange', ({ uid, body }) => {
    costumes.change(uid, (wardrobe) => {
      const [one, other] = [1, 2].map((side) => find(wardrobe, body.integer(`skin_id_${side}`)));
      if (!one!.is_collect || !other!.is_collect) throw wrong('Only favourites have an order.');
      [one!.collect_order, other!.collect_order] = [other!.collect_order, one!.collect_order];
    });
  });

  function give(uid: string, app: string): object {
    const id = Object.hasOwn(gifts, app) ? gifts[app]! : undefined;
    if (!id) throw wrong('plat names no app that has a costume to give.');
    if (!costumes.add(uid, id, app)) throw new Refusal(refusals.costumeTaken, 'The player has this costume.');
    return { skin_id: id };
  }
  routes.post('/mibo/v1/game/skin/reward', ({ uid, body }) => give(uid, body.text('plat')));
  routes.post('/mibo/v1/game/skin/hw_login_skin', ({ uid }) => give(uid, 'hw'));
};

export const costume = allOf(wardrobes, wonDay, topicCostumes);
