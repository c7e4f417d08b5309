import { GameOverResp } from '#messages/world';
import { GiftType, TrendEvent, type WorldReward } from '#schema/world';
import { Dice } from '../../frame/dice';
import { aBlock, coins, type Gift } from '../../services/gifts';
import { setOf, themes } from './catalogue';
import type { WorldGift } from './gifts';
import type { World } from './world';

const { Skin, TopicSkin, Item } = GameOverResp.RewardType;

/** How many blocks a topic's gift adds, and the coins for players who have them all. */
const BLOCKS = 4;
const COINS = 100;

export type Award = WorldReward['awardList'][number];

export const awardsOf = (items: readonly { ItemId: number; ItemType: number; ItemCount: number }[]): Award[] =>
  items.map((item) => ({ awardId: item.ItemId, awardType: item.ItemType, awardCount: item.ItemCount }));

/** Gives a gift to its owner, and notes it in their feed, with the helper. */
export function openGift(world: World, uid: string, gift: WorldGift, helper?: string): WorldReward {
  const { services, feed } = world;
  const profile = helper ? services.town.profile(helper) : undefined;
  const by = { nickName: profile?.nickName ?? '', headUrl: profile?.avatar ?? '' };
  if (gift.giftType === GiftType.Item) {
    feed.add(uid, TrendEvent.gift, { name: `${gift.giftId}`, ...by });
    return { rewardType: Item, rewardId: gift.giftId, awardList: [] };
  }

  const rewardId = costumeFor(world, uid, gift);
  services.costumes.add(uid, rewardId, 'world');
  feed.add(uid, TrendEvent.skin, { name: `${rewardId}`, ...by });
  if (gift.giftType !== GiftType.Skin2) return { rewardType: Skin, rewardId, awardList: [] };

  const awardList = awardsOf(services.wallet.grant(uid, blocksFor(world, uid, gift)));
  const listed = awardList.map((award) => ({ award_id: award.awardId, award_type: award.awardType }));
  feed.add(uid, TrendEvent.block, { awardInfo: JSON.stringify(listed), ...by });
  return { rewardType: TopicSkin, rewardId, awardList };
}

/** The gift's costume, or another if the player has that. The activity's set is never given so: it has to be found. */
function costumeFor({ services: { costumes }, activity }: World, uid: string, { giftId, giftUid }: WorldGift): number {
  const owned = new Set(costumes.of(uid).owned.map(({ id }) => id));
  if (!owned.has(giftId)) return giftId;
  const set = setOf(activity());
  const lacking = [...costumes.stillToWin(uid), ...themes().keys()].filter((id) => !owned.has(id) && !set.includes(id));
  return new Dice('substitute', giftUid).pick(lacking) ?? giftId;
}

/** The blocks are all of one theme, because the client shows them as one package. */
function blocksFor({ services: { blocks } }: World, uid: string, { giftId }: WorldGift): Gift[] {
  const lacking = blocks.lacking(uid);
  const lackingOf = (theme: number) => blocks.ofTheme(theme).filter((id) => lacking.includes(id));
  if (lacking.length === 0) return [coins(COINS)];
  const own = lackingOf(themes().get(giftId)!);
  return (own.length > 0 ? own : lackingOf(blocks.themeOfBlock(lacking[0]))).slice(0, BLOCKS).map(aBlock);
}
