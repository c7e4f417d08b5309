/*
 * Plays through the ways into the rally: the welcome, the sticker in the hall and cheer cards from
 * WeChat. One game serves all tests in turn, so guild, coins and clock carry over from one to the
 * next, and tests go back to the hall before they begin. Cards arrive either as launch options or
 * through the page's show event. An empty rally.net is the sign that the rally wasn't entered.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import { Platform } from '#core/environment/platform';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE, MODULETYPE } from '#core/game/game-type';
import { saveDailyData } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { events, page } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { TrackState } from '#messages/rally';
import { ItemId } from '#schema/items';
import { gamePaths, messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { holdNextAnswer, playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { coins } from '../../../../server/services/gifts';
import { putInGuild } from '../../../../server/services/guilds/prepared';
import { startsGame, visitsStall } from '../../fennix/testing';
import { Hall } from '../../hall/hall.api';
import { entersPavilion } from '../../mahjong/testing';
import { beginsGame } from '../../match/testing';
import { entersPool } from '../../stack-card/testing';
import { opensZandor, playsZandor } from '../../zandor/testing';
import { CHEER_CARD, type CheerCard } from '../cheer-card';
import { cardOfMate, entersRally, rigOf } from '../ground/testing';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';
import { resConfig } from '../rally-res';

const game = await playing({
  activities: ['rally'],
  day: 9,
  with: ['rally-still'],
  give: [coins(2000)],
  // The player needs a guild from the start, because the sticker offers guilds to those without
  // one.
  before: (server, uid) => putInGuild(server, uid),
});
const { server, uid, does, taps, sees, isSeen, toasts } = game;
const rally = MiboRallyNewManager.instance;
const pops = PopManagerNew.instance;

const ENTRANCE = '咪波矿场';
const HALL = 'main/guild';
const CHEER = '为ta助威';

test("a player who has lost today's challenge sees the welcome once, and gets in from there", async () => {
  // The wait gives the welcome time to appear, so that its absence means something.
  await pass(4);
  expect(pops.isPopExist(resConfig.welcomePop)).toBe(false);
  // Records today's challenge as lost, which is the condition for the welcome.
  saveDailyData(false);
  await game.backToHall();
  await does('立即参与');
  await until(() => rally.isGuideMode);
  rally.clear();
  await game.backToHall();
  await pass(4);
  // The challenge is still lost here, so it is the mark set at the first showing that keeps the
  // welcome away.
  expect(pops.isPopExist(resConfig.welcomePop)).toBe(false);
});

test('a member gets in even if the server doesn’t answer about their guild', async () => {
  // The watch on the limit is set up before the tap, so that it catches the request which the tap
  // sends.
  const runOut = watchLimits(5 * SECOND);
  server.failures.set({ '/mibo/v1/game/planet/status': { reply: 'never' } });
  await does(ENTRANCE);
  await runOut();
  // The guild known from before decides when no answer comes.
  await until(() => rally.isGuideMode);
  rally.clear();
  await game.backToHall();
});

/** What WeChat hands over when a card is tapped in a chat. */
function link(card: CheerCard) {
  // The card is spread last, so its own ts replaces the default. The default is the server's
  // second, which tells a new card from one already followed, as a card with the last ts is
  // ignored.
  return { scene: 1007, query: { type: CHEER_CARD, ts: `${DateManager.instance.serverSeconds}`, ...card } };
}

const comesBack = (options: object) => page.emit('show', options);

