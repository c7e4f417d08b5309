/*
 * Turns stored bottles into the messages that clients get: the details with a page of words and
 * their writers' cards, or a list entry with its red dots.
 */
import { WishBottleBaseInfo, WishBottleInfo, WishBottleMsg } from '#messages/wish-bottle';
import type { Cards } from '../../services/cards';
import type { Bottle, Kept } from './sea';

const PAGE = 12;

/** A bottle as a player sees it. The start -1 stands for the wish and the newest comments, others for a comment. */
export function detailsOf(cards: Cards, bottle: Bottle, viewer: string, start = -1, count = PAGE): WishBottleInfo {
  const numbered = bottle.words.map((words, index) => ({ ...words, index }));
  // Index 0 is the wish, which is added separately, so comments begin at 1. Of 30 words with a
  // count of 12, the newest are 18 to 29.
  const newest = Math.max(1, numbered.length - count);
  const page =
    start < 1 ? [numbered[0]!, ...numbered.slice(newest)] : numbered.slice(start, start + Math.max(0, count));
  return new WishBottleInfo({
    id: bottle.id,
    ownerSkinId: cards.of(bottle.words[0].uid)?.skin,
    isLiked: bottle.likedBy.includes(viewer),
    likeNum: bottle.likes,
    comments: page.map((words) => {
      const { name, avatar, adCode } = cards.of(words.uid) ?? {};
      return new WishBottleMsg({ ...words, name, avatar, adCode });
    }),
  });
}

/**
 * A red dot shows only when the bottle has more likes or words than the player's list entry
 * remembers.
 */
export function entryOf({
  bottle: { id, words, time, likes },
  kept,
}: {
  bottle: Bottle;
  kept: Kept;
}): WishBottleBaseInfo {
  return new WishBottleBaseInfo({
    id,
    content: words[0].content,
    timestamp: time,
    likeNum: likes,
    commentNum: words.length - 1,
    likeRedDot: likes > kept.likes,
    commentRedDot: words.length > kept.words,
  });
}
