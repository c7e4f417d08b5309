/*
 * Runs the race's dialogs in one game that the tests share, so the state that one test leaves
 * behind is what the next one finds. The set-up finishes the old season, wins a game and moves the
 * clock a day on, and the board fetched then feeds the shows below. The skip tests compare
 * pictures: a show left alone gives the final one, and the same show cut short has to give it too.
 * Other tests tap through the dialogs and check sounds, callbacks and what stays open.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { Node, Skeleton, stage } from '#engine';
import { answers, pass, touches } from '#engine/testing';
import { ItemType } from '#schema/items';
import { DAY } from '#schema/times';
import { playing } from '#testing';
import { openDialog, PopManagerNew, UiDialog } from '#ui/dialog';
import { itemOfKind } from '#ui/item/item-views';
import { Costume } from '../costume/costume.api';
import { EventStartGame } from '../hall/hall.api';
import { RaceInfoType } from './dialogs';
import { RaceDataManager } from './race-data-manager';
import { CarrotLadder } from './season/carrot-ladder';
import { RaceItem } from './season/race-item';
import { confirmsAll, reaches, seesBoard } from './testing';

const game = await playing({ activities: ['race'], with: ['race-season-over'], hall: false });
const { open, shown, taps, sees, isSeen, server } = game;
const races = RaceDataManager.instance;
/**
 * Still calls the real method, and collects sounds over all tests, so a test clears it before it
 * counts.
 */
const sounds = vi.spyOn(Audio, 'playAudioMusic');
const { settlementData: ended } = races;
await races.onRaceRankEndPopFinish();
reaches(game, 100);
server.clock.advance(DAY);
const final = (await races.fetchBoard())!;

/** The dialog's parts with their places. Left out are scraps of paper and turning rays, which never stand still. */
function picture(): string[] {
  const describe = (node: Node): string[] => {
    // A part that has faded to opacity 0 counts like an inactive one, and its children go with it.
    if (!node.active || node.opacity === 0 || node.name === 'light') return [];
    const { name, x, y, scale, opacity, width } = node;
    // The pose of a star or trophy doesn't show in its node's numbers, so the attachment's name
    // stands for it.
    const figure = name === 'star' || name === 'trophy' ? node.get(Skeleton) : null;
    const part = figure?.attachment(name === 'star' ? 'star' : 'cup')?.name;
    // The scale is taken in hundredths, since rounding alone would make 1.33 and 1 equal.
    const numbers = [x, y, 100 * scale, opacity, width].map((number) => Math.round(number) + 0);
    return [[name, ...numbers, part].join(), ...node.children.flatMap(describe)];
  };
  const { node } = shown(UiDialog);
  return [...game.texts(node), ...describe(node)];
}

async function tapsAnywhere(): Promise<void> {
  touches.press(1, { x: 4, y: 667 });
  touches.lift(1, { x: 4, y: 667 });
  await answers();
  // Passes only two frames of 1/60 s after the tap, so a show that merely ran on could hardly
  // reach its end in that time.
  await pass(2 / 60);
}

const shows = {
  'today’s board': () => {
    const hisList = final.list.map((entry) => ({ ...entry, percent: entry.percent >> 1, rank: 11 - entry.rank }));
    return open(ResConfig.raceRankPop, { list: final.list.slice(0, 8), hisList, type: RaceInfoType.Today });
  },
  'a final board': () => {
    const list = final.list.map((entry) => ({ ...entry, uid: `other ${entry.uid}` }));
    return open(ResConfig.raceRankPop, { list, type: RaceInfoType.Yesterday });
  },
  'a rise to silver': () => open(ResConfig.raceUpgradePop2, { lastId: 3, curId: 5 }),
  'a rise to the top': () => open(ResConfig.raceUpgradePop2, { lastId: 44, curId: 47 }),
  'a season’s end': () => open(ResConfig.raceRankEndPop),
};

test.each(Object.entries(shows))(
  'a skip at any moment of %s shows its final picture, without a sound',
  async (_, begin) => {
    await begin();
    // Long enough without a tap: the longer rise, from 44 to 47, needs three steps of about 2.27 s
    // and 0.2 s for the button, some 7 s.
    await pass(11);
    const end = picture();
    for (const seconds of [0, 0.3, 1.1, 2.2, 3.4, 4.3]) {
      PopManagerNew.instance.closeAll();
      await begin();
      await pass(seconds);
      // Sounds from before the tap are allowed; only those after it count.
      sounds.mockClear();
      await tapsAnywhere();
      expect(picture()).toEqual(end);
      // Looks again later, since a tween or wait that outlived the skip would still change the
      // picture or make a sound.
      await pass(1.5);
      expect([picture(), sounds.mock.calls]).toEqual([end, []]);
    }
  },
);

