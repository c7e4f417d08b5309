/*
 * Follows one guild member through a boat race, from its announcement on Sunday over the race on
 * Monday to the prize after midnight. Helpers on the server set up the race and a second member's
 * score, while the first member's gain comes from a daily game won on the screen.
 */
import { regatta, scores } from '../server/features/dragon-boat/testing';
import { putInGuild } from '../server/services/guilds/prepared';
import { TestPlayer } from '../server/testing';
import { wins } from './daily-game';
import { journey } from './journey';

const ENTRANCE = 'top-right/骏马飞驰';
/** A Monday with an easy level. */
const MONDAY = { time: new Date('2026-01-05T12:00').getTime() };

journey(
  'a member reads the rules, wins the daily game for the race, sees the boat gain, and is paid after midnight',
  async (ann) => {
    const { server } = ann;
    // On Sunday the race is only announced.
    await ann.sleeps(-24);
    await ann.enters();
    const uid = await ann.uid();
    await ann.does(ENTRANCE, '规则详情');
    await ann.sees('三个星球，每天一场');
    await ann.sleeps(24);
    // Needs the member's uid, so it can only be set up after she has entered.
    regatta(server, uid, [2, 2, 1]);
    await ann.returnsToHall();
    await ann.taps(ENTRANCE);
    await ann.waits(21);
    await ann.taps('开始挑战');
    await ann.taps('开始!');
    await wins(ann);
    await ann.sees('- 点击跳过 -');
    await ann.waits(0.5);
    await ann.does('- 点击跳过 -', 'topic-new-pop/confirm');
    // The bar shows this number when all four bubbles have burst.
    await ann.sees('5200');
    await ann.sees('通关礼包');
    await ann.waits(1);
    await ann.does('close', '返回咪波群');

    // Bob acts on the server without a browser. He joins Ann's guild before he scores, so that his
    // points can go to her boat.
    const bob = await TestPlayer.enter(server, 'test654321');
    putInGuild(server, bob.uid, { id: server.guilds.of(uid)!.id });
    scores(server, bob.uid, 50);
    await ann.taps(ENTRANCE);
    await ann.sees('12000');
    await ann.sees('已加入咪波群');
    await ann.drags('dragon-boat-race', -200, 0);
    await ann.waits(2);
    await ann.taps('controls/team-info');
    await ann.sees('1600');
    await ann.taps('board/close');

    await ann.sleeps(24);
    // The prize must still come after a restart, so it can't depend on what the server held in
    // memory.
    await server.restart();
    await ann.returnsToHall();
    await ann.taps(ENTRANCE);
    await ann.waits(26);
    await ann.sees('限定星球装扮兑换券');
    await ann.taps('confirm');
    await ann.waits(3);
    await ann.taps('奖励');
    await ann.taps('领取');
    await ann.sees('已获取');
  },
  { activities: ['dragon-boat'], with: ['guild-member'], clock: MONDAY },
);
