/*
 * Builds the dialog that announces the free hour: the offer, a plate for the countdown, and
 * buttons to play at once or on the planet. The parts are handed to `FennixFreePop`, which fills
 * in the time and reacts to the clicks.
 */
import { prefab } from '#engine';
import { button, closeButton, picture, richText, tag } from '#ui/kit';
import { texts } from '#ui/theme';
import { lantern, stallDialog, timePlate } from '../stall-views';
import { FennixFreePop } from './fennix-free-pop';

/**
 * The hour is written out here, so it has to agree with the one that `freeHour` returns.
 */
const OFFER = '活动期间内，每日<color=#ffff00>20:00 - 21:00</c>游玩Quadrel玩法，不收取星球币。';

export default prefab(() => {
  const { node, panel, front, corner } = stallDialog('fennix-free-pop', '霸王餐', 640, 940);
  picture(panel, 'fennix/rays', { y: 220, scale: 2, opacity: 170 });
  for (const x of [-240, 240]) lantern(panel, { x, y: 386, scale: 0.7 });
  picture(panel, 'fennix/feast', { y: 206, scale: 1.1 });
  tag(panel, '包子', 'sun', { y: 112, angle: 4 });
  richText(panel, OFFER, { ...texts.bare, size: 32 }, { y: 6, width: 540, wrap: true });
  return node.add(FennixFreePop, {
    popNode: panel,
    closeBtnArray: [closeButton(front, corner)],
    timeTxt: timePlate(panel, 370, { y: -94 }),
    freeBtn: button(panel, '免费畅玩', { size: 'large', y: -216 }).button,
    planetBtn: button(panel, '在小星球游玩', { paint: 'white', width: 360, y: -356 }).button,
  }).node;
}, 'fennix');
