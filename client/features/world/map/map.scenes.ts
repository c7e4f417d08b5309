/*
 * Sets up the looks of the map as named scenes. Each makes a bare map, feeds it the notices that a
 * server would send, or calls the manager directly, and gives in `after` how long the picture
 * takes to settle. `landscape` and `titled` build the scenes that differ only in landform or
 * titles. State that the map reads while it is built, such as foods, has to be set before
 * `bareMap`.
 */
import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { pass } from '#engine/testing';
import { AllGiftNearByNtfInfo, UserActiveData, UserTeleportAckInfo } from '#messages/world';
import { type ActivityName, GiftType, MaxFlagId } from '#schema/world';
import { scene } from '#testing';
import { Costume } from '../../costume/costume.api';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { CalcItemKey } from './cells';
import { bareMap, beside, giftOn, HOME, type Land, player, standing } from './testing';

const { Complete } = UserActiveData.State;
const FAR = { x: 15590, y: 15590 };

/**
 * Gives the first area from 1 to 34 whose `type` is this landform. The areas are looked up in the
 * configuration, so that has to be loaded first.
 */
async function areaOf(landform: number): Promise<number> {
  const world = MiboWorldDataManager.instance;
  await world.loadCfg();
  return Array.from({ length: 34 }, (_, index) => index + 1).find((id) => world.getMapAreaMap(id)?.type === landform)!;
}

/**
 * `special` changes single tiles, by the key of their place. The meadow scene, for example, has a
 * pond above the middle and a city below it.
 */
const landscape = (landform: number, special: Land['special'] = {}) =>
  scene({ after: 1 }, async () => {
    await AddressDataManager.instance.loadCfg();
    await bareMap({ province: await areaOf(landform), special });
  });

/** The player wears the first title, and on the tiles around stand those who wear the others. */
const titled = (own: ActivityName, ...others: ActivityName[]) =>
  scene({ after: 2.5 }, async () => {
    const { map } = await bareMap({ self: { title: MaxFlagId[own], skin: 12 } });
    // Above, below, left and right of the player. There are four places, so `others` may name four
    // titles at most.
    const places = [beside(0, -1), beside(0, 1), beside(-1), beside(1)];
    for (const [index, name] of others.entries()) {
      map.onAllUserNearByNtfInfo(
        standing([places[index]!, [player(name, { title: MaxFlagId[name], skin: 30 + index })]]),
      );
    }
    // From further away, so that all nine tiles are seen.
    map.node.scale = 0.72;
  });

