/*
 * Builds the nodes of an area ranking: a podium, a list with a tip and a retry button over it, and
 * the player's own row at the bottom. Steps and rows are pairs of a node and a `show` closure that
 * fills it. `AreaRankPage` gets them here, calls `show` with its standings and decides what is
 * visible.
 */
import { assets, Node } from '#engine';
import { button, caption, picture, text, well } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { miboFigure } from '#ui/mascot/figure';
import { medal } from '#ui/medal';
import { popIn } from '#ui/motion';
import { type Row, rows } from '#ui/rows';
import { colours, faded, texts } from '#ui/theme';
import { AreaRankPage, type Standing } from './area-rank-page';

const ROW = { width: 600, height: 80 };

/** From the first place to the third. */
const steps = [
  { x: 0, scale: 0.56, animation: 'Jump2' },
  { x: -172, scale: 0.48, animation: '0Idle1' },
  { x: 172, scale: 0.48, animation: '0Idle1' },
];

/** The page that the three tabs of areas share, 620 × 960. */
export function areaRankPage(parent: Node, y: number): AreaRankPage {
  const node = parent.addChild(new Node({ name: 'areas', y }));
  const arena = picture(node, 'area-rank/arena', { y: 304 }).node;
  const ground = well(node, 620, 502, { y: -104 });
  // Passes on the content alone, so that nothing else `rows` may hand over can end up as `isOwn`.
  const list = rows(ground, ROW.width, 490, (content) => rankRow(content), { spacing: 6 });
  const tip = text(ground, '', faded(texts.line), { name: 'tip', y: 40 });
  const retryBtn = button(ground, '重试', { paint: 'mint', y: -50, active: false }).button;
  const ownRow = rankRow(node, true);
  // `AreaRankPage` reveals this row once it has drawn an answer, and hides it again for each new
  // request.
  ownRow.node.set({ name: 'own-row', y: -407, active: false });
  const podium = steps.map((_, index) => podiumStep(arena, index));
  return node.add(AreaRankPage, { podium, list, ownRow, tip, retryBtn });
}

function podiumStep(arena: Node, index: number): Row<Standing | undefined> {
  const { x, scale, animation } = steps[index]!;
  const { node } = picture(arena, `area-rank/step-${index + 1}`, {
    name: 'step',
    x,
    y: -134,
    anchorY: 0,
    zIndex: -index,
  });
  // The step is anchored at its foot, so this is a point 14 below its top edge, where the figure
  // stands.
  const stand = node.addChild(new Node({ name: 'stand', y: node.height - 14 }));
  const winner = miboFigure(stand, { scale });
  if (index === 0) picture(node, 'area-rank/crown', { y: 64, scale: 0.62 });
  const name = caption(node, '', { y: 27 }).label;
  return {
    node,
    show(standing) {
      name.text = standing?.name ?? '';
      stand.active = standing !== undefined;
      // A place that nobody holds keeps its step but shows neither name nor figure.
      if (!standing) return;
      winner.wear(standing.skin ?? 1, animation);
      // The third place pops in after 0.1, the second after 0.2 and the first after 0.3, so the
      // best one comes last.
      popIn(stand, { delay: 0.1 * (steps.length - index) });
    },
  };
}

function rankRow(parent: Node, isOwn = false): Row<Standing> {
  const ground = picture(parent, isOwn ? 'area-rank/row-own' : 'ui/row', { name: 'rank-row', ...ROW });
  const { node } = ground;
  const place = medal(node, { dark: isOwn, x: -252, y: 3, scale: 0.9 });
  const plate = picture(node, isOwn ? 'area-rank/name-own' : 'area-rank/name', { x: -122, y: 3 }).node;
  const name = text(plate, '', { ...texts.note, colour: colours.white });
  hug(plate, name, 16, 110);
  const quiet = { ...texts.mark, colour: isOwn ? colours.white : colours.faded };
  text(node, '今日通关', quiet, { x: 56, y: 3 });
  const loud = { ...texts.heading, colour: isOwn ? colours.sun : colours.ink };
  const winners = text(node, '', loud, { x: 166, y: 3, width: 104, height: 54, overflow: 'shrink' });
  text(node, '咪波', quiet, { x: 250, y: 3 });
  return {
    node,
    show(standing) {
      // Sets the plain picture as well, because a row that showed the first place may be given
      // another standing later. The own row keeps its picture at any place.
      if (!isOwn) ground.picture = assets.picture(standing.place === 1 ? 'area-rank/row-first' : 'ui/row');
      place.show(standing.place);
      name.text = standing.name;
      // Place 0 means that the area isn't listed, so its number of winners is shown as a dash and
      // not as 0.
      winners.text = standing.place ? `${standing.winners}` : '-';
    },
  };
}
