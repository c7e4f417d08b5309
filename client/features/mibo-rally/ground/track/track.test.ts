/*
 * Plays rallies on a rig that stands in for the server, and checks what the track widgets show,
 * play and refuse. A test lays items and lets others pull, feed or cheer through the rig, then
 * lets time pass and looks at the widgets. One game serves all tests, so each begins with
 * `enters`, which lays the tracks anew.
 */
import { expect, onTestFinished, test } from 'vitest';
import { clock } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { advance, phaseOf } from '#rules/rally/track';
import { rnd } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { playing } from '#testing';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { now } from '../../utils/records';
import { entersRally, rallyPlayer, rigOf, visits } from '../testing';
import type { BattleItemCampBase } from './battle-item-camp-base';
import { MiboRallyBattleItem } from './mibo-rally-battle-item';

const game = await playing(rallyPlayer);
const { uid, texts, toasts, machine } = game;
const rally = MiboRallyNewManager.instance;
const { rig, mates, rivals } = rigOf(game);
const [mate, rival] = [mates[0]!, rivals[0]!];
const TRACKS = [0, 1, 2, 3, 4];

/** Enters with fresh ingots on all grounds that these tests use. No worker is busy. */
async function enters(): Promise<MiboRallyBattleItem[]> {
  // The items are laid before entering, so the first view already has them. A point of 0 puts each
  // in the middle of its way.
  for (const owner of [uid, mate, rival]) for (const idx of TRACKS) rig.lay(owner, idx, 1, { currPoint: 0 });
  return (await entersRally(game)).field.currentTrackItemArray;
}

function watchFinishes(): string[] {
  const serialIds: string[] = [];
  // What `on` gives back is run when the test ends, so the listener doesn't outlive it.
  onTestFinished(MiboRallyBattleItem.trackFinishEvent.on(({ serialId }) => serialIds.push(serialId))!);
  return serialIds;
}

const squadsOf = (side: BattleItemCampBase) => side.playerItemList.filter(({ moveNode }) => moveNode.active);
/**
 * Defenders come first, then raiders; the expected lists below rely on that order.
 */
const movesOf = ({ battleItemCampD, battleItemCampA }: MiboRallyBattleItem) =>
  [battleItemCampD, battleItemCampA].flatMap(squadsOf).map(({ miboSpine }) => miboSpine.playingName);

test('more workers turn a pull, equal ones stop it, and the winners run to their ingot', async () => {
  const widget = (await enters())[0]!;
  const finishes = watchFinishes();
  const { node: clockNode } = widget.clock;
  rig.pull(mate, uid, 0, 2);
  await pass(1);
  expect([movesOf(widget), texts(clockNode)]).toEqual([['Walk2'], [expect.stringMatching(/^0[45]:/)]]);

  rig.pull(rival, uid, 0, 2);
  await pass(1);
  // Measured once both sides have two workers. The same height a second later proves that the item
  // rests.
  const { y } = widget.moveNode;
  await pass(1);
  expect([movesOf(widget), texts(clockNode), widget.moveNode.y]).toEqual([['Stop2', 'Stop1'], ['僵持不动'], y]);
  expect(widget.lights.node.active).toBe(false);

  rig.feed(rival, uid, 3);
  await pass(2);
  expect(movesOf(widget)).toEqual(['Stop2', 'Mushroom1']);
  // Mushrooms give the raiders the greater power. It counts as negative, so the item sinks towards
  // their goal.
  expect(widget.moveNode.y).toBeLessThan(y);

  rig.lay(uid, 0, 1, { currPoint: 5990 });
  const { serialId } = rig.track(uid, 0);
  rig.pull(mate, uid, 0, 1);
  await until(() => expect(movesOf(widget)).toEqual(['Run1']));
  await pass(1);
  // The finish is reported when its 0.8 seconds are over, and the track is emptied in the same
  // step. One second is enough for both.
  expect([finishes, widget.itemAniComp.node.active, movesOf(widget)]).toEqual([[serialId], false, []]);
});

