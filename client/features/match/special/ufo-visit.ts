import { AudioManager } from '#core/sound/audio-manager';
import { type Component, type Point, stage, stopTweens, tween } from '#engine';
import { DeterminateBezier } from '#ui/fly/determinate-bezier';
import type { BlockPrefab } from '../board/block-prefab';
import type { AlienFetch } from '../board/board-events';
import type { GoldBlockLayer } from './gold-block-layer';
import { stardust } from './trail';

/** The UFO hums while it is visible. */
export const UFO_SOUND = 'audio/sound/UFO1';

/** The width of a block in the row that waits below the UFO, and the distance to the next. */
const BLOCK = 96;
const PITCH = BLOCK + 10;
/** The height of that row above the middle of the screen. */
const ROW = 50;
/** Seconds of a block's way to the row. */
const WAY = 1.5;

/** When a group sets out, in seconds after the first. Each waits a little less than the one before. */
const startOf = (group: number): number => group - (0.1 * group * (group + 1)) / 2;

/** The fetched blocks in groups of one type. Types in the crush area come first. Each group goes from left to right. */
function groupsOf({ waiting, fetched }: AlienFetch): BlockPrefab[][] {
  const types = new Set([...waiting, ...fetched].map(({ block }) => block.type));
  return [...types]
    .map((type) => fetched.filter(({ block }) => block.type === type))
    .filter((group) => group.length > 0)
    .map((group) => group.sort((one, other) => one.node.worldPosition.x - other.node.worldPosition.x));
}

/** The UFO comes, lets blocks fly through its light into the crush area, and leaves. */
export async function ufoVisit(layer: GoldBlockLayer, fetch: AlienFetch): Promise<void> {
  const { ufo, particleUFO, particleIcon } = layer;
  const groups = groupsOf(fetch);
  await layer.wait(0.6);
  ufo.node.active = true;
  particleIcon.active = true;
  void AudioManager.playSound(UFO_SOUND, true);
  await ufo.play('1UFO1');
  particleUFO.stop();
  const opening = ufo.play('1UFO2_1');
  await layer.wait(0.5);
  for (const [order, group] of groups.entries()) {
    for (const [place, view] of group.entries()) {
      const goal = { x: (place - (group.length - 1) / 2) * PITCH, y: ROW };
      const send = (): void => flyIn(layer, view, goal, { order, isFirst: place === 0 }, fetch);
      tween({}, layer)
        .delay(startOf(order) + 0.05 * place)
        .call(send)
        .start();
    }
  }
  const flights = layer.wait(startOf(groups.length - 1) + 2);
  await opening;
  ufo.play('1UFO2_2', 0);
  await flights;
  particleIcon.active = false;
  particleUFO.restart();
  await ufo.play('1UFO3');
  ufo.node.active = false;
  AudioManager.stopSoundByName(UFO_SOUND);
}

/** A block turns over and over on its way, is large for a moment, and joins its kind. */
function flyIn(
  layer: Component,
  view: BlockPrefab,
  goal: Point,
  { order, isFirst }: { order: number; isFirst: boolean },
  fetch: AlienFetch,
): void {
  const { node } = view;
  fetch.leave(view);
  view.changeTo(layer.node, false);
  view.setStatus(true);
  // A node of its own, so that the sparks neither turn with the block nor hide it.
  const particleBlock = stardust(layer.node, 50);
  const { node: sparks } = particleBlock;
  sparks.setPosition(node.x, node.y);
  tween(sparks)
    .delay(WAY)
    .call(() => particleBlock.stop())
    .delay(1)
    .call(() => sparks.destroy())
    .start();
  const side = stage.visible.width / 2 - BLOCK / 2;
  const large = 2 * node.scale;
  layer.node.add(DeterminateBezier).play({
    startPos: { x: node.x, y: node.y },
    targetPos: goal,
    edgePos: isFirst ? 0 - side : side,
    expH: 200,
    maxTime: WAY,
    onMove: ({ x, y }) => {
      for (const each of [node, sparks]) if (each.isValid) each.setPosition(x, y);
    },
  });
  tween(node).by(WAY, { angle: 720 }).start();
  tween(node)
    .delay(WAY / 2)
    .to(WAY / 4, { scale: large })
    .to(WAY / 4, { scale: 0.8 })
    .delay(0.5 - 0.05 * order)
    .call(() => {
      node.angle = 0;
      stopTweens(node);
      fetch.insertCardNode(view);
    })
    .start();
}
