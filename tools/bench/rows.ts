/*
 * Lists the benchmarks with the limit for each, and holds the scenes of the first four. A row's
 * prepare builds what it needs and returns either a Work, whose engine and bare sides do the same
 * job, or a Count, which yields a figure of its own. The scenes here give both sides the same
 * texture and the same layout, so that the ratio shows the cost of the engine's nodes and not of
 * different pictures.
 */
import { Container, Sprite as PixiSprite } from 'pixi.js';
import { clock, machine, Node, Page, Picture, Sprite, stage } from '#engine';
import { exchange, exchangeJson } from '#schema/bench';
import { buildBoard, drawBoard, drawConfirmedBoard, flyOverBoard, flyOverConfirmedBoard } from './board';
import { drawCrews, nodesOfRegatta } from './dragon-boat';
import { dressMascot } from './dressing';
import { dragOverBuns } from './fennix';
import { drawFlocks, nodesOfSecondPass } from './flocks';
import { drawKarts, nodesOfRace } from './karts';
import { drawHeads, flingList, nodesOfFling } from './lists';
import { floatInPool } from './pool';
import { leftByVisits, nodesOfBattle } from './rally';
import { drawShips, nodesOfFlight } from './star-fleet';
import type { Count, Work } from './work';
import { afterLongWalk, walkInFarCorner } from './world';

/** One line of `npm run bench`. */
export interface Row {
  name: string;
  /** How many times as long as PixiJS alone the engine may take. */
  aim: number;
  /**
   * Gets the function that draws a bare PixiJS scene. Rows that need no such scene ignore it, and
   * those written as a function returning a Count hand that over without running it, so its setup
   * starts when the Count is called.
   */
  prepare(render: (scene: Container) => void): Work | Count | Promise<Work | Count>;
}

/** What is slow here is slow on players' phones. Add a row when you make something that could become slow. */
export const rows: Row[] = [
  { name: 'frame of 2,000 nodes, all still', aim: 1.3, prepare: (render) => frame(render, 0) },
  { name: 'frame of 2,000 nodes, a tenth moving', aim: 1.3, prepare: (render) => frame(render, 200) },
  { name: 'frame of 2,000 nodes, all moving', aim: 1.3, prepare: (render) => frame(render, 2000) },
  { name: 'opening a dialog of 300 nodes', aim: 2, prepare: openDialog },
  { name: 'frame of a board with 300 blocks, one flying', aim: 1.3, prepare: flyOverBoard },
  { name: 'building a level of 300 blocks', aim: 3, prepare: buildBoard },
  { name: 'batches in which such a board is drawn', aim: 3, prepare: drawBoard },
  { name: 'frame of the same board in a confirmed game', aim: 1.3, prepare: flyOverConfirmedBoard },
  { name: 'batches in which that one is drawn', aim: 3, prepare: drawConfirmedBoard },
  { name: 'frame of the fullest pool, against one of that board', aim: 2, prepare: floatInPool },
  // Twice the board's time is usual: the fuse burns as well, and every few frames other buns light up.
  { name: 'frame of a drag over 160 buns, against one of that board', aim: 2.5, prepare: dragOverBuns },
  { name: 'frame of a flung list of 10,000 rows, against one of 100', aim: 1.2, prepare: flingList },
  { name: 'nodes that such a list makes on its way', aim: 0, prepare: nodesOfFling },
  { name: 'batches of 30 rows with round heads, against three', aim: 1, prepare: () => drawHeads },
  { name: 'dressing a mascot, against one with 63 costumes', aim: 1.5, prepare: dressMascot },
  { name: 'batches of four full flocks', aim: 6, prepare: () => drawFlocks },
  { name: 'nodes that a second pass along flocks makes', aim: 0, prepare: () => nodesOfSecondPass },
  { name: 'world map after 200 steps: nodes, against a fresh one', aim: 1.2, prepare: () => afterLongWalk('nodes') },
  {
    name: 'world map after 200 steps: textures, against a fresh one',
    aim: 1.2,
    // This figure is the area of the valid pages in pixels, not their number. The three rows of
    // the long walk share one promise, so the first that runs pays for the walk and the others
    // read its result.
    prepare: () => afterLongWalk('pixels'),
  },
  { name: 'world map: tiles that the last 100 steps add to its pools', aim: 0, prepare: () => afterLongWalk('tiles') },
  { name: 'world map: frame in the far corner, against one at the origin', aim: 1.2, prepare: walkInFarCorner },
  { name: 'rally: nodes that five tracks in battle make', aim: 0, prepare: () => nodesOfBattle },
  { name: 'rally: nodes and textures that ten visits leave, beyond one', aim: 0, prepare: () => leftByVisits },
  { name: 'batches of 20 karts with 20 costumes', aim: 1, prepare: () => drawKarts },
  { name: 'nodes that their race makes', aim: 0, prepare: () => nodesOfRace },
  { name: 'batches of a race with 60 rowers', aim: 12, prepare: () => drawCrews },
  { name: 'nodes that it makes between start and finish', aim: 0, prepare: () => nodesOfRegatta },
  { name: 'batches of five ships with 100 mibos', aim: 12, prepare: () => drawShips },
  { name: 'nodes that those ships make between start and finish', aim: 0, prepare: () => nodesOfFlight },
  {
    name: '20 messages written and read, against JSON',
    aim: 1,
    // Here the bare side is JSON instead of PixiJS, so an aim of 1 means that the messages may
    // take no longer than JSON does.
    prepare: () => ({ engine: exchange, bare: exchangeJson }),
  },
];