test('ten workers arrive in five drops, and a count that changes meanwhile is not overwritten', async () => {
  const widget = (await enters())[0]!;
  rig.pull(mate, uid, 0, 1);
  await pass(1);
  // A set keeps each text once, in the order of its first showing. The loop reads before it lets a
  // frame pass, so 'x1' is caught too.
  const counts = new Set<string>();
  rig.pull(rival, uid, 0, 10);
  await answers();
  const { amountLabel } = widget.battleItemCampA.playerItemList[0]!;
  for (let frame = 0; frame < 50; frame++) {
    counts.add(amountLabel.text);
    await pass(1 / 60);
  }
  // Nine workers join the first one in five drops. Even steps of 9/5 give 2.8, 4.6, 6.4, 8.2 and
  // 10, which round to these counts.
  expect([...counts]).toEqual(['x1', 'x3', 'x5', 'x6', 'x8', 'x10']);

  rig.pull(mate, uid, 0, 9);
  await pass(0.25);
  // Comes while the nine are still dropping in. Drops left over from them must not write their
  // count over the new one.
  rig.pull(mate, uid, 0, 2);
  await pass(1);
  expect(widget.battleItemCampD.playerItemList[0]!.amountLabel.text).toBe('x2');
});

// The player defends in the first two cases and raids in the third, so the same sounds must follow
// from opposite signs of the power.
test.each([
  ['at home', uid, rival],
  ["on a guild mate's ground", mate, rival],
  ['on a raid', rival, rival],
])("a change of the lead sounds good or bad for the player's side %s", async (_, owner, foe) => {
  await enters();
  if (owner !== uid) await visits(game, owner);
  const heard = () => [...machine.speaker.voices].flatMap(({ address }) => /good-to-(\w+)/.exec(address)?.[1] ?? []);
  // This first pull is silent here: a track that leaves idle skips `tellLeadChange`, and the
  // update after the intro compares the state with itself.
  rig.pull(uid, owner, 0, 2);
  await pass(1);
  rig.pull(foe, owner, 0, 3);
  await pass(0.1);
  expect(heard()).toEqual(['other']);
  await pass(3);
  // A pull sets the number of workers and doesn't add to it, so the player now leads by 4 to 3.
  rig.pull(uid, owner, 0, 4);
  await pass(0.1);
  expect(heard().at(-1)).toBe('self');
});

test.each([
  ['an ingot', 1, 5900],
  ['a bowl', 6, 355_000],
])('supporters and mushrooms stay on the ground when %s nears a goal', async (_, item, way) => {
  const widget = (await enters())[2]!;
  const ground = widget.node.parent!;
  for (const currPoint of [-way, way]) {
    rig.lay(uid, 2, item, { currPoint });
    // Both sides get the same workers and mushrooms, which holds the item close to the goal. Each
    // side has a supporter of its own.
    for (const [place, each] of [mate, rival].entries()) {
      rig.pull(each, uid, 2, 5);
      rig.feed(each, uid, 1);
      rig.cheer(rivals[1 + place]!, each, uid, 2);
    }
    await pass(2);
    const parts = [widget.battleItemCampA, widget.battleItemCampD]
      .flatMap(squadsOf)
      .flatMap((squad) => [squad.friendCardNode.friendHeadBgNode, squad.mushroomsNumberNode]);
    // Gives the lower and upper edge of each part in the ground's coordinates, so a card that has
    // shrunk or folded counts with its real size.
    const edges = parts.flatMap((part) =>
      [-0.5, 0.5].map((half) => ground.toLocal(part.toWorld({ x: 0, y: half * part.height })).y),
    );
    // Two squads with a card and a mushroom count each make four parts. If one were hidden, its
    // edges would prove nothing.
    expect(parts.map(({ isDrawn }) => isDrawn)).toEqual([true, true, true, true]);
    expect(edges.filter((y) => y < -15 || y > ground.height + 15)).toEqual([]);
  }
});

