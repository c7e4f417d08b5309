/*
 * Plays the race in a running game with its server and checks what the player sees and hears: the
 * replay, the gain since the last visit, refreshes, unusable records, dragging, chests and missing
 * data. One game serves the whole file, so points added and the record stored by one test are
 * still there in the next, and the order of the tests matters. The helpers at the top look the
 * race up anew at each call, because it is opened many times.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { getItem, removeItem, setItem } from '#core/save/items';
import { DESIGN, Node, Skeleton, stage, underCovers } from '#engine';
import { answers, pass, tap, until } from '#engine/testing';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { addPoints } from '../../../../server/features/star-fleet/testing';
import { StarFleetRankRaceUI } from '../dialogs';
import { StarFleetScoreUpdateEvent } from '../events';
import { StarFleetRankDataManager } from '../rank-data-manager';
import type { StarFleetRankFleetItem } from '../ships/fleet-item';
import { StarFleetRaceState } from './dialog-star-fleet-rank-race';
import { RECORD, type StarFleetRaceRecord } from './fleet-data-comp';
import { FULL_ROOM, flying, raceWays } from './testing';

const game = await playing(flying(FULL_ROOM));
const { server, uid, machine, taps, sees, isSeen, toasts } = game;
const { race, opens, reaches, skips } = raceWays(game);
const league = StarFleetRankDataManager.instance;
const PLANET = '/mibo/v1/game/planet_server/v2';

const cards = () => race().fleetPerformers.map(({ rankCard }) => Number(rankCard.scoreLabel.text));
/**
 * Same lane order as `cards`, so the two can be compared index by index.
 */
const totals = () => race().activityData.fleets.map(({ totalScore }) => totalScore);
const ships = () => race().fleetPerformers.map(({ view }) => view as StarFleetRankFleetItem);
const own = () => race().selfFleetPerformer!;
/**
 * The hall behind the race. It isn't drawn while the race is open, and must be drawn again after
 * closing.
 */
const hall = () => stage.root.find('game/main-layer/main-layer')!;
const heard = () => [...machine.speaker.voices].map(({ address }) => address).join();
const closes = () => PopManagerNew.instance.close(StarFleetRankRaceUI);

/**
 * Edits the stored record of the last race seen. A record must exist, so a race has to have been
 * opened before.
 */
function changeRecord(change: (record: StarFleetRaceRecord) => void): void {
  const record = JSON.parse(getItem<string>(RECORD)!) as StarFleetRaceRecord;
  change(record);
  setItem(RECORD, JSON.stringify(record));
}

/**
 * The extra second gives the strips time to slide in, which takes them half a second.
 */
async function finishes(): Promise<void> {
  await opens();
  await reaches('Finish');
  await pass(1);
}

test('the player sees first the whole race, then one stage for the gain, and then ships that stand still', async () => {
  await opens();
  await reaches('Match');
  expect([hall().isDrawn, cards(), heard()]).toEqual([false, [0, 0, 0, 0, 0], expect.stringContaining('bgm')]);
  // The day is stored as older versions of the game read it, so they don't report the score again.
  expect(getItem('star-fleet-race-report-score')).toBe('Mon Jan 05 2026');
  const crew = ships().flatMap(({ crewItems }) => crewItems);
  // Five crews of 20 make 100 members, so 100 different skins mean that no two look alike.
  expect(new Set(crew.map(({ spine }) => spine.node.get(Skeleton)!.skin)).size).toBe(100);
  // The player's fleet takes the middle of the five lanes, with the player first in its crew.
  expect(ships()[2]!.crewItems[0]!.getPlayerInfo().userID).toBe(uid);
  // Marks this moment by a node id. At the finish the nodes of the race must have lower ids, so
  // none that the flight created may remain in the tree.
  const newest = new Node().display.uid;
  await pass(10.2);
  // All but the last points have flown into the cards, and the places follow the ships.
  expect([race().matchState, heard()]).toEqual([StarFleetRaceState.Match, expect.stringContaining('flying')]);
  // A precision of 0.9 allows a difference of about 0.063, so a card may show between 89% and 101%
  // of its total.
  for (const [lane, shown] of cards().entries()) expect(shown / totals()[lane]!).toBeCloseTo(0.95, 0.9);
  // Index 2 is third place: the fleet's 6200 points stand behind 7800 and 6420.
  expect(own().rankCard.rankSprite.picture).toBe(own().rankCard.rankSpriteFrameArray[2]);
  await reaches('Finish');
  race().node.walk((node) => expect(node.display.uid).toBeLessThan(newest));
  const before = totals();
  await pass(1);
  await taps('menu/back');
  await pass(1.1);

  // Lifts the fleet from 6200 to 6500, so the next opening has a gain of 300 to show.
  addPoints(server, uid, 300);
  await opens();
  await reaches('Match');
  await pass(1);
  // Halfway from 6200 to 6500. A precision of -2 allows 50 to either side.
  expect(own().node.x).toBeCloseTo(6350, -2);
  expect(isSeen('跳过')).toBe(false);
  await pass(1.1);
  expect([race().matchState, cards()]).toEqual([StarFleetRaceState.Finish, before.with(2, 6500)]);
  closes();

  await opens();
  // With no new points there is nothing to replay, so the race has finished after 0.7 seconds and
  // the ship stands at its score.
  await pass(0.7);
  expect([race().matchState, own().node.x]).toEqual([StarFleetRaceState.Finish, 6500]);
});

