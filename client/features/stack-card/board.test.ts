/*
 * Plays whole pools through the real screen and compares what is seen with what the rules have
 * recorded. The first test hurries through taps, props and a revival at two frame rates, and looks
 * at the rings whenever they have come to rest. The others follow the refusals, the limits on
 * rainbow rings, a loss with its paid retry, and an undo. All share one game and its coins, while
 * the mocked random numbers are restored after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { assets } from '#engine';
import { answers, pass, run, tap } from '#engine/testing';
import { decentChoice } from '#rules/stack-card/decent-player';
import { XorShift } from '#rules/xor-shift';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { coins } from '../../../server/services/gifts';
import type { StackCardMgr } from './flow/stack-card-mgr';
import { animalSkin } from './ring/figures';
import { StackCardItem } from './ring/stack-card-item';
import { StackCardClickEvent } from './stack-card-config';
import { StackCardDataMgr } from './stack-card-data-mgr';
import { mayPlay, scoops, startsPool } from './testing';

const game = await playing({ give: [coins(5000)] });
const { server, uid, taps, sees, isSeen, toasts } = game;
afterEach(() => void vi.restoreAllMocks());

function fixDraws(): void {
  const dice = new XorShift();
  vi.spyOn(Math, 'random').mockImplementation(() => dice.random());
}

/** Describes what is visible of a ring at rest. */
function lookOf({ obstacle, cartonSpine: ring, cardSpine: animal, catBallImg, animBox, node }: StackCardItem): string {
  const shown = [obstacle, ring, animal, catBallImg].filter((part) => part.node.active).map((part) => part.node.name);
  // A ring that is still being scaled is told apart here. No recorded look reads like this, so a
  // ring caught halfway fails the comparison.
  if ([animBox, ring.node].some(({ scale }) => scale !== 1) || node.scale < 0.8) return 'shrunk';
  if (shown.join() === 'obstacle')
    return `closed ${[1, 2, 3, 4].find((colour) => assets.picture(`stack-card/box${colour}`) === obstacle.picture) ?? 0}`;
  // Any idle animation counts as the same look and reads "true". Another animation gives its name,
  // which then shows up in the failed comparison.
  const isIdle = animal.playingName.startsWith('Ani/Idle');
  return `${shown} ${ring.spine.skin} ${animal.node.opacity ? animal.spine.skin : 'Ani0'} ${isIdle || animal.playingName}`;
}

/** Expects all rings in the pool, and only the top one on the spoon, to be visible and to look as recorded. */
function expectAsRecorded({ gameMgr, mapMgr }: StackCardMgr): void {
  const top = gameMgr.getCardCollection()!;
  // Of the rings on the spoon only the top one is listed. A lower one that is still running would
  // make the seen list longer than the recorded one, and so be noticed.
  const recorded = [...gameMgr.getAllCardList(), top].map((ring) => {
    const skin = animalSkin(StackCardDataMgr.instance.getRandomAnimalList(ring.cardType));
    const isOpen = ring === top || gameMgr.checkIdIsShow(ring.cardId);
    return `${ring.cardId}: ${isOpen ? `ring,animal Ring${ring.colorType} ${skin} true` : `closed ${ring.colorType}`}`;
  });
  const seen = mapMgr.node.getAllBelow(StackCardItem).filter(({ isRunning }) => isRunning);
  // Both lists are sorted, because the order of the nodes need not be that of the records.
  expect(seen.map((view) => `${view.cardId}: ${lookOf(view)}`).sort()).toEqual(recorded.sort());
  // A ring joins this box only when it lands, so this also proves that the top ring is no longer
  // flying.
  expect(mapMgr.stackCardCollection.current?.node.parent).toBe(mapMgr.stackCardCollection.cardBox);
}

