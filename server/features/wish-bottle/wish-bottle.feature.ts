/*
 * Lets a player throw one wish a day into a shared sea, fish out the wishes of others, and like,
 * comment on or sink what they hold. Handlers reach a bottle through `sea.find` with the asker's
 * uid, so a player acts only on bottles from their own two lists. Likes and comments, from players
 * and residents alike, run through `like` or `comment` into `change`, which saves the bottle and
 * then pushes it. `today` keeps each player's daily counts. `run.effective` gates wishing,
 * fishing, liking, commenting and sinking, while lists, views and red dots are answered without
 * it.
 */
import { EActivityType } from '#messages/activity';
import { EChatChannelT } from '#messages/chat';
import * as wire from '#messages/wish-bottle';
import { chatLengths } from '#schema/chat';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { Daily } from '../../frame/daily';
import { Dice } from '../../frame/dice';
import type { Feature } from '../../services/feature';
import { coins, type Gift, lackingBlocks } from '../../services/gifts';
import { hasRefusedWord } from '../../services/words';
import { detailsOf, entryOf } from './bottle-views';
import { type Bottle, comments, isFull, Sea, wishes } from './sea';

/**
 * Both are per player and day. Casts count only when a bottle came up, prizes only when something
 * was won.
 */
const limits = { castsADay: 100, prizesADay: 3 };

/** One first comment in five wins. */
export function drawPrize(dice: Dice): Gift[] {
  if (!dice.chance(1 / 5)) return [];
  // Both ends of the range can be drawn, so lots 1 to 90 give coins, 91 to 98 a card, and 99 and
  // 100 one rare prize each. Over all first comments that makes 18%, 1.6%, 0.2% and 0.2%.
  const lot = dice.between(1, 100);
  if (lot <= 90) return [coins(50)];
  return [lot <= 98 ? { id: ItemId.AnyCard } : lot === 99 ? { id: ItemId.LimitSkinCard } : lackingBlocks(1)];
}

