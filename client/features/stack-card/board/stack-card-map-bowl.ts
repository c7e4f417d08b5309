import { assets, Component, Node, type Sprite } from '#engine';
import { fill, picture } from '#ui/kit';
import type { Spine } from '#ui/mascot/spine';
import { CALM, scenery } from '../ring/figures';

type Size = readonly [width: number, height: number];
type Area = readonly [x: number, y: number, ...Size];

interface Frame {
  y: number;
  rim: Size;
  platformY: number;
  /** The shadows of the far wall and the left wall. */
  bands: readonly [Area, Area];
  floor: Size;
  sparkle: readonly [animation: string, y: number];
}

/** Keyed by a level's `mapSize`: 1 in the tutorial, 2 in the day's level. */
// biome-ignore format: a line for each
const frames: Record<number, Frame> = {
  1: { y: -200, rim: [494, 527], platformY: -222, bands: [[0, 215.5, 450, 52], [-225, -241.5, 45, 431]], floor: [450, 483], sparkle: ['animation2', -20] },
  2: { y: -100, rim: [694, 1057], platformY: -486, bands: [[0, 456, 650, 101], [-325, -506.5, 65, 912]], floor: [650, 1013], sparkle: ['animation', 0] },
};
// biome-ignore format: a single line, like those above
const none: Frame = { y: 0, rim: [0, 0], platformY: 0, bands: [[0, 0, 0, 0], [0, 0, 0, 0]], floor: [0, 0], sparkle: ['animation', 0] };

const SHADOW = 0x1479b8;

/** The pool, as large as a level needs it. */
export class StackCardMapBowl extends Component {
  bowlSprite!: Node;
  lightSparkSpine!: Spine;
  divingPlatformNode!: Node;
  swimPool!: Sprite;
  bands!: Node[];
  /** Palm, parasol and the like around the small pool. Hidden around the large one. */
  poolside: Node | undefined;

  init(mapSize: number): void {
    const { y, rim, platformY, bands, floor, sparkle } = frames[mapSize] ?? none;
    this.node.y = y;
    if (this.poolside) this.poolside.active = mapSize === 1;
    this.divingPlatformNode.y = platformY;
    place(this.bowlSprite, [0, 0, ...rim]);
    place(this.swimPool.node, [0, 0, ...floor]);
    for (const [at, band] of this.bands.entries()) place(band, bands[at]!);
    if (mapSize in frames) this.swimPool.picture = assets.picture(`stack-card/floor${mapSize}`);
    this.lightSparkSpine.play(sparkle[0], 0);
    this.lightSparkSpine.node.y = sparkle[1];
  }
}

function place(node: Node, [x, y, width, height]: Area): void {
  node.set({ x, y, width, height });
}

/** Builds the pool. Nodes that are added to its diving platform move with it. */
export function poolBowl(parent: Node): StackCardMapBowl {
  const node = parent.addChild(new Node('pool'));
  const swimPool = picture(node, 'stack-card/floor2', { name: 'floor' });
  const shadow = { name: 'band', opacity: 46 };
  const bands = [fill(node, SHADOW, shadow), fill(node, SHADOW, { ...shadow, anchorX: 0, anchorY: 0 })];
  const lightSparkSpine = scenery(node, 'water', 'animation');
  lightSparkSpine.spine.poseEvery = CALM;
  const bowlSprite = picture(node, 'stack-card/rim', { name: 'rim' }).node;
  const divingPlatformNode = node.addChild(new Node('platform'));
  return node.add(StackCardMapBowl, { swimPool, bands, lightSparkSpine, bowlSprite, divingPlatformNode });
}