describe('a cheer card in WeChat', () => {
  // Counts who has cheered for the first defending camp on track 1 of the card's ground, as the
  // server's world has it.
  const cheersOn = ({ whoseGround }: CheerCard) => {
    const { world } = rigOf(game).rig.rally.pulls;
    return Object.keys(world.track({ ground: whoseGround!, idx: 1 })!.defendCamps[0]!.cheers).length;
  };

  // Brings the player to the hall with a card. At a cold start the card lies in the launch
  // options; at a warm one these are empty, and the card comes by the show event once the hall
  // stands. The link is returned so that a test can send the very same card again.
  async function follows(card: CheerCard, start: string) {
    const tapped = link(card);
    playIn(Platform.wx, { getLaunchOptionsSync: start === 'cold' ? tapped : {} });
    rally.clear();
    await game.backToHall();
    if (start === 'warm') {
      await pass(1);
      comesBack(tapped);
    }
    return tapped;
  }

  test('takes a newcomer out of the guide to the cheer, and then back into the guide', async () => {
    onTestFinished(() => rigOf(game).rig.player(uid));
    const card = cardOfMate(game);
    // A query of another type is no cheer card, so the player stays in the hall and can enter by
    // the sticker.
    await follows({ type: 'other' }, 'warm');
    await does(ENTRANCE);
    await until(() => rally.isGuideMode);
    await pass(2);
    // The card comes in the middle of the guide, which has to give way and start again after the
    // cheer.
    comesBack(link(card));
    await does(CHEER, 'support-back');
    await until(() => rally.isGuideMode && rally.isHome);
    expect([toasts, cheersOn(card)]).toEqual([['星球成员助威成功!'], 1]);
  });

  test.each([
    ['a board game', beginsGame],
    ['Zandor', playsZandor],
    ['Fennix', (each: typeof game) => visitsStall(each).then(() => startsGame(each))],
    ['a visit to the pool', entersPool],
    ['a visit to the pavilion', entersPavilion],
  ])('waits for the end of %s, and then closes what lies over the hall', async (_, plays) => {
    const card = cardOfMate(game);
    rally.clear();
    await game.backToHall();
    await plays(game);
    playIn(Platform.wx);
    // Empties the array in place, because the test keeps reading the same one from the game.
    toasts.length = 0;
    comesBack(link(card));
    await pass(3);
    expect([Boolean(rally.net), toasts]).toEqual([false, ['玩完这局就去助威～']]);
    // Puts a dialog over the hall. Following the card closes all dialogs, which the last line of
    // the test checks.
    await game.open(ResConfig.universalRulePop);
    // Returning to the main layer ends the game or visit, and the waiting card is followed then.
    use(Hall)!.showMainLayer();
    events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);
    await sees(CHEER);
    expect(pops.isPopExist(ResConfig.universalRulePop)).toBe(false);
  });

  // Each case gives the visit, the control that starts the game and a function that holds the
  // answer back. That function returns another, which lets the answer through.
  test.each([
    [
      'Zandor',
      opensZandor,
      '开始挑战',
      () => {
        // The socket is late once, by 3 seconds; the release waits longer than that, so the answer
        // has surely come.
        server.failures.set({ '/gateway/ws_planet': { socket: 'delay', delay: 3 * SECOND, times: 1 } });
        return () => pass(4);
      },
    ],
    ['Fennix', visitsStall, 'stall/start', () => holdNextAnswer(messagePaths.planet)],
  ])('comes while a game of %s is being paid for, and waits for its end', async (_, visits, start, holdsAnswer) => {
    const card = cardOfMate(game);
    rally.clear();
    await game.backToHall();
    await visits(game);
    const purse = server.wallet.count(uid, ItemId.PlanetCoin);
    const arrives = holdsAnswer();
    await taps(start);
    // The server has taken the coins while the client still waits, which is the moment the card
    // has to come.
    await until(() => server.wallet.count(uid, ItemId.PlanetCoin) < purse);
    playIn(Platform.wx);
    comesBack(link(card));
    await pass(1);
    // The start control is still there, so the game hasn't begun on the client.
    expect(isSeen(start)).toBe(true);
    await arrives();
    await pass(3);
    // The start control is gone because the game runs now, and the card still waits.
    expect([Boolean(rally.net), isSeen(start), isSeen(CHEER)]).toEqual([false, false, false]);
    use(Hall)!.showMainLayer();
    await sees(CHEER);
  });

  test('waits also for a board game that is about to begin', async () => {
    const card = cardOfMate(game);
    rally.clear();
    await game.backToHall();
    // Holding the answer keeps the board game between the wish to play and its first level.
    const arrives = holdNextAnswer(gamePaths.daily.start);
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY);
    await pass(1);
    playIn(Platform.wx);
    comesBack(link(card));
    await pass(3);
    // The hint shows that a game about to begin already counts as one in play.
    expect([Boolean(rally.net), toasts]).toEqual([false, ['玩完这局就去助威～']]);
    await arrives();
    await sees('第 1 关');
    await pass(3);
    expect(Boolean(rally.net)).toBe(false);
    use(Hall)!.showMainLayer();
    await sees(CHEER);
  });

  test('that the player shares names the pull', async () => {
    const app = playIn(Platform.wx);
    await entersRally(game);
    rally.reqShareHelp(new TrackState({ idx: 3, serialId: 'item-7', groundOwner: { fid: 'host' } }));
    const [{ query, imageUrl }] = app.calls('shareAppMessage') as [{ query: string; imageUrl: string }];
    // The track's idx 3 becomes the text '3', since a query string carries only text.
    const pull = { forWhom: rally.selfFid, whoseGround: 'host', whichTrack: '3', trackSerialId: 'item-7' };
    // Only these fields are compared; others in the query are allowed.
    expect(Object.fromEntries(new URLSearchParams(query))).toMatchObject({
      type: CHEER_CARD,
      ...pull,
      roomId: rally.roomId,
    });
    expect(imageUrl).toMatch(/mibo-rally-[1-4]\.jpg$/);
  });

  test.each(['warm', 'cold'])(
    'leads a guild mate to the cheer and home at a %s start, and only once',
    async (start) => {
      const card = cardOfMate(game);
      // The coins are granted on the server alone, so the client's count can match only if it is
      // loaded again on the way.
      server.wallet.grant(uid, [coins(7)]);
      const tapped = await follows(card, start);
      await does(CHEER, 'support-back');
      await until(() => rally.isHome);
      expect([toasts, cheersOn(card)]).toEqual([['星球成员助威成功!'], 1]);
      // Compared with the server's count and not with a fixed number, because earlier tests have
      // spent coins too.
      expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(
        server.wallet.count(uid, ItemId.PlanetCoin),
      );
      await does('back-btn');
      // The player must be back in the hall before the same card comes again, or the check below
      // would prove nothing.
      await sees(HALL);
      // Another link comes in between, so that the hall can't skip the card as a repetition.
      for (const each of [link({ type: 'other' }), tapped]) comesBack(each);
      await pass(3);
      // The second card bears the ts that was stored at the first, so it leads nowhere.
      expect([isSeen(HALL), Boolean(rally.net)]).toEqual([true, false]);
    },
  );

  test.each<[string, CheerCard, string]>([
    ['an old item', { trackSerialId: 'old' }, '星球成员助威失败,元宝已拉取完成'],
    ['no track', { whichTrack: '1.5' }, '星球成员助威失败,参数错误'],
    ['another room', { roomId: 'other' }, '助威失败,参数错误'],
  ])('for %s changes nothing', async (_, forged, told) => {
    const card = cardOfMate(game);
    // The forged field replaces the real one, and everything else in the card stays valid.
    await follows({ ...card, ...forged }, 'warm');
    await does(CHEER, 'support-back');
    await until(() => rally.isHome);
    // Only the first toast matters, and the count of 0 shows that the refused cheer left the
    // server's track as it was.
    expect([toasts[0], cheersOn(card)]).toEqual([told, 0]);
  });

  test('also leads a player who has left the rally by another way, and lost their guild since', async () => {
    const card = cardOfMate(game);
    await entersRally(game);
    // Going back without clearing the rally is the other way out that this test is about.
    await game.backToHall();
    server.guilds.remove(uid);
    playIn(Platform.wx);
    await pass(1);
    comesBack(link(card));
    await sees(CHEER);
    // The game is shared, so the guild is given back for the tests that follow.
    putInGuild(server, uid);
  });

  test('leads a player without a guild to the cheer and out; the entrance offers them guilds', async () => {
    const card = cardOfMate(game);
    const { world } = rigOf(game).rig.rally.pulls;
    server.guilds.remove(uid);
    await follows(card, 'cold');
    await does(CHEER, 'support-back');
    // Without a guild the cheer ends in the hall and not on the player's own ground.
    await sees(HALL);
    const [camp] = world.track({ ground: card.whoseGround!, idx: 1 })!.defendCamps;
    // The message differs from that for guild mates, and the camp's power stands at 25 after the
    // cheer.
    expect([toasts, camp!.power]).toEqual([['助威成功!'], 25]);

    // The same player taps a card for a ground that doesn't exist; the visit fails with a toast,
    // and the sticker must still work afterwards.
    await follows({ ...card, whoseGround: 'nobody' }, 'warm');
    await until(() => toasts.includes('访问失败!0'));
    await does(ENTRANCE);
    await answers();
    // Either of the two guild dialogs will do.
    expect([ResConfig.planetTipPop, ResConfig.planetJoinPop].some((res) => pops.isPopExist(res))).toBe(true);
  });
});

test('before the opening the entrance tells when that is, and a card is ignored', async () => {
  await game.sleeps(13 * 24);
  playIn(Platform.wx);
  await game.backToHall();
  await pass(2);
  // This card is complete and new, so only the closed event can be the reason that it is ignored.
  comesBack(link({}));
  await does(ENTRANCE);
  expect([pops.isPopExist(resConfig.preheatPop), Boolean(rally.net)]).toEqual([true, false]);
});
