import type { Container } from 'pixi.js';
import { Atlas, assets, clock, Node, SkeletonData, Sound, stage, touches } from '#engine';
import { playPanel } from '../../client/features/fennix/board/board-views';
import { FennixBoard } from '../../client/features/fennix/board/fennix-board';
import { againstBoard } from './board';
import type { Count } from './work';

/** A full steamer. Its clock stands still. */
async function openSteamer(): Promise<Node> {
  (await assets.load('fennix', Atlas)).addRef();
  // Players have these files after a moment. The measured frames would be over by then.
  await Promise.all([
    assets.hold('audio/sound/fennix/select.mp3', Sound),
    assets.hold('fennix/spine/start', SkeletonData),
  ]);
  const root = stage.root.addChild(new Node({ x: 375, y: 667 }));
  const panel = playPanel(root);
  panel.initBoard({ seeds: [1, 2, 3, 4], gameToken: '' }, 0);
  panel.enabled = false;
  for (let frame = 0; frame < 90; frame++) clock.step();
  return root;
}

/** A finger goes to and fro at a brisk ten cells a second, so that buns light up and go out all the time. */
function drag(frame: number): void {
  const reach = (24 - Math.abs((frame % 48) - 24)) * 12;
  const place = { x: 200 + reach, y: 800 - reach / 2 };
  if (frame > 0) touches.move(1, place);
  else {
    touches.cancel(1, place);
    stage.root.getBelow(FennixBoard)!.playing = true;
    touches.press(1, place);
  }
}

export const dragOverBuns = (render: (scene: Container) => void): Promise<Count> =>
  againstBoard(render, openSteamer, drag);