export default {
  meadow: landscape(1, { [CalcItemKey(beside(0, -1))]: { province: 0 }, [CalcItemKey(beside(0, 1))]: { cityId: 40 } }),
  snow: landscape(2),
  desert: landscape(3, { [CalcItemKey(beside(0, -1))]: { discovery: 5 } }),
  hills: landscape(4, { [CalcItemKey(beside(0, 1))]: { discovery: 60 } }),
  coast: landscape(5),
  gifts: scene({ after: 1 }, async () => {
    MiboWorldDataManager.instance.setAchievementId(35);
    const { map } = await bareMap();
    const topic = use(Costume)!
      .getAllClothesData()
      .find(({ isTopic }) => isTopic)!;
    // One gift of each kind side by side: free, taken by somebody, a costume of the second type,
    // an item, and one with the defaults of `giftOn`.
    const gifts = [
      giftOn(HOME, { giftId: 2700 }),
      giftOn(beside(0, 1), { giftId: 88, owner: player('棉花糖研究所所长', { skin: 21 }) }),
      giftOn(beside(-1), { giftId: topic.clothesId, giftType: GiftType.Skin2 }),
      giftOn(beside(1), { giftId: 40001, giftType: GiftType.Item }),
      giftOn(beside(0, -1)),
    ];
    map.onAllGiftNearByNtfInfo(new AllGiftNearByNtfInfo({ gifts }));
    map.node.scale = 0.8;
  }),
  crowd: scene({ after: 2 }, async () => {
    const { map, contentAt } = await bareMap({ self: { skin: 12 } });
    // Six guests, as many as a tile shows beside the player. They have the state `Complete`
    // because most titles show their flag only then.
    const users = [3, 8, 0, 17, 0, 0].map((title, index) =>
      player(`p${index}`, { title, curState: Complete, skin: 40 + index }),
    );
    // The guests below get a `b` after their uid. With the same uid they would be the same players
    // in two places.
    map.onAllUserNearByNtfInfo(
      standing([HOME, users], [beside(0, 1), users.slice(0, 2).map(({ uid }) => player(`${uid}b`))]),
    );
    map.updateGiftData(giftOn(HOME, { owner: users[0] }));
    contentAt(HOME).findMibo('p0')!.showNoHelpBubble();
  }),
  held: scene({ after: 0.4 }, async () => {
    const { map } = await bareMap();
    // The success comes half a second after the gift, so that the gift already lies there when the
    // player takes hold of it.
    map.updateGiftData(giftOn(HOME, { owner: map.getSelfData }));
    await pass(0.5);
    map.showBindGiftSuccess();
  }),
  thanks: scene({ after: 1 }, async () => {
    const { map, contentAt } = await bareMap({ at: FAR, self: { skin: 12 } });
    const scholar = player('scholar', { title: MaxFlagId.School, skin: 33 });
    map.onAllUserNearByNtfInfo(standing([beside(0, 1, FAR), [scholar]]));
    map.updateGiftData(giftOn(FAR, { owner: player('阿花', { skin: 21 }) }));
    contentAt(FAR).showTalk('阿花', '谢谢~');
  }),
  refusal: scene({ after: 1 }, async () => {
    const { map, contentAt } = await bareMap({ self: { skin: 12 } });
    // No notice puts this player on the tile. The holder's mibo comes with the gift, so the next
    // line can find it at once.
    map.updateGiftData(giftOn(HOME, { owner: player('阿花', { skin: 21 }) }));
    contentAt(HOME).findMibo('阿花')!.showNoHelpBubble();
  }),
  'rings-1': titled('School', 'Astrolabe', 'Weather', 'Character', 'Garden'),
  'rings-2': titled('Flower', 'OOTD', 'Salon', 'Party', 'Food'),
  'rings-3': titled('NewYear', 'Snow', 'Winter', 'Northeast', 'Travel'),
  'shared-rings': scene({ after: 3 }, async () => {
    const { map } = await bareMap({ self: { title: MaxFlagId.Qixi } });
    // The title goes into both uids, which keeps the three pairs apart. Only the first of a pair
    // wears the title, so the scene shows one ring for two mibos.
    const pair = (title: number) => [player(`a${title}`, { title, skin: 33 }), player(`b${title}`, { skin: 64 })];
    // With two guests the player's clearing has double size, which the bridge of birds needs. It
    // waits a second before it opens.
    map.onAllUserNearByNtfInfo(
      standing([HOME, pair(0)], [beside(0, 1), pair(MaxFlagId.Salon)], [beside(0, -1), pair(MaxFlagId.Food)]),
    );
    map.node.scale = 0.8;
  }),
  dishes: scene({ after: 1.5 }, async () => {
    const world = MiboWorldDataManager.instance;
    world.setCurrentTitleId(MaxFlagId.Food);
    // The hot pot is filled when the ring appears, so the meals have to be known before the map is
    // made. Dish 1 comes twice.
    for (const food of [0, 1, 2, 3, 4, 1]) world.setFoodList(food);
    await bareMap({ self: { title: MaxFlagId.Food } });
  }),
  step: scene({ after: 0.3 }, async () => (await bareMap()).steps(beside(1))),
  flight: scene({ after: 1.3 }, async () => {
    const { map, arrival } = await bareMap({ self: { title: MaxFlagId.Travel } });
    // The picture falls into the middle of the flight, before the new tile is reached.
    map.onUserTeleport(new UserTeleportAckInfo(arrival(FAR)));
  }),
  lines: scene({ after: 0.5 }, async () => {
    const { map } = await bareMap();
    map.setLine();
  }),
};