/**
 * A square of 12 pixels on a canvas of 16, which leaves a clear margin of 2 on all sides. One
 * picture serves a whole scene, so textures don't add to the work.
 */
function dot(): Picture {
  const canvas = machine().createCanvas(16, 16);
  canvas.getContext('2d')!.fillRect(2, 2, 12, 12);
  return new Picture(new Page(canvas));
}

/**
 * Both sides are filled once, before any run; a run then moves the chosen ones and draws.
 */
function frame(render: (scene: Container) => void, moving: number): Work {
  const picture = dot();
  const scene = new Container();
  for (let each = 0; each < 2000; each++) {
    // Scatters the nodes over 750 by 1334 without chance, so the scene is the same in each run:
    // number 100 stands at 700, 1096. No two of the 2,000 share a place.
    const [x, y] = [(each * 37) % 750, (each * 91) % 1334];
    const node = stage.root.addChild(new Node({ x, y }));
    node.add(Sprite, { picture });
    const sprite = new PixiSprite({ texture: picture.texture, x, y, anchor: 0.5 });
    scene.addChild(sprite);
  }
  // Takes the first children of the stage's root, so the root must be empty when the row is
  // prepared, or other nodes would move in place of these. With 0 the list is empty and nothing
  // moves; with 2000 it holds them all.
  const nodes = stage.root.children.slice(0, moving);
  const sprites = scene.children.slice(0, moving);
  return {
    engine() {
      for (const node of nodes) node.x += 0.1;
      clock.step();
    },
    bare() {
      for (const sprite of sprites) sprite.x += 0.1;
      render(scene);
    },
  };
}

/** A board with 33 rows of nine: each row has a place of its own and eight pictures. */
function openDialog(render: (scene: Container) => void): Work {
  const picture = dot();
  const scene = new Container();
  return {
    // Builds the dialog without stepping the clock, so the time covers making and attaching nodes
    // but not a frame. It comes to 298 nodes: the dialog, 33 rows and 264 items.
    engine() {
      const dialog = new Node('dialog');
      dialog.add(Sprite, { picture });
      for (let y = 0; y < 33; y++) {
        const row = dialog.addChild(new Node({ name: 'row', y: y * -30 }));
        for (let x = 0; x < 8; x++) row.addChild(new Node({ name: 'item', x: x * 60 })).add(Sprite, { picture });
      }
      stage.root.addChild(dialog);
    },
    bare() {
      const dialog = new Container({ label: 'dialog' });
      // A plain container can't show a picture itself, so the background is a child here, while
      // the engine's side puts it on the dialog's own node.
      dialog.addChild(new PixiSprite({ texture: picture.texture, anchor: 0.5 }));
      for (let y = 0; y < 33; y++) {
        const row = dialog.addChild(new Container({ label: 'row', y: y * 30 }));
        for (let x = 0; x < 8; x++) {
          row.addChild(new PixiSprite({ label: 'item', texture: picture.texture, anchor: 0.5, x: x * 60 }));
        }
      }
      scene.addChild(dialog);
    },
    clear() {
      stage.root.destroyChildren();
      // Destroying a dialog takes it out of scene.children, so the loop goes over a copy;
      // otherwise it would skip some. The option destroys the descendants too but keeps the
      // texture, which later runs still use.
      for (const dialog of [...scene.children]) dialog.destroy({ children: true });
      // PixiJS keeps what was removed until it draws the next picture. A game draws one after each frame.
      clock.step();
      render(scene);
    },
  };
}
