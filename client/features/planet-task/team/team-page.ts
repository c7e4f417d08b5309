/*
 * Builds the node tree of the weekly task's page and hands its parts to `DialogPlanetTeamTask`,
 * which fills them in. The note with dial, goal, awards and buttons stands above the photo with
 * the guild's floor. The task and the tip for having none are separate branches, because the
 * component shows one and hides the other. No table is built here: `contentPrefab` makes it when a
 * mission of its type arrives.
 */
import { Mask, Node, ProgressBar, TouchBlocker } from '#engine';
import { button, fill, picture, richText, tag, text } from '#ui/kit';
import { colours, faded, texts } from '#ui/theme';
import { EPlanetTaskType } from '../../planet/planet.api';
import { noTaskTip, pin } from '../board';
import { DialogPlanetTeamTask } from './dialog-planet-team-task';
import { teamTable } from './team-table';

const PHOTO = { width: 632, height: 624 };
const TILE = 250;

/** A note with the goal, and below it a photo of the guild at its table. */
export function teamPage(): DialogPlanetTeamTask {
  const node = new Node('team');
  const taskRoot = node.addChild(new Node('task'));
  const tableContainer = taskRoot.addChild(new Node({ name: 'photo', y: -214 }));
  // Floor and frame go in first. The table joins the same container later and is drawn over them.
  const floor = photo(tableContainer);
  const taskContainer = taskRoot.addChild(new Node({ name: 'note', y: 330 }));
  // Added after the photo and the note, so that it lies over both and catches touches while they
  // are transparent.
  const blockMask = taskRoot.addChild(new Node({ name: 'block', width: 660, height: 1020 }));
  blockMask.add(TouchBlocker);
  return node.add(DialogPlanetTeamTask, {
    ...{ taskRoot, tableContainer, floor, taskContainer, blockMask, ...note(taskContainer) },
    noTaskRoot: noTaskTip(node),
    voucherFrame: node.addChild(new Node({ name: 'voucher', active: false })),
    tableCfgList: [
      { type: EPlanetTaskType.mahjong, contentPrefab: () => teamTable('mahjong') },
      { type: EPlanetTaskType.fennix, contentPrefab: () => teamTable('fennix') },
    ],
  });
}

function photo(parent: Node): DialogPlanetTeamTask['floor'] {
  const view = parent.addChild(new Node({ name: 'floor', ...PHOTO, y: 20 }));
  // Three tiles of 250 make 750 each way, more than the photo's 632 by 624, so the rest has to be
  // cut off.
  view.add(Mask);
  fill(view, colours.sky, PHOTO);
  const tiles = Array.from({ length: 9 }, (_, index) => {
    // Column and row run from -1 to 1 around the middle: index 5 is column 1, row 0, and so lies
    // at x 250, y 0.
    const place = { x: ((index % 3) - 1) * TILE, y: (Math.floor(index / 3) - 1) * TILE };
    // The tiles overlap, or seams would show.
    return view.addChild(new Node({ name: 'tile', ...place, width: TILE + 3, height: TILE + 3 }));
  });
  const whole = view.addChild(new Node({ name: 'whole', active: false }));
  // Eight units larger than the floor, so the frame covers its edge by 4 on each side.
  picture(parent, 'planet-task/photo-frame', { y: view.y, width: PHOTO.width + 8, height: PHOTO.height + 8 });
  for (const side of [-1, 1]) pin(parent, 2 + side, { x: side * 296, y: 312 });
  return { whole, tiles };
}

function note(parent: Node) {
  picture(parent, 'planet-task/note');
  pin(parent, 0, { y: 178 });
  const dial = picture(parent, 'planet-task/dial', { x: -202, y: 64 }).node;
  const ring = picture(dial, 'planet-task/dial-fill');
  ring.fill = { way: 'radial', start: 0.25 };
  // The marker turns about the dial's middle and carries the star round on a radius of 77.
  const progressRotate = dial.addChild(new Node('marker'));
  picture(progressRotate, 'planet-task/star', { y: 77 });
  tag(parent, '任务目标', 'lilac', { x: -18, y: 136 });
  tag(parent, '任务奖励', 'mint', { x: -18, y: 10 });
  text(parent, '※完成任务帮助提升星球等级', faded(texts.mark), { y: -154 });
  const place = { size: 'small', x: -202, y: -84, width: 180 } as const;
  return {
    progressRotate,
    progressBar: dial.add(ProgressBar, { bar: ring.node }),
    progressLabel: text(dial, '', texts.body),
    taskDesc: richText(parent, '', texts.line, { anchorX: 0, x: -82, y: 74, align: 'left' }),
    awardItems: [0, 1, 2].map((index) => {
      // One row for each kind of award in `setAwards`, at y -34, -70 and -106.
      const row = parent.addChild(new Node({ name: `award_${index}`, y: -34 - 36 * index }));
      text(row, '', texts.note, { name: 'label', anchorX: 0, x: -82 });
      text(row, '', texts.note, { name: 'num', anchorX: 1, x: 286 });
      return row;
    }),
    goBtn: button(parent, '前往', { name: 'go', ...place }).button,
    completeBtn: button(parent, '已完成', { name: 'complete', paint: 'white', active: false, ...place }).button,
  };
}
