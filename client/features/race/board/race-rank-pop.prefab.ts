/*
 * Builds the board's popup and gives its parts to `RaceRankPop`, along with a function that builds
 * a lane for a seat. Each lane is a `RaceRankItem` whose parts carry the index of a layer in
 * `LAYERS`. The popup holds one container for each layer, in the same order, so that parts of one
 * lane can lie above the neighbouring lanes.
 */
import { Node, prefab } from '#engine';
import { SEATS } from '#schema/race';
import { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { button, caption, closeButton, fill, picture, ribbon, tag, text, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { colours, texts } from '#ui/theme';
import { carrot, helpButton, skipTip } from '../views';
import { RaceRankItem } from './race-rank-item';
import { RaceRankPop } from './race-rank-pop';

const LANE = { width: 708, height: 70 };
/** The layers above the lanes, the lowest first. */
const LAYERS = ['things', 'runners', 'words', 'emojis'] as const;

function lane(parent: Node, seat: number): RaceRankItem {
  // Centres the lanes around 0, with seat 0 at the top. Five seats would stand at 140, 70, 0, -70
  // and -140.
  const node = parent.addChild(new Node({ name: 'lane', y: LANE.height * ((SEATS - 1) / 2 - seat) }));
  // The index has to match the part's container in `containerList`. Both come from `LAYERS`, so a
  // reordered list keeps them in step.
  const lift = (part: Node, layer: (typeof LAYERS)[number]): Node =>
    part.add(AutoLayerItem, { index: LAYERS.indexOf(layer) }).node;
  // Makes a node without a picture. The two borders serve as x positions for `RaceRankItem`, and
  // `carrots` is the parent of the copied carrots.
  const place = (name: string, x: number): Node => node.addChild(new Node({ name, x }));
  const chalk = { name: 'chalk', opacity: 210 };

  const bg = fill(node, colours.white, { name: 'bg', ...LANE });
  const points = picture(node, 'race-track/grit', { name: 'points' }).node;
  // Drawn on a lane's upper edge, so the first lane goes without and the lines fall between lanes.
  if (seat > 0) fill(node, colours.white, { ...chalk, width: LANE.width, height: 4, y: LANE.height / 2 });
  fill(node, colours.white, { ...chalk, width: 5, height: LANE.height, x: -266 });
  picture(node, 'race-track/finish', { name: 'finish', x: 256 });

  const head = lift(avatar(node, 58, { x: -320 }), 'things');
  // `RaceRankItem` reads this width to put the place beside the racer, so a change here moves the
  // place too.
  const miboNode = lift(node.addChild(new Node({ name: 'runner', width: 50, height: 66 })), 'runners');
  const rankNode = lift(picture(node, 'race-track/bib', { name: 'place', active: false }).node, 'words');
  // Anchored at its right end, so that longer percents grow away from the racer, who stands to the
  // right of it.
  const rateTxt = text(node, '', texts.label, { name: 'rate', anchorX: 1 });
  const passed = { ...texts.label, colour: colours.sun };
  // Shares its x with `border-right`, where finished racers stand. On a final board `stepAside`
  // moves the racer away before the first award pops in.
  const item = itemIcon(node, 50, { name: 'award', x: 312, framed: true, active: false });
  const emojiAnim = node.addChild(new Node({ name: 'emoji', y: 14, active: false })).add(Spine);
  lift(rateTxt.node, 'words');
  lift(item.node, 'things');
  lift(emojiAnim.node, 'emojis');
  return node.add(RaceRankItem, {
    ...{ bg, points, head, miboNode, rankNode, rateTxt, item, emojiAnim },
    borderLeft: place('border-left', -266),
    borderRight: place('border-right', 312),
    emptyNode: text(node, '选手入场中...', texts.label, { name: 'empty', opacity: 190 }).node,
    arrowNode: picture(node, 'race-track/arrow', { name: 'arrow', active: false }).node,
    headBg: head.add(UiButton),
    clickNode: miboNode.add(UiButton),
    mibo: miboFigure(miboNode, { y: -31, scale: 0.26 }),
    passNode: tag(node, '通关', 'mint', { name: 'passed', x: -190, active: false }).node,
    passTxt2: lift(
      text(node, '通关', passed, { name: 'passed', x: -169, y: 16, anchorX: 1, active: false }).node,
      'words',
    ),
    rankTxt: text(rankNode, '', texts.amount),
    carrotList: lift(place('carrots', -62), 'things'),
    carrotNode: carrot(node, 54, { active: false }),
  });
}

/** A clay track with chalk lines, below a stand with bunting. */
export default prefab(
  () => {
    const node = new Node('race-rank-pop');
    const mask = veil(node);
    const popNode = picture(node, 'race-track/stadium', { name: 'stadium', y: -10 }).node;
    const listCon = popNode.addChild(new Node('lanes'));
    // Added after the lanes' node, so the layers come above the lanes, and each layer above the
    // one named before it.
    const containerList = LAYERS.map((name) => popNode.addChild(new Node(name)));
    // Both end buttons get the same position, so they would cover each other if they were shown
    // together.
    const end = (name: string, words: string) =>
      button(popNode, words, { name, size: 'large', width: 340, y: -456 }).button;
    node.add(RaceRankPop, {
      ...{ mask, popNode, listCon },
      skipTip: skipTip(node, -520),
      titleTxt: ribbon(popNode, '', { paint: 'sun', y: 534 }).label,
      uidTxt: caption(popNode, '', { name: 'room', x: -262, y: -392 }).label,
      closeBtn: closeButton(popNode, { x: 324, y: 516 }),
      helpBtn: helpButton(popNode, { x: -324, y: 516 }),
      okBtn: end('ok', '确定'),
      playBtn: end('play', '继续挑战'),
      // Adds a new lane to `listCon` at each call, so a seat should be asked for once.
      itemPf: (seat) => lane(listCon, seat),
      autoLayer: node.add(AutoLayerContainerParentShowNotUpdate, { containerList }),
      heads: node.add(HeadAtlasDialogBase),
    });
    return node;
  },
  'race',
  'race-track',
);
