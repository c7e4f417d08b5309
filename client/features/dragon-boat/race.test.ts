/*
 * Plays the race in a running game and checks its course, its end and what it leaves behind. The
 * tests share one game and also the record of the last race seen, which decides where the boats
 * start. A test that needs the whole race therefore removes the record first, or hands in a room
 * of its own. Most checks compare the numbers on the boats' cards with the sums of their players'
 * scores.
 */
import { expect, test } from 'vitest';
import { getItem, removeItem, setItem } from '#core/save/items';
import { clock, Label, Node, ScrollView, Skeleton, stage, touches } from '#engine';
import { answers, pass, tap } from '#engine/testing';
import { EActEventState, EActPriority, EActSceneType, EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { totalOf } from '#live/guild-race/score-split';
import { GetDragonBoatRoomInfoAck as RoomAck } from '#messages/dragon-boat-race';
import { bytesOf } from '#schema/message';
import { SECOND } from '#schema/times';
import { leftBehind, playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { scores } from '../../../server/features/dragon-boat/testing';
import { Dice } from '../../../server/frame/dice';
import { DragonBoatRaceUI, DragonBoatRankPop } from './dialogs';
import { raceWays, racing } from './testing';

/**
 * Three full crews of 20, with the player in the second boat.
 */
const game = await playing(racing(20, 20, 20));
const { server, uid, machine, taps, sees, isSeen, toasts, open } = game;
const { scene, opens, reaches, skips } = raceWays(game);
const RECORD = 'dragon-boat-race-data';
const ROOM = '/mibo/v1/game/dragon_boat/info';

/**
 * What the player reads on the cards, as against totals, which is worked out from the race's data.
 */
const cards = () => scene().boats.map(({ rankCard }) => Number(rankCard.scoreLabel.text));
const totals = () => scene().curBoatsData.map(({ playerList }) => totalOf(playerList));
const hall = () => stage.root.find('game/main-layer/main-layer')!;
const heard = () => [...machine.speaker.voices].map(({ address }) => address).join();
const closes = () => PopManagerNew.instance.close(DragonBoatRaceUI);

/**
 * Waits a little over a second after the tap, so that the race is gone before the next step.
 */
async function leaves(): Promise<void> {
  await taps('controls/back');
  await pass(1.1);
}

test('the player sees first the whole race, then one turn for the gain, and then boats that stand still', async () => {
  await opens();
  await reaches('match');
  // On the first visit the cards start from zero, and the hall behind the race is not drawn.
  expect([hall().isDrawn, cards(), heard()]).toEqual([false, [0, 0, 0], expect.stringContaining('bgmHalloween')]);
  const skins = scene().boats.flatMap((boat) => boat.getPlayerArr().map(({ spine }) => spine.node.get(Skeleton)!.skin));
  // Three crews of 20 make 60 rowers, and no two may look alike.
  expect(new Set(skins).size).toBe(60);
  // A fresh node's number serves as a mark. If the race made a node between here and the finish,
  // that node would have a higher number and fail the walk below.
  const newest = new Node().display.uid;
  await reaches('finish');
  scene().node.walk((node) => expect(node.display.uid).toBeLessThan(newest));
  const before = totals();
  expect(cards()).toEqual(before);
  await leaves();

  scores(server, uid, 80);
  await opens();
  await reaches('match');
  // The second visit starts from the totals seen last time, not from zero and not yet from the new
  // score.
  expect(cards()).toEqual(before);
  tap(scene().node);
  await pass(1);
  expect(isSeen('跳过')).toBe(false);
  await pass(3.3);
  // The gain is over 4.3 seconds after the match began. Only the player's boat, at index 1, has
  // changed, and by 1400, the points that the rules name for 75%.
  expect([scene().getMatchState(), cards()]).toEqual(['finish', before.with(1, before[1]! + 1400)]);
  await leaves();

  await opens();
  // With nothing gained since the last visit, the race is at its finish within 0.6 seconds.
  await pass(0.6);
  expect([scene().getMatchState(), cards()]).toEqual(['finish', totals()]);
});

test('after a skip the course can be dragged within its bounds, and cards, rowers and coaches answer taps', async () => {
  // Without a record the whole race is run, so there is something to skip.
  removeItem(RECORD);
  await opens();
  await skips();
  await pass(2);
  const { camera, ownBoat, boats, endLineNode } = scene();
  expect(cards()).toEqual(totals());
  // Five drags of 360 are meant to go past the end of the course; the camera must stop with the
  // finish line at its bound.
  for (let fling = 0; fling < 5; fling++) {
    await game.drags(scene().node, -360, 0);
    await pass(1.1);
  }
  expect(camera.track.x).toBeCloseTo(-endLineNode.x);
  expect(boats.map(({ rankCard }) => rankCard.arrowNode.active)).toEqual([true, true, true]);

  await taps(boats[0]!.rankCard.node);
  await pass(0.6);
  // A tap on a card brings its boat into view: camera and boat positions add up to the same offset
  // wherever the boat stands.
  expect(camera.track.x + boats[0]!.node.x).toBeCloseTo(-57.5);
  const { x, y, width } = boats[0]!.touchZone.worldBox;
  // A point 60 in from the corner of the touch zone. It is pressed directly, as no node of its own
  // is there to tap, and must open the list of that boat's crew.
  const horses = { x: x + width - 60, y: y + 60 };
  touches.press(1, horses);
  touches.lift(1, horses);
  await sees('dialog-dragon-boat-rank/board');
  await sees(scene().curBoatsData[0]!.playerList[0]!.nickName);
  await taps('board/close');

  await taps(ownBoat.rankCard.node);
  await pass(0.6);
  const rower = ownBoat.getPlayerArr()[0]!;
  await taps(rower.node);
  await sees(rower.getPlayerInfo().nickName);
});

test('the list of a long crew opens with the whole row of the player in sight', async () => {
  await open(DragonBoatRankPop);
  const list = game.shown(ScrollView).node;
  // The row is found through the label with the player's name, whose parent it is.
  const own = list.getAllBelow(Label).find(({ text }) => text === server.cards.of(uid)!.name)!.node.parent!;
  const [row, view] = [own.worldBox, list.worldBox];
  // Both edges are compared, so a row that is cut off at the top or the bottom fails.
  expect([row.y >= view.y, row.y + row.height <= view.y + view.height]).toEqual([true, true]);
});

/** A room of one to three boats, and the same a little later. */
function randomRooms(dice: Dice): RoomAck[] {
  // Steps of 3 plus the boat's index keep the ids apart within a room: a throw of 4 gives 912, 913
  // and 914. The player has the first seat of the first boat, which is kept in both rooms.
  const teams = Array.from({ length: dice.between(1, 3) }, (_, boat) => ({
    TeamId: 900 + dice.between(0, 9) * 3 + boat,
    Users: Array.from({ length: dice.between(1, 20) }, (_, seat) => ({
      UserId: boat + seat === 0 ? uid : `r${boat}-${seat}`,
      Score: dice.pick([0, 1, 600, 1600, 3001]),
    })),
  }));
  // Scores only stay or grow between the two rooms, as they do in a real day, by nothing, a little
  // or a lot.
  const later = teams.map((team) => ({
    ...team,
    Users: team.Users.map((user) => ({ ...user, Score: user.Score + dice.pick([0, 7, 2200]) })),
  }));
  // A boat may come after the first look.
  return [teams.slice(0, dice.between(1, 3)), later].map((each) => new RoomAck({ teams: each }));
}

test.each([5, 33, 90, 200])(
  'at frames of %i ms every race ends in the right order, and all its points have arrived',
  async (ms) => {
    // Removed once for the pair of rooms: the first is met without a record, the second with the
    // one that the first has left.
    removeItem(RECORD);
    for (const roomInfo of randomRooms(new Dice('rooms', ms))) {
      await open(DragonBoatRaceUI, { roomInfo });
      await reaches('match');
      const { boats } = scene();
      const from = boats.map((boat) => boat.node.x);
      // Steps the clock through at least 12.5 seconds whatever the frame length: 2500 frames at 5
      // ms, or 63 at 200 ms, which makes 12.6 seconds.
      for (let frame = 0; frame < (12.5 * SECOND) / ms; frame++) clock.step(ms / SECOND);
      await answers();
      expect([scene().getMatchState(), cards()]).toEqual(['finish', totals()]);
      for (const [lane, boat] of boats.entries())
        expect(boat.node.x).toBeCloseTo(from[lane]! + boat.getSumMoveDistance(), 1);
      // Sorts the boats from the leader back and compares scores, not boats, so crews with equal
      // points may finish in either order.
      const byPlace = boats.toSorted((one, other) => other.node.x - one.node.x).map((boat) => boat.getRealScore());
      expect(byPlace).toEqual(totals().sort((one, other) => other - one));
      closes();
    }
  },
);

// Each case damages the record in its own way: broken JSON, an unknown member, an unknown boat.
// The replacements change the first match only, so one wrong id must be enough to drop the whole
// record.
test.each([
  ['cannot be read', () => '{"boats'],
  ['knows a member who has left', (kept: string) => kept.replace(/"userID":"\d+"/, '"userID":"gone"')],
  ['is of other boats', (kept: string) => kept.replace(/"id":\d+/, '"id":777')],
])('with a record that %s the player sees the whole race', async (_, spoil) => {
  await opens();
  // This visit writes the record that the next line spoils.
  await leaves();
  setItem(RECORD, spoil(getItem<string>(RECORD)!));
  await opens();
  await reaches('ready');
  expect(cards()).toEqual([0, 0, 0]);
});

test('closed at any step, the race gives hall and music back and leaves nothing', async () => {
  let visit = 0;
  const left = await leftBehind(game, async () => {
    removeItem(RECORD);
    openDialog(DragonBoatRaceUI);
    // Each visit closes the race at another moment, from the same frame up to 11 seconds in;
    // visits beyond the list use 0.7. The wait of 0 is kept, since ?? replaces only a missing
    // entry.
    await pass([1, 0, 1 / 60, 0.3, 5, 11][visit++] ?? 0.7);
    closes();
    await pass(0.2);
    expect([hall().isDrawn, hall().opacity, heard().includes('dragon-boat')]).toEqual([true, 255, false]);
  });
  expect([left, heard()]).toEqual([{}, expect.stringContaining('main_music')]);
});

/** A settled room of two boats, in which the player has this score and the rival none. */
const settledRoom = (Score: number) =>
  new RoomAck({
    isSettlement: true,
    rewardZongZiCount: Score && 5,
    teams: [
      { TeamId: 1, AwardNum: 5, Users: [{ UserId: uid, Score }] },
      { TeamId: 2, AwardNum: 3, Users: [{ UserId: 'rival' }] },
    ],
  });

test('in a settled room without points all boats stand at the line, before their prizes', async () => {
  // A score of 0 makes the player's reward 0 as well, so no reward flies, while the boats' prizes
  // are still shown.
  await open(DragonBoatRaceUI, { roomInfo: settledRoom(0) });
  await sees('like');
  expect([scene().boats.map(({ node }) => node.x), isSeen('x3'), isSeen('reward-fly/reward')]).toEqual([
    [0, 0],
    true,
    false,
  ]);
});

test.each([0.3, 1.2, 2.8])('when the race is closed %f s into a settlement, nothing of it goes on', async (seconds) => {
  await open(DragonBoatRaceUI, { roomInfo: settledRoom(600) });
  await skips();
  // The moments fall at different stages after the skip. The 5 seconds after closing give any late
  // step time to show itself as a dialog, a hidden hall or a sound.
  await pass(seconds);
  closes();
  await pass(5);
  expect([PopManagerNew.instance.hasAnyPop(), hall().isDrawn, heard().includes('dragon-boat')]).toEqual([
    false,
    true,
    false,
  ]);
});

test('a turn for the welcome or the settlement shows its dialog, and ends with it', async () => {
  const act = ActMaster.instance.getAct(EActType.DragonBoatRace)!;
  const event = {
    actType: act.actType,
    sceneType: EActSceneType.MainScene,
    eventName: '',
    priority: EActPriority.DragonBoatRaceWelcome,
    state: EActEventState.None,
  };
  // Not awaited, because the turn ends only with its dialog, which the next lines have to work
  // first.
  void act.takeFocus(event);
  await taps('立即参与');
  await sees('dragon-boat-race');
  expect(event.state).toBe(EActEventState.Focused);
  // Closes the race that the invitation has opened, so that the settlement opens one of its own.
  closes();
  Object.assign(event, { priority: EActPriority.DragonBoatRaceSettle });
  void act.takeFocus(event);
  await pass(1);
  // The turn for the settlement stays unfinished for as long as the race is open.
  expect(event.state).toBe(EActEventState.Focusing);
  await leaves();
  expect(event.state).toBe(EActEventState.Focused);
});

test('without an answer the last known room is shown; a player who has lost their seat is told so', async () => {
  // A refused request leaves the client with the room it knows, so the race still opens.
  server.failures.set({ [ROOM]: { code: 10001 } });
  await opens();
  await leaves();
  // This is a proper answer that says there is no room, unlike the refusal above. Its bytes are
  // packed into a string, one character each, to serve as the body of the reply.
  const noRoom = String.fromCharCode(...bytesOf(new RoomAck({ code: RoomAck.AckCode.NoRoom })));
  server.failures.set({ [ROOM]: { body: noRoom } });
  await taps('top-right/骏马飞驰');
  await sees('星球船位已满');
  expect([isSeen('dragon-boat-race'), toasts]).toEqual([false, []]);
});