test.each<[string, (record: StarFleetRaceRecord) => unknown]>([
  ['of another week', (record) => record.actId--],
  ['with a member who has gone', ({ fleetss }) => fleetss[0]!.playerList.push({ userID: 'gone', contribution: 0 })],
  ['without its list', (record) => Object.assign(record, { fleetss: 7 })],
])('a record %s is ignored', async (_, spoil) => {
  // The record is spoiled before the opening. When it is ignored, the cards start from zero and
  // the ready line shows, as on a first visit.
  changeRecord(spoil);
  await opens();
  await reaches('Ready');
  expect([cards(), race().course.readyLineNode.active]).toEqual([[0, 0, 0, 0, 0], true]);
});

test('a fleet that the record lacks stands at its score while the others fly', async () => {
  // Removes the fleet of lane 0 from the record, so there is no earlier score from which it could
  // fly.
  changeRecord(({ fleetss }) => fleetss.shift());
  addPoints(server, uid, 100);
  await opens();
  await reaches('Match');
  // The server now has 6600 for the player's fleet, but its ship has only just left the recorded
  // 6500.
  expect([race().fleetPerformers[0]!.node.x, own().node.x]).toEqual([totals()[0], expect.closeTo(6500, -1)]);
});

test('points that were flying at a skip are not part of the next replay, which shows just the gain', async () => {
  // Without a record the whole race is replayed, and that is the replay that can be skipped.
  removeItem(RECORD);
  await opens();
  await skips();
  expect([cards(), heard()]).toEqual([totals(), expect.not.stringMatching(/flying|takeoff/)]);
  const [ship, before] = [own(), own().getFinalScore()];
  addPoints(server, uid, 150);
  // `addPoints` changes just the server. The event makes the open race ask for the room again.
  StarFleetScoreUpdateEvent.emit(150);
  await reaches('Match');
  await pass(1.9);
  // The same performer is kept when the fleets are the same. The card already has the gain while
  // the bars are still away.
  expect([own() === ship, cards()[2], isSeen('挑战任务')]).toEqual([true, before + 150, false]);
  await sees('挑战任务');
});

test('a refresh that brings other fleets builds ships and ranking anew', async () => {
  await finishes();
  const { fleets } = race().activityData;
  const parse = league.parseServerRoomData;
  // Changes a single answer: the real parser is put back first, then the leading fleet is dropped
  // from the answer. The parser is called with `league` because it sets a field there.
  league.parseServerRoomData = (ack) => {
    league.parseServerRoomData = parse;
    ack.teams = ack.teams.filter(({ TeamId }) => TeamId !== fleets.find(({ rank }) => rank === 1)!.id);
    return parse.call(league, ack);
  };
  StarFleetScoreUpdateEvent.emit(0);
  await reaches('Match');
  await pass(10.3);
  // Still flying after 10.3 seconds, so this is a whole race and not the short replay of a gain.
  expect([race().matchState, race().boatsContainer.children.length]).toEqual([StarFleetRaceState.Match, 4]);
  // The points added so far bring the fleet to 6750, second behind 7800. Without the leader it is
  // first, which is index 0.
  expect(own().rankCard.rankSprite.picture).toBe(own().rankCard.rankSpriteFrameArray[0]);
});

