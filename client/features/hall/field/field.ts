import { Align, Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import { fill, iconButton, picture, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { swing } from '#ui/motion';
import { FrameRate } from '#ui/screen/frame-rate';
import { colours, texts } from '#ui/theme';
import { AreaLevelBtn } from './area-level-btn';
import { AreasRank } from './areas-rank';
import { nationalBanner, subLevelBanner } from './banner/banner-views';
import { Banners } from './banner/banners';
import { flocksIn } from './flock/flocks';
import { topEntryHeight, topNodeHeight } from './geometry';
import { LoadingTip } from './loading-tip';
import { Meadow } from './meadow';
import { Pager } from './pager';
import { PenEntry } from './pen-entry';
import { SelfOrTopBtn } from './self-or-top-btn';

const WHOLE = { left: 0, right: 0, top: 0, bottom: 0 };
/** The middles of the two controls beside the start button. */
const BESIDE = { side: 86, bottom: 226 };

/** The plants around the pen, with x and y from its middle. They stand beside and between the mibos' places. */
const PLANTS = [
  ['grass', -352, 250],
  ['daisy', -232, 236],
  ['flower', 232, 232],
  ['mushroom', -232, -218],
  ['sprout', 352, -214],
  ['daisy', 232, -222],
] as const;

/** Builds the meadow. Returns the nodes that stand on the ground of the first page. */
export function field(parent: Node): Node[] {
  const node = parent.addChild(new Node({ name: 'field', anchorX: 0, anchorY: 1 }));
  node.add(Align, { to: 'screen', ...WHOLE });
  const background = fill(node, colours.mint, { name: 'lawn' });
  background.add(Align, WHOLE);
  const content = node.addChild(new Node('content'));
  const layer = (name: string): Node => content.addChild(new Node(name));

  const grass = layer('grass');
  const sky = layer('banners');
  const views = [nationalBanner(sky), subLevelBanner(sky), subLevelBanner(sky)];
  // A calm background for the hall's lowest buttons. The flocks come up from behind it.
  picture(node, 'field/hedge', { name: 'hedge' }).node.add(Align, { left: -2, right: -2, bottom: -2 });
  const meadow = grass.add(Meadow, { lawns: [background, ...views.flatMap(({ lawns }) => lawns)] });
  const pen = penEntry(content);
  const flocks = flocksIn(content);

  const tips = { left: edgeTip(node, 'left'), right: edgeTip(node, 'right') };
  // Not in the meadow, because touches there are drags.
  const uiLayer = parent.addChild(new Node('field-ui'));
  // Little moves in the hall, and fewer frames save the battery.
  node.add(FrameRate, { rate: 30 });
  node.add(AreasRank, {
    pager: node.add(Pager, { content, tips }),
    flocks,
    banners: new Banners(views.map(({ banner }) => banner)),
    meadow,
    pen,
    uiLayer,
    areaLevelBtn: areaLevelBtn(uiLayer, parent),
    selfOrTopBtn: selfOrTopBtn(uiLayer),
    tip: loadingTip(uiLayer),
  });
  return [views[0]!.land, pen.node];
}

function penEntry(parent: Node): PenEntry {
  const node = parent.addChild(new Node({ name: 'pen-entry', y: -topNodeHeight - topEntryHeight / 2 }));
  const garden = node.addChild(new Node({ name: 'garden', active: false }));
  picture(garden, 'field/lawn', { y: 10, width: 720, height: 500, opacity: 50 });
  for (const [name, x, y] of PLANTS) {
    const plant = picture(garden, `load/${name}`, { name: 'plant', x, y, anchorY: 0, scale: 0.8 }).node;
    swing(plant, 1.6, { angle: 4 }, { angle: -4 }, Math.abs(x) % 1.6);
  }
  // On a short screen, this sign is nearly all that tells players of the flocks below.
  const waymark = picture(garden, 'field/waymark', { name: 'waymark', x: 290, y: -354, anchorY: 0 }).node;
  text(waymark, '咪波群', texts.note, { y: 99 });
  swing(waymark, 1.6, { angle: 3 }, { angle: -3 });
  return node.add(PenEntry, { garden });
}

function edgeTip(parent: Node, side: 'left' | 'right'): Node {
  const edge = parent.addChild(new Node(`${side}-edge`));
  edge.add(Align, { [side]: 0, centreY: 0 });
  return picture(edge, 'field/edge', { name: 'tip', anchorX: 0, height: 1200, opacity: 0 }).node;
}

function beside(parent: Node, side: 'left' | 'right'): Node {
  const node = parent.addChild(new Node(`${side}-of-start`));
  node.add(Align, { to: 'screen', [side]: BESIDE.side, bottom: BESIDE.bottom });
  return node;
}

/** The hand lies above the hall's other controls. It reaches through a gap between them, so that it hides none. */
function areaLevelBtn(parent: Node, hall: Node): AreaLevelBtn {
  const node = beside(parent, 'left');
  const view = iconButton(node, 'back', '', { name: 'area-level', paint: 'sun' });
  const place = beside(hall, 'left');
  place.zIndex = 1;
  node.scale = 0;
  const hand = pointingHand(place, { x: 30, y: 31, angle: -22, scaleX: 0.62, scaleY: -0.62, active: false });
  return node.add(AreaLevelBtn, { view, hand });
}

function selfOrTopBtn(parent: Node): SelfOrTopBtn {
  const node = beside(parent, 'right');
  return node.add(SelfOrTopBtn, {
    view: iconButton(node, 'back', '', { name: 'self-or-top', paint: 'lilac', active: false }),
  });
}

function loadingTip(parent: Node): LoadingTip {
  const { node } = picture(parent, 'ui/toast', { name: 'loading-tip', y: 20 });
  const label = text(node, '', texts.bare);
  hug(node, label, 30, 300);
  label.node.on('resize', () => {
    node.height = label.node.height + 36;
  });
  const retry = node.addChild(new Node('retry'));
  retry.add(Align, WHOLE);
  return node.add(LoadingTip, { label, retry: retry.add(UiButton, { animationNode: node }) });
}
