/*
 * Builds the controls that lie over the map and hands them to MiboMoveUiLayer, which gives them
 * their behaviour. Helpers draw the signs and pin them to the screen's edges. What signs and
 * playControls return is named after the layer's fields, so hud can spread it straight into the
 * component. The gift's flight is made before the layer, because the layer holds it as a field.
 */
import { Align, Node, type NodeFields } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, picture, redDot, richText, tag, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { Spine } from '#ui/mascot/spine';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { colours, faded, texts } from '#ui/theme';
import { regionBubble } from '../map/mibo-move-bubble';
import { BirdCalls } from './bird-calls';
import { GiftFlight } from './gift-flight';
import { MiboMoveUiLayer } from './mibo-move-ui-layer';

type Edges = Partial<Pick<Align, 'top' | 'bottom' | 'left' | 'right'>>;

/**
 * Returns the same node, so that a call can wrap the making of a node and go on with it.
 */
function pin(node: Node, edges: Edges): Node {
  node.add(Align, { to: 'screen', ...edges });
  return node;
}

/** A luggage tag with a picture, and its name on the lower end. */
function luggageTag(parent: Node, name: string, words: string, edges: Edges): UiButton {
  const { node } = picture(parent, `world-hud/tag-${name}`, { name });
  text(node, words, texts.mark, { y: -46 });
  return pin(node, edges).add(UiButton);
}

function plank(parent: Node, name: string, fields: NodeFields): Node {
  return picture(parent, 'world-hud/plank', { name, ...fields }).node;
}

/** The signpost at the top: the way back, where the player is, and how far they have come today. */
function signs(parent: Node) {
  const back = pin(picture(parent, 'world-hud/arrow', { name: 'back' }).node, { top: BELOW_VERSION, left: 14 });
  text(back, '返回', texts.line, { x: 10, y: 4 });
  const place = pin(plank(parent, 'place', { width: 420 }), { top: BELOW_VERSION });
  // The sign is pinned at the top alone, which leaves x free. The small shift makes room for the
  // arrow on the left.
  place.x = 22;
  const posTxt = richText(
    place,
    '',
    { ...texts.line, colour: colours.white },
    { y: 4, width: 376, height: 48, overflow: 'shrink' },
  );
  const steps = pin(picture(parent, 'world-hud/steps', { name: 'steps' }).node, { top: BELOW_VERSION + 92, left: 20 });
  const eatTxt = text(steps, '0', texts.note, { x: 26, y: 2, width: 60, height: 40, overflow: 'shrink' });
  const help = pin(picture(parent, 'world-hud/help', { name: 'help' }).node, { top: BELOW_VERSION - 4, right: 18 });
  // There is no ranking to open, so players don't see this button.
  const rank = pin(picture(parent, 'ui/icon-rank', { name: 'rank', active: false }).node, {
    top: BELOW_VERSION + 100,
    right: 24,
  });
  return { posTxt, eatTxt, backBtn: back.add(UiButton), helpBtn: help.add(UiButton), rankBtn: rank.add(UiButton) };
}

/** The play button with its countdown, and the hint that stands in its place. */
function playControls(parent: Node) {
  // The button starts hidden and the hint visible. MiboMoveUiLayer.setPlayEnable swaps the two, so
  // they can share the place at the bottom.
  const playGame = button(parent, '开始挑战', { name: 'play', size: 'large', width: 380, active: false });
  picture(pin(playGame.node, { bottom: 34 }), 'world-hud/play-trim', { name: 'trim', y: 5 });
  const playTip = pin(plank(parent, 'hint', { width: 390 }), { bottom: 44 });
  const bottomLabel = text(playTip, '', { ...texts.line, colour: colours.cream }, { y: 4 });
  const timeNode = pin(picture(parent, 'world-hud/slip', { name: 'time', active: false }).node, { bottom: 166 });
  const timeTxt = text(timeNode, '剩余时间：09分59秒', texts.note, { y: 2 });
  // Fits the slip to its text, for which the sample time above gives a first width.
  hug(timeNode, timeTxt, 30);
  return { playGame, playTip, bottomLabel, timeNode, timeTxt };
}

/** Signposts and luggage tags around the edge of the map. */
export function hud(parent: Node): MiboMoveUiLayer {
  const node = parent.addChild(new Node('hud'));
  const UFOSp = pin(node.addChild(new Node({ name: 'ufo', width: 110, height: 90 })), {
    top: BELOW_VERSION + 106,
    right: 40,
  }).add(Spine);
  const banner = pin(node.addChild(new Node({ name: 'banner', height: 100 })), { top: 226 });
  const miboMoveBubble = regionBubble(banner);
  const moveBtn = luggageTag(node, 'teleport', '传送', { left: 20, bottom: 26 });
  const myGiftBtn = luggageTag(node, 'my-gift', '我的礼物', { right: 20, bottom: 26 });
  const target = myGiftBtn.node;
  redDot(target, '', { x: 54, y: 56, scale: 0.7 }).node.add(RedDotUi, { path: 'game,world,dynamic' });
  // Starts at scale 0, so it can't be seen until GiftFlight lets it pop up at the end of a flight.
  const myGiftNew = tag(target, '新', 'coral', { name: 'new', x: -52, y: 56, scale: 0, angle: 12 }).node;
  const ceShiLabel = text(node, '', faded(texts.mark), { name: 'raw-place' });
  pin(ceShiLabel.node, { bottom: 1 });
  const controls = { ...signs(node), ...playControls(node), UFOSp, miboMoveBubble, moveBtn, myGiftBtn };
  // Must have the same parent as the button: GiftFlight uses the button's x and y as the end of
  // the gift's path, and they mean the same point only among siblings.
  const fateGift = node.addChild(new Node({ name: 'fate-gift', active: false }));
  node.add(BirdCalls);
  const flight = node.add(GiftFlight, { fateGift, target, myGiftNew });
  // Keys are matched to the layer's fields by name, so a part that is renamed here has to be
  // renamed there too.
  return node.add(MiboMoveUiLayer, { ...controls, flight, ceShiLabel });
}
