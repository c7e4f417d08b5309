/*
 * Carries a gift from the moment a player takes it to its prize. Taking it stores a claim; a start
 * request then confirms the player's own claim or, once that is won, records a grant for a gift
 * somebody else holds on the player's tile. When a level is played, stakeOf picks claim or grant
 * as the stake, and settle judges the result, marks the claim won and hands out prizes, cards and
 * counts. A timer on each connection lets a resident win for a player who keeps losing; both ways
 * end in the same win function.
 */
import {
  GameOverAckInfo,
  GameStartAckInfo,
  GameStartReqInfo,
  UserActiveData,
  UserOccupyGiftAckInfo,
  UserOccupyGiftReqInfo,
} from '#messages/world';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { GiftType, TrendEvent, type WorldReward } from '#schema/world';
import { Daily } from '../../frame/daily';
import { wrong } from '../../frame/refusal';
import { DayLevels } from '../../services/day-levels';
import type { Claim } from './gifts';
import { tellHelped } from './notices';
import { type Award, awardsOf, openGift } from './prizes';
import type { World } from './world';

const { Free, BindGift, Complete } = UserActiveData.State;

/** How many gifts a player may win for others in a day. */
export const MOST_HELPS = 10;
/** A resident helps a player who has lost this often, and then stood on the map for this long. */
const PITY = { losses: 2, after: 20 * SECOND };

