/*
 * Measures long lists of players: the time of a fling, the nodes that it makes and the batches
 * that faces cost. Each measurement builds its list through the same helper, which returns only
 * when the faces in the rows are loaded. The faces are drawn here as data URLs, so no picture has
 * to come from a server, and other benchmarks use them too.
 */
import { assets, clock, machine, type Node, SpriteWithMask, stage } from '#engine';
import { SECOND } from '#schema/times';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { row, text } from '#ui/kit';
import { type Row, rows } from '#ui/rows';
import { texts } from '#ui/theme';
import type { Count, Work } from './work';

/** Units a frame: a hard fling. */
const SPEED = 60;
/**
 * Hues lie 9 degrees apart, so forty faces go round the colour circle once: 39 gives 351, and 40
 * would be red again like 0. Longer lists repeat them.
 */
const FACES = 40;

export function faceOf(player: number): string {
  const canvas = machine().createCanvas(46, 46) as HTMLCanvasElement;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = `hsl(${player * 9} 70% 70%)`;
  pen.fillRect(0, 0, 46, 46);
  return canvas.toDataURL();
}

/** A list of players on the stage, with the faces of its first rows loaded. */
async function players(count: number, rowHeight: number) {
  await assets.open('content/resources.json');
  registerHeadImgLoader();
  const faces = Array.from({ length: FACES }, (_, player) => faceOf(player));
  const playerRow = (parent: Node): Row<number> => {
    const node = row(parent, 600, rowHeight);
    const [face, name] = [avatar(node, rowHeight - 6, { x: -240 }), text(node, '', texts.line)];
    const show = (player: number) => {
      // The variable heads is set further down, after the list exists. That works because rows are
      // first filled by list.show.
      heads.setAvatar(face, faces[player % FACES]!);
      name.text = `咪波 ${10_000 + player}`;
    };
    return { node, show };
  };
  const list = rows(stage.root, 600, 1300, playerRow, { x: 375, y: 667, spacing: 2 });
  const heads = list.node.add(HeadAtlasDialogBase);
  list.show(Array.from({ length: count }, (_, player) => player));
  // The width of 46 is that of the canvas in faceOf and tells a loaded face from any other
  // picture. Both numbers must change together, or the wait never ends.
  const lacksFace = ({ picture }: SpriteWithMask) => picture?.width !== 46;
  while (list.node.getAllBelow(SpriteWithMask).some(lacksFace))
    await new Promise((done) => setTimeout(done, 0.02 * SECOND));
  return list;
}

/** A list that flies to and fro between its ends, alone on the stage. Each call of the result is a frame. */
async function flung(count: number): Promise<() => void> {
  const { node, scrollView } = await players(count, 100);
  let way = 0;
  return () => {
    // Both lists of a comparison stay on the stage, so each frame switches off the other one.
    for (const list of stage.root.children) list.active = list === node;
    way += SPEED;
    const { y } = scrollView.limit;
    // The place goes up and down between 0 and y. With y at 600, a way of 60 gives 60, 600 gives
    // 600, 660 gives 540 and 1200 gives 0 again. The list must be taller than its window, as y may
    // not be 0.
    scrollView.scrollTo({ y: y - Math.abs((way % (2 * y)) - y) });
    clock.step();
  };
}

export async function flingList(): Promise<Work> {
  // Thirty frames at a time, so that the change from one list to the other hardly counts.
  const burst = (frame: () => void) => () => {
    for (let each = 0; each < 30; each++) frame();
  };
  // The bare side is no PixiJS scene but the same list with 100 rows, so a ratio near 1 means that
  // the length costs nothing.
  return { engine: burst(await flung(10_000)), bare: burst(await flung(100)) };
}

export async function nodesOfFling(): Promise<Count> {
  const frame = await flung(10_000);
  const nodes = new Set<Node>();
  const nodesAfter = (frames: number): number => {
    for (let each = 0; each < frames; each++) {
      frame();
      // The set keeps every node ever seen, so a row that is used again adds nothing.
      stage.root.walk((node) => nodes.add(node));
    }
    return nodes.size;
  };
  // The first sixty frames fill the list's stock of rows. Only nodes that first appear in the
  // thousand frames after them count.
  const atFirst = nodesAfter(60);
  return () => nodesAfter(1000) - atFirst;
}

export const drawHeads: Count = async (batchesOf) => {
  const batches = async (count: number): Promise<number> => {
    stage.root.destroyChildren();
    await players(count, 40);
    clock.step();
    return batchesOf(() => clock.step());
  };
  // Thirty rows of 40 with gaps of 2 take 1258 of the 1300 units, so all are in view. A ratio of 1
  // means that ten times the faces need no more batches.
  return (await batches(30)) / (await batches(3));
};
