/*
 * Lists what a simulated player does on a day, as named chores that act through the game's
 * managers instead of its buttons. A chore typically asks the server for the present state first,
 * then reads the manager and claims, buys or plays only what that state allows. Conditions on the
 * day number spread rarer deeds over the run, and others depend on whether an activity is open.
 * The managers are shared instances, so goods won in one chore count in those after it.
 */
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { getUserData } from '#core/save/save';
import { answers } from '#engine/testing';
import { EActivityType } from '#messages/activity';
import { C2FS_HandleApply } from '#messages/friend';
import { ItemId } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { holdGift, rigTraveller } from '../../../server/features/world/rigging';
import { CardDataMgr } from '../../features/card/manager/card-data-mgr';
import { FriendDataMgr, FriendRecommendFriendsEvent } from '../../features/friends/friend-data-mgr';
import { MailDataManager } from '../../features/mail/mail-data-manager';
import { isPending } from '../../features/mail/mail-state';
import { PaidGiftPackageDataManager } from '../../features/packages/paid-gift-package-data-manager';
import { Pay } from '../../features/pay/pay.api';
import { RaceCarDataMgr } from '../../features/race-car/race-car-data-mgr';
import { ReturnDataManager } from '../../features/returning/return-data-manager';
import { planetShopItemExchangeType } from '../../features/shop/shop.api';
import { ShopDataManager } from '../../features/shop/shop-data-manager';
import { WishingBottleManager } from '../../features/wish-bottle/wishing-bottle-manager';
import { entersWorld, standsInMeadow, walksTo } from '../../features/world/testing';
import { type Chores, claimsInView, isOpen } from './chore';
import { festivals } from './festivals';
import { guildLife } from './guild-life';
import { playsBoard } from './plays';
import { clearsScreen, waits } from './time';

const items = ItemDataManager.instance;
/** Goods that the shop always sells. */
const [DIAMONDS, WEEK_CARD] = [3002, 1002];