/** Players take gifts, and play for them: their own, and then those of others. */
export function challenges(world: World): void {
  const { services, travellers, gifts, sight, crowd, feed, titles } = world;
  const { routes, sockets, timers, store, clock, games, town, players, costumes, cardDrops, worldDays } = services;
  /** The gift for which each player was last allowed to help. */
  const grants = new Daily(store, clock, 'world/grants', { giftUid: '' });
  /** What a help has brought, until the map asks for it. */
  const unshownCards = store.table<Award[]>('world/unshownCards');
  // The tenth help still passes at 9 < 10; after it the count is 10 and helping is over for the
  // day.
  const mayHelpMore = (uid: string) => worldDays.of(uid).helps < MOST_HELPS;

  sockets.on('world', UserOccupyGiftReqInfo, ({ giftUId, forbidHelp }, { uid }) => {
    const { AckCode } = UserOccupyGiftAckInfo;
    const tile = travellers.of(uid);
    const answer = (code: number) => new UserOccupyGiftAckInfo({ code, gift: sight.giftData(tile) });
    const [state, gift] = [gifts.stateOf(uid), gifts.at(tile)];
    if (state !== Free) return answer(state === Complete ? AckCode.AlreadyComplete : AckCode.AlreadyHaveGift);
    if (!gift) return answer(AckCode.NoGift);
    if (gift.giftUid !== giftUId) return answer(AckCode.GiftDataRefresh);
    if (gift.owner) return answer(AckCode.GiftBeOccupied);
    gifts.hold({ ...gift, owner: uid, forbidHelp });
    sight.showGifts();
    sight.changed(uid);
    return answer(AckCode.Success);
  });

  sockets.on('world', GameStartReqInfo, (_, { uid }) => {
    const { AckCode } = GameStartAckInfo;
    const userState = gifts.stateOf(uid);
    const answer = (code: number) => new GameStartAckInfo({ code, userState });
    // A client that asks without a gift still knows only yesterday's.
    if (userState !== Complete) return answer(userState === BindGift ? AckCode.Success : AckCode.GiftSuccess);
    const tile = travellers.of(uid);
    const [gift, own] = [gifts.at(tile), gifts.claimOf(uid)!];
    // A won claim no longer shows up in `at`, so an empty tile may be the one where the player's
    // own gift lay.
    if (!gift) return answer(own.x === tile.x && own.y === tile.y ? AckCode.GiftSuccess : AckCode.NoGift);
    if (!gift.owner) return answer(AckCode.GiftNoOwner);
    if (gift.forbidHelp) return answer(AckCode.NoPermission);
    if (!mayHelpMore(uid)) return answer(AckCode.MaxLimit);
    // This keeps the gift: a resident's would burst while the level is played.
    gifts.hold({ ...gift, owner: gift.owner });
    grants.change(uid, (grant) => Object.assign(grant, { giftUid: gift.giftUid }));
    return answer(AckCode.Success);
  });

  /** The first win settles a gift. Residents have no wardrobe, and get nothing. */
  function win(claim: Claim, winner: string): WorldReward | undefined {
    const { owner, giftId } = claim;
    // Has to come before showGifts, which compares what `at` finds now with what the clients were
    // last told.
    gifts.change(claim, { isWon: true });
    sight.showGifts();
    if (!players.has(owner)) return undefined;
    // Asked before openGift, which adds the costume to the wardrobe and would make a new one look
    // owned.
    const isNew = claim.giftType !== GiftType.Item && !costumes.has(owner, giftId);
    const prize = openGift(world, owner, claim, winner === owner ? undefined : winner);
    travellers.change(owner, (traveller) => {
      if (winner !== owner) traveller.helped.push({ day: clock.dayNumber, helper: winner, prize });
      else {
        traveller.wins++;
        if (isNew) traveller.collectAwards.push(giftId);
      }
    });
    titles.review(owner);
    sight.changed(owner);
    // An owner who isn't connected is told nothing here; the entry in `helped` waits in their
    // record.
    for (const connection of sockets.of('world', owner)) tellHelped(world, connection);
    return prize;
  }

  /** The day's first box, with its cards. */
  function winCards(uid: string, kind: 'world' | 'worldHelp'): Award[] {
    const awards = awardsOf(cardDrops.forWin(uid, kind));
    const cards = awards.filter(({ awardType }) => awardType === ItemType.Card);
    // A card drawn twice is listed twice: card 7 with a count of 2 and card 9 with a count of 1
    // become "7,7,9".
    const ids = cards.flatMap(({ awardId, awardCount }) => Array<number>(awardCount).fill(awardId));
    if (ids.length > 0) feed.add(uid, TrendEvent.card, { awardInfo: ids.join() });
    return awards;
  }

  function countHelp(uid: string, { owner }: Claim): void {
    travellers.change(uid, (traveller) => traveller.helps++);
    worldDays.add(uid, 'helps');
    feed.add(uid, TrendEvent.help, { name: town.profile(owner)?.nickName ?? '' });
    titles.review(uid);
  }

  // The order decides the answer: a lost level is NotComplete even if the gift has been won
  // meanwhile, and only a cleared one can be late. The help limit is asked again here, as other
  // helps may have been counted since the start.
  function verdictOn(uid: string, claim: Claim | undefined, won: boolean): number {
    const { Success, CompleteLate, NoPermission, NotComplete } = GameOverAckInfo.AckCode;
    if (!claim) return NoPermission;
    if (!won) return NotComplete;
    if (claim.isWon) return CompleteLate;
    return claim.owner === uid || mayHelpMore(uid) ? Success : NoPermission;
  }

  games.playFor('world', {
    levels: () => DayLevels.of(clock.day, 'world'),

    stakeOf(uid) {
      const own = gifts.claimOf(uid);
      // The own gift goes first: a grant counts only once that is won and helps are left. After 10
      // helps the won claim itself remains, and the next line refuses it.
      const claim = own?.isWon && mayHelpMore(uid) ? gifts.claim(grants.get(uid).giftUid) : own;
      if (!claim || claim.isWon) throw wrong('The player has no gift to play for.');
      return claim.giftUid;
    },

    settle(uid, giftUid, isCleared) {
      const claim = gifts.claim(giftUid);
      const code = verdictOn(uid, claim, isCleared);
      const won = code === GameOverAckInfo.AckCode.Success;
      const kind = claim && claim.owner !== uid ? 'worldHelp' : 'world';
      // Only the owner's own failures count; two of them open the way for the resident in onOpen.
      if (claim && kind === 'world' && !isCleared) gifts.change(claim, { losses: claim.losses + 1 });
      if (!claim || !won) return { kind, won, reply: { code } };
      // When the owner is a resident there is no prize, yet the helper still gets the cards and
      // the count below. The prize is read only for the player's own gift.
      const prize = win(claim, uid);
      const cards = winCards(uid, kind);
      if (kind === 'world') {
        const awardList = [...prize!.awardList, ...cards];
        return { kind, won, reply: { code, game_over_resp: inJson({ ...prize!, awardList }) } };
      }
      countHelp(uid, claim);
      // Cards of a new help replace those not fetched yet; a help without cards leaves them as
      // they are.
      unshownCards.update(uid, (kept = []) => (cards.length > 0 ? cards : kept));
      return { kind, won, reply: { code } };
    },
  });

  routes.post('/mibo/v1/game/world/game_award_info', ({ uid }) => {
    const awards = unshownCards.get(uid) ?? [];
    unshownCards.delete(uid);
    return {
      items: awards.map((each) => ({ ItemId: each.awardId, ItemType: each.awardType, ItemCount: each.awardCount })),
    };
  });

  sockets.onOpen('world', (connection) => {
    const { uid } = connection;
    timers.every(PITY.after, connection, () => {
      const claim = gifts.claimOf(uid);
      if (!claim || claim.isWon || claim.forbidHelp || claim.losses < PITY.losses) return;
      // Searches around the gift's tile, not around the player, who may have walked on.
      const helper = crowd.near(claim).find((resident) => town.habit(resident, 'helpsOnMap', uid, () => true));
      if (helper) win(claim, helper);
    });
  });
}

const inJson = ({ rewardType, rewardId, awardList }: WorldReward) => ({
  reward_type: rewardType,
  reward_id: rewardId,
  award_list: awardList.map((award) => ({
    award_id: award.awardId,
    award_type: award.awardType,
    award_count: award.awardCount,
  })),
});