/** Wishes that drift from player to player, and collect likes and comments on their way. */
export const wishBottle: Feature = (services) => {
  const { sockets, messages, calendar, store, clock, timers, town, cards, wallet, extras } = services;
  // Times are in days: a run starts every 14, and players can act during its first 10.
  const run = calendar.add('wish-bottle', {
    type: EActivityType.WishBottleActivity,
    from: 11,
    every: 14,
    effective: 10,
    // For another hour players who are still at the sea can read.
    settle: 1 / 24,
  });
  const channel = services.chat.open(EChatChannelT.WishBottle);
  const sea = new Sea(services);
  const today = new Daily(store, clock, 'bottleDay', { hasWished: false, casts: 0, prizes: 0 });

  /** Keeps what somebody did to a bottle, and tells the others who have it. */
  const change = (bottle: Bottle, by: string): void => {
    sea.save(bottle);
    // Whoever made the change knows of it already, so it must not show up as news to them. A
    // resident usually has no copy of the bottle, hence the check.
    if (sea.find(by, bottle.id)) sea.markSeen(by, bottle);
    for (const connection of channel.connections) {
      const found = connection.uid !== by && sea.find(connection.uid, bottle.id);
      if (!found) continue;
      connection.send(new wire.CS2C_SyncWishBottleBaseInfo({ isMy: found.isMy, bottle: entryOf(found) }));
      connection.send(new wire.CS2C_SyncWishBottleInfo({ bottle: detailsOf(cards, bottle, connection.uid) }));
    }
  };
  const like = (bottle: Bottle, uid: string): void => {
    // A repeated like ends here, before anything is saved or pushed, so `likes` grows once per
    // uid.
    if (bottle.likedBy.includes(uid)) return;
    bottle.likedBy.push(uid);
    bottle.likes++;
    change(bottle, uid);
  };
  const comment = (bottle: Bottle, uid: string, content: string): void => {
    bottle.words.push({ uid, content });
    change(bottle, uid);
  };

  const residentFinds = (id: string, does: 'like' | 'comment'): void => {
    // The timers pass an id, not a bottle, because the owner may have sunk it before they fire;
    // then nothing happens. The dice are seeded with the id and the deed, so liker and commenter
    // are drawn separately.
    const [bottle, dice] = [sea.get(id), new Dice('bottle finder', id, does)];
    const finder = dice.pick(town.residents);
    if (!bottle || !finder) return;
    if (does === 'like') like(bottle, finder.uid);
    else if (!isFull(bottle)) comment(bottle, finder.uid, dice.pick(comments));
  };
  const likers = timers.lasting('bottle/like', residentFinds);
  const writers = timers.lasting('bottle/comment', residentFinds);

  sockets.on('chat', wire.C2CS_WishBottleWish, ({ content }, { uid }) => {
    const Ack = wire.CS2C_WishBottleWish_Ack;
    if (!run.effective) return new Ack({ code: Ack.AckCode.ActivityNotOpen });
    if (today.get(uid).hasWished) return new Ack({ code: Ack.AckCode.AlreadyWished });
    if (!content.trim()) return new Ack({ code: Ack.AckCode.Fail });
    if (content.length > chatLengths.wish) return new Ack({ code: Ack.AckCode.TooLong });
    if (hasRefusedWord(content)) return new Ack({ code: Ack.AckCode.Moderation });
    // The day's wish is used up only after all checks, so a refused text can be corrected and sent
    // again.
    today.change(uid, (day) => Object.assign(day, { hasWished: true }));
    const { id } = sea.throwIn(uid, content);
    const dice = new Dice('bottle found', id);
    // Two independent draws: with 50 s for the like and 45 s for the comment, the comment comes
    // first.
    likers.after(dice.between(20, 60) * SECOND, id, 'like');
    writers.after(dice.between(40, 110) * SECOND, id, 'comment');
    return new Ack({ code: Ack.AckCode.Success });
  });

  sockets.on('chat', wire.C2CS_WishBottleGetOne, ({ commentOffset }, { uid }) => {
    const Ack = wire.CS2C_WishBottleGetOne_Ack;
    if (!run.effective) return new Ack({ code: Ack.AckCode.ActivityNotOpen });
    if (today.get(uid).casts >= limits.castsADay) return new Ack({ code: Ack.AckCode.NotEnough });
    const bottle = sea.fish(uid);
    if (!bottle) return new Ack({ code: Ack.AckCode.GainFail });
    // Counted after the catch, so a cast that finds nothing costs none of the 100.
    today.change(uid, (day) => day.casts++);
    return new Ack({ code: Ack.AckCode.Success, wishingBottle: detailsOf(cards, bottle, uid, -1, commentOffset) });
  });

  sockets.on('chat', wire.C2CS_MyWishBottles, (_, { uid }) => {
    const Ack = wire.CS2C_MyWishBottles_Ack;
    return new Ack({ code: Ack.AckCode.Success, bottles: sea.list(uid, 'my').map(entryOf) });
  });

  sockets.on('chat', wire.C2CS_MyGetWishBottles, (_, { uid }) => {
    const Ack = wire.CS2C_MyGetWishBottles_Ack;
    // Asking for this list is what puts out its red dot; the list of own bottles has no such step.
    sea.markListed(uid);
    return new Ack({ code: Ack.AckCode.Success, bottles: sea.list(uid, 'get').map(entryOf) });
  });

  sockets.on('chat', wire.C2CS_WishBottleView, ({ bottleId, commentStartIndex, commentOffset }, { uid }) => {
    const Ack = wire.CS2C_WishBottleView_Ack;
    const { bottle } = sea.find(uid, bottleId) ?? {};
    if (!bottle) return new Ack({ code: Ack.AckCode.Fail });
    // Viewing needs no effective run, which is what keeps bottles readable in the hour after it.
    sea.markSeen(uid, bottle);
    return new Ack({
      code: Ack.AckCode.Success,
      bottle: detailsOf(cards, bottle, uid, commentStartIndex, commentOffset),
    });
  });

  sockets.on('chat', wire.C2CS_WishBottleLike, ({ bottleId }, { uid }) => {
    const Ack = wire.CS2C_WishBottleLike_Ack;
    const { bottle } = sea.find(uid, bottleId) ?? {};
    if (!bottle || !run.effective) return new Ack({ code: Ack.AckCode.Fail });
    like(bottle, uid);
    return new Ack({ code: Ack.AckCode.Success, currLikeNum: bottle.likes });
  });

  sockets.on('chat', wire.C2CS_WishBottleComment, ({ bottleId, content }, { uid }) => {
    const Ack = wire.CS2C_WishBottleComment_Ack;
    if (!run.effective) return new Ack({ code: Ack.AckCode.ActivityNotOpen });
    const { bottle } = sea.find(uid, bottleId) ?? {};
    if (!bottle || isFull(bottle) || !content.trim() || content.length > chatLengths.comment) return new Ack();
    if (hasRefusedWord(content)) return new Ack({ code: Ack.AckCode.Moderation });
    // The wish is among the words, so nobody wins at their own bottle.
    const mayWin = !bottle.words.some((words) => words.uid === uid) && today.get(uid).prizes < limits.prizesADay;
    // The draw must come before `comment`, which adds this uid to the words and would make
    // `mayWin` false. `words[0]` is the wish, so its uid is the owner's. With three prizes already
    // won today nothing is drawn, but the comment is still taken.
    const prize = mayWin ? town.habit(bottle.words[0].uid, 'bottlePrize', `${bottleId} ${uid}`, drawPrize) : [];
    if (prize.length > 0) today.change(uid, (day) => day.prizes++);
    comment(bottle, uid, content);
    const items = wallet.grant(uid, prize, 'wish');
    return new Ack({ code: Ack.AckCode.Success, bottle: detailsOf(cards, bottle, uid), items });
  });

  sockets.on('chat', wire.C2CS_WishBottleDelete, ({ bottleId }, { uid }) => {
    const Ack = wire.CS2C_WishBottleDelete_Ack;
    if (!run.effective) return new Ack({ code: Ack.AckCode.ActivityNotOpen });
    // If the bottle is gone already, that is a success, too: the first answer may have been lost.
    sea.remove(uid, bottleId);
    return new Ack({ code: Ack.AckCode.Success });
  });

  messages.on('chat', wire.C2CS_WishBottleRedDot, (_, { uid }) => {
    const Ack = wire.CS2C_WishBottleRedDot_Ack;
    const hasNews = (list: 'my' | 'get') =>
      sea.list(uid, list).some(({ kept }) => sea.newsCount(kept.id) > kept.listed);
    return new Ack({ code: Ack.AckCode.Success, myRedDot: hasNews('my'), getRedDot: hasNews('get') });
  });

  extras.furnishes((uid) => {
    // Residents act at once here instead of by timer, so the bottle has its like and comment from
    // the start. The six casts bypass the daily count and may find nothing.
    const { id } = sea.throwIn(uid, wishes[12]!);
    for (const does of ['like', 'comment'] as const) residentFinds(id, does);
    for (let cast = 0; cast < 6; cast++) sea.fish(uid);
  });
};
