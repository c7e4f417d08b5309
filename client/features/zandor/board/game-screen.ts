/*
 * Builds the node tree of a running game and hands back the parts that other code drives. The top
 * bar, the props bar and the tray are siblings under one root, which starts inactive. The builders
 * set only structure and starting looks; counts, covers and percentages are filled in later by the
 * ZandorProp and ZandorProgress components that receive the nodes here.
 */
import { I18n } from '#core/text/i18n';
import { Align, assets, Node } from '#engine';
import { InPlay } from '#ui/in-play';
import { iconButton, picture, redDot, text } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { miboFigure } from '#ui/mascot/figure';
import { BetweenCovers } from '#ui/screen/between-covers';
import { type Paint, texts } from '#ui/theme';
import { teaThings } from '../table';
import { tray } from './tray';
import { BAR_WIDTH, ZandorProgress } from './zandor-progress';
import { ZandorProp } from './zandor-prop';

function propButton(bar: Node, sign: string, words: string, paint: Paint, x: number): ZandorProp {
  const node = bar.addChild(new Node({ name: 'prop', x }));
  const { node: tile, button, face, icon, label } = iconButton(node, 'shuffle', words, { paint });
  icon.picture = assets.picture(sign);
  // The plus and the badge can share this corner because ZandorProp shows at most one of them: the
  // badge while the count is above zero, the plus when it is zero and more can still be earned.
  const corner = { x: 44, y: 40 };
  const { width, height } = face.node;
  const mask = picture(tile, 'zandor/dusk', { name: 'used-up', width, height }).node;
  label.node.parent!.siblingIndex = -1;
  return node.add(ZandorProp, {
    btn: button,
    mask,
    addNode: picture(tile, 'zandor/plus', { name: 'plus', ...corner }).node,
    countLabel: redDot(tile, '', corner).label,
  });
}

/** The progress bar. It leads from the place of its node to a postbox. */
function progress(bar: Node): ZandorProgress {
  const node = bar.addChild(new Node({ name: 'progress', y: -6, active: false }));
  const track = node.addChild(new Node({ name: 'track', x: 20 }));
  picture(track, 'zandor/track', { x: BAR_WIDTH / 2, width: BAR_WIDTH + 20 });
  // Anchored at its left end, so a new width extends it to the right only. ZandorProgress gives
  // the head the same number as its x: at 50% both are 183, which keeps the head on the edge of
  // the filling.
  const progressBarNode = picture(track, 'zandor/filling', { name: 'filling', anchorX: 0 }).node;
  picture(track, 'zandor/postbox', { x: BAR_WIDTH + 14, y: 16 });
  const scheduleLabel = text(track, '', texts.label, { name: 'percent', x: BAR_WIDTH / 2 });
  const progressBarBox = track.addChild(new Node({ name: 'head', y: 16 }));
  const miboSpineSetter = miboFigure(progressBarBox, { scale: 0.24 });
  return node.add(ZandorProgress, { progressBarBox, progressBarNode, scheduleLabel, miboSpineSetter });
}

function bar(parent: Node, name: string, edge: Partial<Align>): Node {
  return parent.addChild(new Node({ name, width: 400, height: 102 })).add(Align, { to: 'screen', ...edge }).node;
}

/** The tray, with the settings and the progress above it and the props below. */
export function gameScreen(parent: Node) {
  const gameBox = parent.addChild(new Node({ name: 'game', active: false }));
  gameBox.add(BetweenCovers);
  gameBox.add(InPlay);
  teaThings(gameBox);
  const top = bar(gameBox, 'top', { top: BELOW_VERSION });
  const bottom = bar(gameBox, 'props', { bottom: 40 });
  return {
    gameBox,
    quitBtn: iconButton(top, 'settings', '', { name: 'settings', x: -310, y: 8, scale: 0.8 }).button,
    scheduleBox: progress(top),
    cueProp: propButton(bottom, 'zandor/hint', I18n.instance.trans('zandor_hint'), 'lilac', -120),
    randomProp: propButton(bottom, 'ui/icon-shuffle', '洗牌', 'coral', 120),
    ...tray(gameBox, { y: 14 }),
  };
}