test("a full side, and a guild's third raid on one ground, are refused", async () => {
  const widgets = await enters();
  rig.pull(mate, uid, 0, 1);
  await pass(1);
  widgets[0]!.onTouchItemBtn();
  for (const idx of [0, 1]) rig.pull(mate, rival, idx, 1);
  await visits(game, rival);
  // Nobody pulls on track 4 itself. The refusal comes from the guild's two raids on tracks 0 and
  // 1.
  widgets[4]!.onTouchItemBtn();
  expect(toasts).toEqual(['该物品正在被其他玩家拉取！', '在别人家同一星球最多可同时拉取两个物品！']);
});

test.each([60, 15])('whatever happens at %i frames a second, the tracks end as the server has them', async (rate) => {
  const widgets = await enters();
  const finishes = watchFinishes();
  // The seed is fixed for each rate, so a failing run can be repeated exactly.
  const dice = new XorShift([rate, 2654435761, 40503, 1597334677]);
  const any = <T>(list: readonly T[]): T => list[rnd(dice, 0, list.length - 1)]!;
  const shown = () => [uid, rival].find((each) => rig.fidOf(each) === rally.currentDomains?.owner?.fid)!;
  const frames = async (seconds: number) => {
    // A part of a frame counts as a whole one: 0.05 seconds at 15 frames a second is 0.75, which
    // gives one step.
    for (let frame = 0; frame < seconds * rate; frame++) {
      clock.step(1 / rate);
      await answers();
    }
  };
  const pull = () => rig.pull(any([mate, rivals.at(-1)!]), shown(), any(TRACKS), any([0, 1, 5]));
  const deeds = [
    pull,
    pull,
    () => {
      const idx = any(TRACKS);
      // A track that has an item is left alone. On an empty one, the new ingot lies so near a goal
      // that one worker soon finishes it.
      if (rig.track(shown(), idx).awardId) return;
      rig.lay(shown(), idx, 1, { currPoint: any([-5995, 5995]) });
      rig.pull(any([mate, rivals.at(-1)!]), shown(), idx, 1);
    },
    () => rig.lay(shown(), any(TRACKS), 0),
    () => {
      const { pulls, people } = rig.rally;
      pulls.world.refresh(rig.fidOf(shown()), pulls.now, 0, 0);
      pulls.refresh(people.of(shown()));
    },
    () => rally.reqDomainsInfo(rig.fidOf(any([uid, rival])), rally.roomId),
  ];

  for (let round = 0; round < 10; round++) {
    for (let deed = 0; deed < 12; deed++) {
      any(deeds)();
      await answers();
      await frames(any([0, 0.05, 0.2, 0.4]));
    }
    // Lets all animations run out, since the widgets need to agree with the server only once they
    // are at rest.
    await frames(4);
    for (const [idx, widget] of widgets.entries()) {
      // `advance` changes the track it is given, so it works on a copy and the rig's own stays as
      // it is. The points may differ by less than 5, which is what a precision of -1 means.
      const truth = structuredClone(rig.track(shown(), idx));
      const { currentTrackData: own, itemAniComp: item, battleItemCampD, battleItemCampA } = widget;
      advance(truth, now());
      expect({
        serialId: own.serialId,
        isSeen: item.node.active && item.node.scale === 1,
        hasClock: widget.clock.node.active && widget.clock.node.opacity === 255,
        counts: [battleItemCampD, battleItemCampA].flatMap(squadsOf).map(({ amountLabel }) => amountLabel.text),
        point: own.currPoint,
      }).toEqual({
        serialId: truth.serialId,
        isSeen: truth.awardId > 0,
        hasClock: phaseOf(truth, now()) === 'battle',
        counts: [...truth.defendCamps, ...truth.attackCamps].map(({ animals }) => `x${animals.length}`),
        point: expect.closeTo(truth.currPoint, -1),
      });
    }
  }
  // Without a few finishes, the check for repeated ones below would pass for nothing.
  expect(finishes.length).toBeGreaterThan(2);
  expect(finishes).toEqual([...new Set(finishes)]);
});