test("below a host's menu the bar covers no lane", async () => {
  stage.resize({ width: 375, height: 667 }, { top: 20, bottom: 0, menu: { x: 281, y: 26, width: 87, height: 32 } });
  // The stage is shared with the later tests, so its size is restored even if this one fails.
  onTestFinished(() => stage.resize(DESIGN, { top: 0, bottom: 0, menu: null }));
  await finishes();
  const [rules, first] = [await sees('menu/rule'), race().fleetPerformers[0]!.rankCard.node];
  expect(underCovers(race().node)).toEqual([]);
  // `y` grows upwards, so the bar's button has to lie above the top edge of the first card.
  expect(rules.worldBox.y).toBeGreaterThan(first.worldBox.y + first.worldBox.height);
});

test('dragging stays within the track, and pins just the nearest unseen chest on each side', async () => {
  await finishes();
  const { camera, rewardComp: bar } = race();
  // Collects each combination of the three chests' states: 0 stands at its own place, 1 is pinned
  // ahead and -1 is pinned behind.
  const seen = new Set<string>();
  for (const way of [600, -600]) {
    for (let fling = 0; fling < 3; fling++) {
      await game.drags('star-fleet-race', way, 0);
      // Looks 24 times at steps of 0.05 seconds, so 1.2 seconds of the movement after the drag are
      // covered as well.
      for (let look = 0; look < 24; look++) {
        await pass(0.05);
        seen.add(bar.chests.map(({ arrowState }) => arrowState).join());
        for (const { node, arrowState, posX } of bar.chests) {
          const { x } = node.worldPosition;
          // 375 is half the width of the screen. The distance from the middle plus the scaled 57.5
          // must reach the edge, to within about 1.6.
          if (arrowState) expect(Math.abs(x - 375) + 57.5 * node.scale).toBeCloseTo(375, -0.5);
          else expect(node.x).toBe(posX);
        }
      }
    }
    expect(camera.track.x).toBeCloseTo(way > 0 ? 0 : -10375);
  }
  const possible = ['1,0,0', '0,1,0', '-1,1,0', '-1,0,1', '0,-1,1', '0,-1,0', '0,0,-1'];
  // Written the other way round on purpose: whatever was seen must be in the list, but not all of
  // the list has to be seen.
  expect(possible).toEqual(expect.arrayContaining([...seen]));
  expect([...seen]).toEqual(expect.arrayContaining(['1,0,0', '-1,1,0', '0,-1,1', '0,0,-1']));

  await taps('chest_3/pod');
  await pass(0.6);
  // The third chest stands at 9000 points, and a tap on it moves the track by that much.
  expect(camera.track.x).toBe(-9000);
  tap(race().fleetPerformers[0]!.rankCard.button.node);
  await pass(0.6);
  tap(ships()[0]!.crewItems[1]!.node);
  await sees(ships()[0]!.curBoatData.playerList[1]!.nickName);
});

test('without a room the race says so and closes, at its opening and at a refresh', async () => {
  // The server refuses the request for the room, so the race opens with no data.
  server.failures.set({ [PLANET]: { code: 10001 } });
  openDialog(StarFleetRankRaceUI);
  await until(() => toasts.length === 1);
  server.failures.set({});
  await finishes();
  server.failures.set({ [PLANET]: { code: 10001 } });
  StarFleetScoreUpdateEvent.emit(0);
  await answers();
  await pass(1);
  expect([toasts, isSeen('star-fleet-race'), hall().isDrawn]).toEqual([['活动数据无效', '活动数据无效'], false, true]);
});

test('a race whose tables never load says so and closes', async () => {
  // A promise that stays pending, unlike a failed load, which would give an empty map.
  const tables = vi.spyOn(league, 'getSegPointRewardMap').mockReturnValue(new Promise(() => {}));
  await opens();
  await pass(10.2);
  tables.mockRestore();
  expect([toasts, isSeen('star-fleet-race')]).toEqual([['无法获取段位配置'], false]);
});

test('a chest that is held at the edge can be claimed, also beside the next one and after a failure', async () => {
  await finishes();
  // 320 beyond the second chest at 6000, so the first one, at 3000, is held at the edge close to
  // it.
  race().camera.jumpTo(-6320);
  server.failures.set({ [PLANET]: { code: 10001 } });
  await taps('chest_1/claim');
  await pass(2.1);
  // After the failure the button must offer the claim again.
  expect(race().rewardComp.chests[0]!.claimBtn.label.text).toBe('领取');
  server.failures.set({});
  await taps('chest_1/claim');
  await sees('chest_1/taken');
  expect(league.getRoomInfo()!.claimedPointRewards).toEqual([1]);
});