test.each([60, 15])(
  'at %i frames a second each ring looks as recorded after quick taps, props and a new level',
  async (rate) => {
    // Goes frame by frame, so that answers can arrive between any two frames.
    const frames = async (count: number): Promise<void> => {
      for (let frame = 0; frame < count; frame++) {
        run(1 / rate, rate);
        await answers();
      }
    };
    const flow = await startsPool(game, { isNew: true });
    const { gameMgr, mapMgr } = flow;
    const hurries = async (count: number): Promise<void> => {
      for (let taken = 0; taken < count && flow.isPlaying; taken++) {
        const ring = decentChoice(gameMgr, Math.random);
        // If no ring is chosen, a rainbow ring is dealt instead, which keeps the game going.
        tap(ring ? mapMgr.getView(ring.cardId)!.clickNode : mapMgr.stackCardProp.deal.btn.node);
        // The waits are 1, 5, 9 and 13 frames at 60 a second, and 1, 2, 3 and 4 at 15. The
        // shortest is less than a flight's 0.1 seconds, so the next tap comes while a ring is
        // still in the air.
        await frames(1 + (taken % 4) * (rate / 15));
      }
    };
    const comesToRest = async (seconds = 2.5): Promise<void> => {
      await frames(seconds * rate);
      expect(flow.isPlaying).toBe(true);
      expectAsRecorded(flow);
    };
    // Math.random is looked up anew at each choice, so the choices below use the mocked numbers
    // too.
    fixDraws();
    await hurries(16);
    await comesToRest(3);
    expect(game.texts().join()).toContain('相同都可以捞取');
    await hurries(16);
    await frames(3 * rate);
    await sees('通关后即可上岸');
    await comesToRest(4);
    await hurries(14);
    await taps('deal/use');
    await hurries(3);
    await comesToRest();

    await taps('shuffle/add');
    await taps('获得');
    await sees('获得新道具');
    await hurries(2);
    await taps('shuffle/use');
    await comesToRest(6);

    await hurries(2);
    flow.GMFail();
    await frames(3 * rate);
    await taps('复活');
    await comesToRest(4);
    // After the revival the recorded set of open rings must again equal the one worked out from
    // the pool.
    expect(gameMgr.getShowCardsCollection()).toEqual(gameMgr.getTopCardList());
  },
);

test('covered and unlike rings stay, rainbow rings can be refilled once, and a loss shows the progress', async () => {
  fixDraws();
  const flow = await startsPool(game);
  const { gameMgr } = flow;
  const unlike = () => gameMgr.getTopCardList().find((ring) => !gameMgr.judgmentCanTake(ring));
  const dealsThree = async (): Promise<void> => {
    for (let dealt = 0; dealt < 3; dealt++) {
      await pass(1.1);
      await taps('deal/use');
      await pass(0.4);
      // Nothing is scooped after the third deal, so a rainbow ring stays on top. That is why the
      // deal after the refill is refused until another ring has been taken.
      if (dealt < 2) await scoops(game, gameMgr.getTopCardList()[0]!);
    }
  };
  await scoops(game, unlike()!);
  const covered = gameMgr
    .topDown()
    .find((ring) => gameMgr.judgmentCanTake(ring) && !gameMgr.checkIdIsShow(ring.cardId));
  // This ring would fit but is covered. The click is emitted directly, without a tap on the
  // screen, so the refusal has to come from the code behind the event.
  StackCardClickEvent.emit(covered!.cardId);
  expect(gameMgr.getTakeCardCount()).toBe(0);
  expect(toasts[0]).toContain('只能捞');
  expect(isSeen('deal/add')).toBe(false);

  await dealsThree();
  await sees('点任意的动物都可以捞取');
  await taps('deal/add');
  await taps('不，谢谢');
  await sees('不获取道具');
  await pass(1);
  await taps('deal/add');
  await taps('获得');
  await pass(1.1);
  await taps('deal/use');
  await sees('不能连续使用彩虹泳圈');
  await scoops(game, gameMgr.getTopCardList()[0]!);
  await dealsThree();
  expect([isSeen('deal/add'), isSeen('deal/box/body/used-up')]).toEqual([false, true]);

  while (flow.isPlaying) {
    await pass(0.4);
    await scoops(game, gameMgr.computeIsCanTake()!);
  }
  await sees('stack-card-over-pop/banner');
  await taps('不，谢谢');
  // The share is rounded down: 50 of 120 rings would read 41%.
  await sees(`${Math.floor((100 * gameMgr.getTakeCardCount()) / gameMgr.getMaxCardCount())}%`);
  // Read before the retry, so that the difference is exactly its price of 200.
  const before = server.wallet.count(uid, ItemId.PlanetCoin);
  await pass(20);
  expect(isSeen('-200')).toBe(true);
  await taps('重新挑战');
  await mayPlay(flow);
  expect(server.wallet.count(uid, ItemId.PlanetCoin)).toBe(before - 200);
  expect([gameMgr.getDealPropCount(), isSeen('shuffle/add')]).toEqual([3, true]);
});

test('an undo flies the top ring back, and the one below it shows again', async () => {
  fixDraws();
  const flow = await startsPool(game);
  const { gameMgr, mapMgr } = flow;
  await scoops(game, gameMgr.computeIsCanTake()!);
  await pass(1);
  // The rules take the ring back first and return it; only then can the view let it fly to its
  // place.
  const ring = gameMgr.useRevocationCard()!;
  mapMgr.useRevocationProp(ring);
  await pass(1);
  expect(mapMgr.getView(ring.cardId)!.node).toMatchObject(mapMgr.getItemPos(ring));
  expect(mapMgr.stackCardCollection.current).toMatchObject({ cardId: '0-0-0', isRunning: true });
  await scoops(game, ring);
  // The undone take no longer counts, so taking the same ring again gives 1 and not 2.
  expect(gameMgr.getTakeCardCount()).toBe(1);
});
