/*
 * Sets up named views of the sign-ins. Each scene states how the game begins, mostly by the days
 * signed before, and then taps its way to the view. In strings such as 'x-x' a dash is a missed
 * day, which the make-up scenes need. The helpers build on each other, so a changed label in one
 * reaches the scenes of the next.
 */
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { assets, Prefab, stage } from '#engine';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { EActType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { type RunningGame, scene } from '#testing';
import { signedBefore } from './testing';

/**
 * The feature doesn't register this button, so its scene puts the prefab under this key itself
 * before loading it.
 */
const BUTTON = 'sign-in/anniversary-button';
const returning = { isReturning: true };
const seesRocket = ({ sees }: RunningGame) => sees('连续登录奖励');

async function signsAnniversary({ taps }: RunningGame): Promise<void> {
  await taps('周年签到/body');
}

/**
 * The day's present lies over the board until it is confirmed.
 */
async function closesPresent(game: RunningGame): Promise<void> {
  await signsAnniversary(game);
  await game.taps('confirm');
}

/**
 * The first tap opens the board, the second signs today and brings the fortune card.
 */
async function drawsCard({ taps }: RunningGame): Promise<void> {
  await taps('神龙福袋/body');
  await taps('签到');
}

async function opensBag(game: RunningGame): Promise<void> {
  await drawsCard(game);
  await game.taps('领取奖励');
  await game.taps('confirm');
  // The board goes on after the rewards: the bag turns into its award after 0.5 seconds, and the
  // make-up buttons have grown by 0.8. Without the wait, a tap on 补签 could come too early.
  await pass(2);
}

export default {
  entrances: scene({ activities: ['rocket', 'spring-sign-in'] }, async ({ taps }) => {
    // The rocket opens by itself and would cover the entrances, so it and its award are closed
    // first.
    await taps('确 定');
    await taps('confirm');
    await pass(3);
  }),
  'rocket-start': scene({ ...signedBefore('rocket', ''), after: 0.5 }, seesRocket),
  'rocket-on-its-way': scene({ ...signedBefore('rocket', 'xx'), after: 4.5 }, seesRocket),
  'rocket-at-the-moon': scene({ ...signedBefore('rocket', 'xxxxxx'), after: 4.5 }, seesRocket),
  'rocket-rules': scene(signedBefore('rocket', ''), ({ taps }) => taps('规则')),
  'dusk-start': scene({ ...signedBefore('rocket', 'x', returning), after: 2.7 }, seesRocket),
  'dusk-at-the-moon': scene({ ...signedBefore('rocket', 'xxxxxx', returning), after: 3.6 }, seesRocket),
  'anniversary-present': scene({ ...signedBefore('anniversary', ''), after: 2.5 }, signsAnniversary),
  anniversary: scene(signedBefore('anniversary', 'x-x'), closesPresent),
  'anniversary-end': scene(signedBefore('anniversary', 'xx-xxx-xx'), closesPresent),
  'anniversary-make-up': scene(signedBefore('anniversary', '-'), async (game) => {
    await closesPresent(game);
    await game.taps('补签');
  }),
  'anniversary-button': scene({ activities: ['spring-sign-in'] }, async () => {
    assets.prefabs[BUTTON] = () => import('./anniversary/main-btn.prefab');
    const button = (await assets.load(BUTTON, Prefab)).instantiate();
    stage.root.addChild(button).set({ x: 375, y: 560, zIndex: 1 });
  }),
  spring: scene(signedBefore('spring', 'x-xxx-'), opensBag),
  'spring-end': scene(signedBefore('spring', 'xxxxx-xxx'), opensBag),
  'spring-unsigned': scene(signedBefore('spring', 'x'), ({ taps }) => taps('神龙福袋/body')),
  'spring-card': scene({ ...signedBefore('spring', ''), after: 4 }, drawsCard),
  'spring-make-up': scene(signedBefore('spring', '-'), async (game) => {
    await opensBag(game);
    await game.taps('补签');
  }),
  'welfare-week': scene({ clock: { time: new Date('2025-09-24T12:00').getTime() } }, async ({ sees }) => {
    playIn(Platform.wx, { getSystemInfoSync: { SDKVersion: '3.6.7' } });
    // The game was already running when the platform was changed, so the act is initialised again
    // to take notice of it.
    await ActMaster.instance.getAct(EActType.WelfareWeek)!.initAct();
    await sees('福利周/body');
  }),
  'new-year-gift': scene(({ open }) =>
    open(ResConfig.HorseNewYearPop, { data: { claimed: true, has_gift: true, skin_id: 2606 } }),
  ),
};