test.each([0.2, 0.9, 2.4, 3.4])(
  'carrots that are skipped after %f s are counted, and no dialog follows',
  async (seconds) => {
    await open(ResConfig.raceStartPop2, { settlement: true, count: 10 });
    await pass(seconds);
    await taps('shed/close');
    sounds.mockClear();
    await tapsAnywhere();
    await pass(3);
    const { totalLabel, bar } = shown(CarrotLadder);
    expect([totalLabel.text, bar.width, isSeen('shed/carrot'), sounds.mock.calls]).toEqual(['10', 204, false, []]);
    expect([ended!.curLevel, isSeen('钻石冰晶')]).toEqual([16, true]);
    await taps('shed/close');
    await pass(1);
    expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  },
);

test('a rise has its sounds; a second tap closes it, and a rise by no step closes by itself', async () => {
  sounds.mockClear();
  const callBack = vi.fn();
  await open(ResConfig.raceUpgradePop2, { lastId: 44, curId: 46, callBack });
  await sees('确定');
  // Step 45 plays `Ani9` and step 46 `Ani10`. `Open2` comes from `textAnim`, so only from a step
  // in the top division.
  expect(sounds.mock.calls.flat()).toEqual(['Star', 'Rise', 'Open2'].map((name) => `audio/sound/${name}.mp3`));
  await tapsAnywhere();
  await tapsAnywhere();
  await open(ResConfig.raceUpgradePop2, { lastId: 5, curId: 5, callBack });
  expect([PopManagerNew.instance.hasAnyPop(), callBack.mock.calls.length]).toEqual([false, 2]);
});

test('the board leads into a game only from the season, and only players who haven’t passed yet', async () => {
  const starts = vi.fn();
  onTestFinished(EventStartGame.on(starts)!);
  await seesBoard(game, 30);
  await game.does('stadium/room', '确定');
  expect(await races.showRaceInfo(true)).toBe(false);
  // A fresh board isn't asked for again.
  server.failures.set({ '/mibo/v1/game/race/rank_list': { code: 10001 } });
  await open(ResConfig.raceStartPop2);
  await game.does('当前赛况', 'stadium/room');
  // Checked after both boards, so that the one call below can come only from the last tap.
  expect(starts).not.toHaveBeenCalled();
  await taps('继续挑战');
  expect(starts.mock.calls).toEqual([[GAMETYPE.GAMEDAILY]]);
});

test('a player who asks for the board twice on a slow line sees it once', async () => {
  const board = await races.fetchBoard();
  // Makes the held board out of date, so that the taps ask for a new one.
  races.setRaceInfo({ ...races.getRaceInfo(), expire: 0 });
  let answer = (): void => {};
  // The executor runs at once, so `answer` is the real one before anything calls it. Both taps get
  // this one pending promise.
  const coming = new Promise<typeof board>((resolve) => {
    answer = () => resolve(board);
  });
  const asked = vi.spyOn(races, 'fetchBoard').mockReturnValue(coming);
  onTestFinished(() => asked.mockRestore());
  await open(ResConfig.raceStartPop2);
  await taps('当前赛况');
  await pass(1.1);
  await taps('当前赛况');
  answer();
  await sees('stadium/room');
  PopManagerNew.instance.close(ResConfig.raceRankPop);
  await pass(2);
  expect(isSeen('stadium/room')).toBe(false);
});

test("today's board also opens from the season's dialog that has shown yesterday's carrots and no rise", async () => {
  const info = races.getCurrentRankInfo()!;
  vi.spyOn(races, 'getCurrentRankInfo').mockReturnValue({ ...info, last_rank: info.current_rank });
  openDialog(ResConfig.raceStartPop2, { settlement: true, count: 1 }, { inTurn: true });
  await sees('当前赛况');
  await pass(4);
  await taps('当前赛况');
  await confirmsAll(game);
  await sees('stadium/room');
});

// The first rows take the picture from the drop, where 6002 wins over 5001 but 0 doesn't; a prop
// shows its own id, 2011.
test.each([
  [0, [80003], 'item/image/80004'],
  [0, [5001, 0], 'item/image/5001'],
  [0, [5001, 6002], 'item/image/6002'],
  [ItemType.prop, [80003], 'item/image/2011'],
])('a stage of type %i with the drop %j shows %s', (type, dropid, path) => {
  const item = itemOfKind(RaceItem, stage.root.addChild(new Node()), 64);
  const shows = vi.spyOn(item, 'setIconByPath').mockReturnValue();
  item.init({ id: 2011, type, dropid });
  expect(shows).toHaveBeenLastCalledWith(path);
});

test('the last stage shows its costume on a mibo', async () => {
  await open(ResConfig.raceStartPop2);
  const { spine } = shown(CarrotLadder).node.getAllBelow(RaceItem).at(-1)!;
  expect([spine.node.active, spine.skinName]).toEqual([true, use(Costume)!.getSkinName(2690)]);
});