/** All chores. The mail comes last, because it brings rewards that were left unclaimed elsewhere. */
export const chores: Chores = {
  'the returning player': {
    when: () => ReturnDataManager.instance.isReturnPlayer,
    async does(_, game) {
      const { instance: returns } = ReturnDataManager;
      await returns.reqReturnWelcomeAnimStatus();
      await returns.reqReturnLevelSelectMap();
      // A map is asked for only when none is chosen and choices are left. The next line reads
      // selectMap again, because this request may have set it; without a map no board is played.
      if (!returns.selectMap && returns.leftSelectTimes > 0) await returns.reqSelectMap();
      if (returns.selectMap) await playsBoard(game, GAMETYPE.GAME_ReturnLevel, true);
    },
  },

  'the daily game': {
    async does(day, game) {
      // Every third day has an additional board before the usual one. On day 21 both calls pass
      // false, since 21 divides by 3 and by 7, and the second also passes 3 because the day is
      // odd.
      if (day % 3 === 0) await playsBoard(game, GAMETYPE.GAMEDAILY, false);
      await playsBoard(game, GAMETYPE.GAMEDAILY, day % 7 !== 0, day % 2 ? 3 : 15);
    },
  },

  'the world map': {
    async does(day, game) {
      if (day % 7 === 1) {
        // The starting place is read before the walk, so that the server's x can be compared with
        // it afterwards. An unchanged x means that the step to x + 1 never counted there.
        const { x, y } = standsInMeadow(game);
        await entersWorld(game);
        await clearsScreen();
        await walksTo(game, { x: x + 1, y });
        if (rigTraveller(game.server, game.uid).x === x) throw new Error('The map has no way');
        await game.backToHall();
      }
      // Day 8 has only the walk, day 3 only the board, and days 1 and 15 have both.
      if (day % 2 === 0) return;
      holdGift(game.server, game.uid, 100);
      await playsBoard(game, GAMETYPE.GAME_WORLD, true);
    },
  },

  'the car race': {
    when: () => isOpen(EActivityType.RaceCarActivity),
    async does() {
      const { instance: race } = RaceCarDataMgr;
      await race.reqRoomInfo();
      await race.reqMissionInfo();
      const room = race.getRoomInfo();
      // A player without a lane counts as having a score of 0, so the loop claims only rewards
      // that need no fuel.
      const lane = room?.runWays.find(({ user }) => user?.userId === getUserData().userID);
      for (const { id, fuelNum } of race.getAwardCfgList())
        if (fuelNum <= (lane?.user?.score ?? 0) && !room?.claimedList.includes(id)) await race.reqClaimReward(id);
    },
  },

  'the cards': {
    when: () => isOpen(EActivityType.CardActivity),
    async does() {
      const { instance: cards } = CardDataMgr;
      await cards.reqCardModuleInfo();
      // While no module info is there, both lists are empty and no bag is exchanged.
      const { currentCardBagIds = [], exchangedCardBagList = [] } = cards.getCardModuleInfo() ?? {};
      for (const bag of currentCardBagIds) {
        // One missing card keeps the whole bag back. A bag that was already exchanged is skipped
        // even when it is full.
        const isFull = cards.getBagCardCfg(bag).every(({ cardId }) => cards.hasCardById(cardId));
        if (isFull && !exchangedCardBagList.includes(bag)) await claimsInView(() => cards.reqExchangeReward(bag));
      }
      const { boxes = [], starsNum = 0 } = (await cards.reqStarBoxInfo()) ?? {};
      // Takes at most one box a day, the last in the list that the stars can pay for and that has
      // no cd left. With costs of 10, 20 and 30 and 25 stars that is the second, or the first
      // while the second has to wait.
      const box = boxes.findLast(({ costStars, cd }) => costStars <= starsNum && cd === 0);
      if (box) await cards.reqOpenStarBox(box.id);
      // The gift list comes by an event, not as the result of the request. Listening has to begin
      // before the request, or the event could pass unheard and the await below would never end.
      const gifts = cards.eventMgr.onCardGiftInfoArrive.once();
      await cards.reqCardGiftInfo();
      for (const { giftId, cardId, isReceived } of (await gifts)?.giftList ?? [])
        if (!isReceived) await cards.reqReceiveGift(giftId, cardId);
    },
  },

  'the friends': {
    async does(day) {
      const { instance: friends } = FriendDataMgr;
      // As with the card gifts, the listener comes first and is awaited only after the request.
      const recommended = FriendRecommendFriendsEvent.once();
      await friends.reqGetRecommendFriends();
      const [stranger] = (await recommended) ?? [];
      // Asks a stranger on days 1, 11, 21 and so on. An empty recommendation leaves stranger
      // undefined, and nobody is asked.
      if (stranger && day % 10 === 1) await friends.reqAddFriend(stranger.fid);
      await friends.reqGetApproveList();
      for (const { fid } of friends.getApproveList() ?? [])
        await friends.reqHandleApply(fid, C2FS_HandleApply.ApproveEnum.Agree);
    },
  },

  'the wishing bottles': {
    when: () => isOpen(EActivityType.WishBottleActivity),
    async does() {
      const { instance: sea } = WishingBottleManager;
      await sea.initNet();
      await answers();
      await waits(1);
      await sea.reqSendWishingBottle('希望明天也是晴天');
      const { ack: fished } = await sea.reqOneBottle();
      // The sea may give no bottle, and then there is nothing to comment on.
      if (fished?.wishingBottle) await sea.reqBottleComment(fished.wishingBottle.id, '会的');
      await sea.reqMyBottles();
      sea.closeNet();
    },
  },

  'the shop': {
    async does(day) {
      const { instance: shop } = ShopDataManager;
      await shop.reqGetClaimCoinInfo();
      if (shop.claimCoinInfo?.canFreeGet) await shop.claims.free(() => {});
      await shop.reqGetExchangeShopInfo();
      const purses = {
        [planetShopItemExchangeType.DiamondTo]: ItemId.Diamond,
        [planetShopItemExchangeType.PlanetCoinTo]: ItemId.PlanetCoin,
      };
      // Keeps the wares whose price the player can pay now, each measured against the currency of
      // its exchange type. The count is taken after the free claim, so coins from it can be spent
      // at once.
      const wares = shop.exchangeShopInfo!.items.filter(
        ({ exchangeType, itemNum }) => itemNum <= items.getItemCount(purses[exchangeType as keyof typeof purses]),
      );
      // The day picks the ware, so that purchases vary: with 4 wares in reach, day 10 takes index
      // 2. An empty list has to be left out, because a remainder by 0 is NaN and finds no ware.
      if (wares.length > 0) await shop.exchangeShop(wares[day % wares.length]!);
    },
  },

  'the paid packages': {
    when: (day) => day % 6 === 4,
    async does(day) {
      const [{ instance: packages }, pay] = [PaidGiftPackageDataManager, use(Pay)!];
      const offer = (await packages.reqGetPassGameGiftInfo()) || null;
      // The package manager hears of the purchase only after the payment went through.
      if (offer?.skuId && (await pay.buy(offer.skuId))) packages.buySuccess(offer.skuId);
      await answers();
      // This chore runs on days 4, 10, 16, 22 and so on, so the two goods take turns: the week
      // card on 4 and 16, the diamonds on 10 and 22.
      if (day % 4 === 0) await pay.buy(WEEK_CARD);
      else if (await pay.buy(DIAMONDS, { goods() {} })) await ShopDataManager.instance.reqGetDiamondInfo();
    },
  },

  ...guildLife,
  ...festivals,

  'the mail': {
    async does() {
      const { instance: mails } = MailDataManager;
      await mails.getMailSeverInfo();
      // The filter makes a list of its own, so changes to mailList during the claims can't make
      // the loop skip a mail. Mails with attachments are claimed, the others just read.
      for (const mail of mails.mailList.filter(isPending))
        if (mail.attachments.length > 0) await mails.extractedAward(mail.mailId);
        else await mails.readMail(mail.mailId);
      // Counts afresh from the manager's present list, so a claim that changed nothing shows up
      // here as a fault, even if its request raised no error.
      const left = mails.mailList.filter(isPending).length;
      if (left > 0) throw new Error(`${left} mails can't be claimed`);
    },
  },
};
