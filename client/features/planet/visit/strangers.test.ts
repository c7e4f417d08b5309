/*
 * Plays through what a player can do with guilds that aren't theirs: visiting a garden, being
 * refused, applying, and answering the tip. The tests share one running game and its server, so
 * changes to a guild last from one test to the next, and each test sets what it depends on. Guilds
 * are changed directly on the server, after which the client has to ask for its status again.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { Sprite } from '#engine';
import { pass, until } from '#engine/testing';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { EJoinLimit, type Guild } from '../../../../server/services/guilds/guild';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { joinsGuild } from '../lobby/testing';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { EPlanetTipType } from '../planet.api';
import { seatAt } from '../room/seats';
import { Beaming } from '../tip/beaming';
import { DialogPlanetVisitPop } from './dialog-planet-visit-pop';
import { VisitMemberItem } from './visit-member-item';

const game = await playing();
const { server, uid, open, taps, sees, isSeen, shown, toasts } = game;

const dialogs = PopManagerNew.instance;
/**
 * Relies on the server starting with a guild of exactly this size; the tests use 9 and 20.
 */
const ofSize = (size: number) => server.guilds.all().find(({ members }) => members.length === size)!;

async function visits({ id }: Guild): Promise<void> {
  // Brings the client's idea of its own guild up to date, since joinStateOf looks at that before
  // anything else.
  await PlanetDataMgr.instance.reqPlanetStatus();
  await use(PersonalInfo)!.visitPlanet(id);
  await sees('garden/member');
  // The circle takes 0.5 seconds to open, so after 0.6 the button is uncovered.
  await pass(0.6);
}

afterEach(() => {
  // Leaves the player without a guild, as the next test expects.
  if (server.guilds.of(uid)) server.guilds.remove(uid);
});

// The first two rows have two obstacles each and so fix the order of the checks: a full guild is
// reported before a closed one, and a closed one before missing costumes.
test.each([
  [20, { joinLimit: EJoinLimit.NOT_ALLOWED }, '星球人数已满，无法加入～'],
  [9, { joinLimit: EJoinLimit.NOT_ALLOWED, skinLimit: 4 }, '该星球暂时不可申请加入'],
  [9, { joinLimit: EJoinLimit.ALLOW_ANYONE, skinLimit: 3 }, '皮肤数量不足无法申请'],
])('a guest of a guild of %i with %j is told why they cannot join', async (size, settings, why) => {
  await visits(server.guilds.change(ofSize(size).id, (guild) => Object.assign(guild, settings)));
  await taps('申请加入');
  expect([toasts, isSeen('申请加入')]).toEqual([[why], true]);
});

test("a member can't join elsewhere, and has no button in their own guild", async () => {
  const own = joinsGuild(game);
  await visits(ofSize(9));
  await taps('申请加入');
  // The refusal left the page open, so it has to be closed before the next visit.
  await taps('view/close');
  await visits(own);
  expect([toasts, isSeen('申请加入')]).toEqual([['当前有星球，不可加入！'], false]);
});

test('a guest sees the members in the order of their joining, opens a card, and applies', async () => {
  const guild = server.guilds.change(ofSize(9).id, (kept) => {
    Object.assign(kept, { joinLimit: EJoinLimit.NEEDS_APPROVAL, skinLimit: 1 });
    // Reverses the list: the last of the nine gets 92 and joined first, the first gets 100. The
    // seventh to join is thus at(-7), index 2, with 98.
    for (const [at, member] of kept.members.entries()) member.joined = 100 - at;
  });
  // The second piece has an id that yields no picture, so just the first table is expected to show
  // one.
  server.guilds.furnitureOf = () => [
    { posId: 1, id: 10001 },
    { posId: 2, id: 19999 },
  ];
  await visits(guild);
  const { room } = shown(DialogPlanetVisitPop);
  expect(room.tables.map((table) => Boolean(table.getBelow(Sprite)!.picture))).toEqual([true, false, false, false]);
  const seventh = room.garden
    .getAllBelow(VisitMemberItem)
    .find(({ node }) => node.x === seatAt(2, 1)!.x && node.y > 0)!;
  await taps(seventh.touchZoonBtn.node);
  await sees(server.cards.of(guild.members.at(-7)!.uid)!.name);
  dialogs.close(ResConfig.personalPop);

  await taps('申请加入');
  expect([server.admissions.appliedTo(uid), dialogs.hasAnyPop()]).toEqual([guild.id, false]);
  // Withdraws the application, which the clean-up after each test doesn't touch.
  server.admissions.refuse(uid);
});

test('a visit without a guild to show ends at once', async () => {
  openDialog(ResConfig.personalVisitPlanetPop);
  // The page opens before it closes itself, hence the wait.
  await until(() => expect(dialogs.hasAnyPop()).toBe(false));
  expect(toasts).toEqual(['访问星球失败']);
});

test('the tip is remembered as seen, and tells its caller only of a tap on the cross', async () => {
  const closeCb = vi.fn();
  const diyParam = { title: '一起来', tip: '需要一个星球', btn: '去找' };
  // The diy kind has no wording of its own, so the button bears the caller's words.
  await open(ResConfig.planetTipPop, { closeCb, tipType: EPlanetTipType.diy, diyParam });
  await taps('去找');
  expect([userSetting.planet_tip, closeCb.mock.calls.length, dialogs.hasAnyPop()]).toEqual([1, 0, false]);

  await open(ResConfig.planetTipPop, { closeCb, tipType: EPlanetTipType.beKicked });
  const { mibo } = shown(Beaming);
  // Setting down starts with the mibo invisible inside the saucer.
  expect(mibo.node.opacity).toBe(0);
  // Long enough for the whole descent: 2.3 seconds to arrive, 2.1 to appear and land, 0.2 to close
  // the beam, 4.6 together.
  await pass(5);
  expect([mibo.node.opacity, mibo.playingName]).toEqual([255, 'Jump1']);
  await taps('panel/close');
  expect(closeCb).toHaveBeenCalledOnce();
});

test('a quick join that fails closes the tip; one that works leads into the lobby', async () => {
  const joinCb = vi.fn();
  await PlanetDataMgr.instance.reqPlanetStatus();
  server.failures.set({ '/mibo/v1/game/planet/quick_join': { status: 500, times: 9 } });
  await open(ResConfig.planetTipPop, { isQuickJoin: true, joinCb });
  await taps('立即加入');
  await until(() => expect(dialogs.hasAnyPop()).toBe(false));
  expect([joinCb.mock.calls.length, toasts.length]).toEqual([0, 1]);

  // The failure was set for nine requests, so it must be lifted before the second attempt.
  server.failures.set({});
  await open(ResConfig.planetTipPop, { isQuickJoin: true, joinCb });
  await taps('立即加入');
  await sees('garden/member');
  expect(joinCb).toHaveBeenCalledOnce();
});
