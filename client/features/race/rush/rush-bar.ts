/*
 * Builds the bar's nodes in code and hands them to RaceRush, which moves the runner and lets the
 * stations place, fill and show their parts. Stations, counter and time start inactive, since each
 * depends on an activity that may not be open. Some parts are found again by name in a copy, as
 * ScoreCounter does with "coin" and "light", so a name can't be changed here alone.
 */
import { assets, Node, Particles, Sprite } from '#engine';
import { SPRINT_GOALS } from '#schema/race';
import { itemIcon } from '#ui/item/item-views';
import { picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { colours, texts } from '#ui/theme';
import { helpButton } from '../views';
import { RaceRush } from './race-rush';
import { ScoreCounter } from './score-counter';
import type { SprintStation } from './sprint-stations';
import { TRACK_WIDTH, xOf } from './stations';

/**
 * The middle of the track. Each activity has a row of its own, so that four of them fit: blocks stand on the track with
 * their percents above them, bags float above those, and bubbles lie on the lawn.
 */
const TRACK_Y = -6;
/**
 * Both are measured from a station, which itself stands at -6: in the bar the signs lie at 34 and
 * the lawn at -57.
 */
const [SIGNS_Y, LAWN_Y] = [40, -51];

const station = (parent: Node, name: string): Node => parent.addChild(new Node({ name, y: TRACK_Y, active: false }));
const tick = (parent: Node, size: number, x: number, y: number): Node =>
  picture(parent, 'race-rush/got', { name: 'get-tip', width: size, height: size, x, y, active: false }).node;

/**
 * The words are a child of the sign, so hiding the sign hides them, too. At this scale it is about
 * 55 wide.
 */
function percentSign(parent: Node, name: string, words = ''): Node {
  const { node } = picture(parent, 'ui/caption', { name, y: SIGNS_Y, width: 72, scale: 0.76 });
  text(node, words, texts.mark);
  return node;
}

function sprintStation(parent: Node, percent: number): SprintStation {
  const node = station(parent, 'sprint');
  // Block, cover and tick hang on this inner node because `pass` makes it hop. The percent and the
  // burst hang on the station and stay where they are.
  const prize = node.addChild(new Node('prize'));
  const item = itemIcon(prize, 54);
  const cover = picture(prize, 'race-rush/secret', { name: 'cover', width: 50, height: 56 }).node;
  // Inactive until `sparkle` wakes the node and restarts the particles, which it does for the
  // reveal and again for the gain.
  const burst = node.addChild(new Node({ name: 'burst', active: false })).add(Particles, {
    picture: assets.picture('race-rush/spark'),
    count: 12,
    life: [0.4, 0.7],
    direction: [0, 360],
    speed: [90, 190],
    spin: [-200, 200],
    startSize: [18, 28],
    endSize: 4,
  });
  const rateTxt = percentSign(node, 'rate', `${percent}%`);
  return { node, prize, item, cover, tick: tick(prize, 30, 20, 22), rateTxt, burst };
}

function cardStation(parent: Node): Node {
  const node = station(parent, 'card-bag');
  // Only the bag and its stem are scaled. The bag's centre comes to 22 + 92 × 0.66, about 83 above
  // the station and so clear of the percent sign at 40.
  const con = node.addChild(new Node({ name: 'con', y: 22, scale: 0.66 }));
  picture(con, 'race-rush/stem', { name: 'progress-line', anchorY: 0, height: 92 });
  const bubble = con.addChild(new Node({ name: 'bubble', y: 92 }));
  picture(bubble, 'race-rush/bubble', { name: 'bg' });
  itemIcon(bubble, 62, { name: 'pic' });
  tick(bubble, 42, -28, -24);
  percentSign(node, 'progress-label');
  return node;
}

function bubbleStation(parent: Node, name: string, width: number, tint: number): Node {
  const node = station(parent, name);
  const bubble = node.addChild(new Node({ name: 'con', y: LAWN_Y })).addChild(new Node({ name: 'bubble', width }));
  picture(bubble, 'ui/caption', { name: 'bg', width, tint });
  // Keeps the coin's centre 21 from the left edge at either width: x is -12 for 66 and -31 for
  // 104.
  itemIcon(bubble, 38, { name: 'coin', x: 21 - width / 2, y: 2 });
  text(bubble, '', texts.mark, { name: 'txt', x: 16, scale: 0.9 });
  // The percent, in chalk on the track.
  text(node, '', texts.amount, { name: 'rateTxt', x: -7, anchorX: 1, scale: 0.85 });
  return node;
}

function scoreCounter(parent: Node): ScoreCounter {
  const { node } = picture(parent, 'ui/caption', {
    name: 'score',
    x: -98,
    y: 88,
    width: 124,
    active: false,
    zIndex: 2,
  });
  const coin = itemIcon(node, 46, { name: 'coin', x: -52 });
  const flyer = node.addChild(new Node({ name: 'flyer', active: false }));
  // The picture is set on each copy in flight. Without `autoSize` it keeps to 42 × 42, whatever
  // the size of the icon.
  flyer.addChild(new Node({ name: 'coin', width: 42, height: 42 })).add(Sprite, { autoSize: false });
  picture(flyer, 'race-rush/spark', { name: 'light', width: 60, height: 60, active: false });
  return node.add(ScoreCounter, { coin, scoreTxt: text(node, '', texts.mark, { x: 14 }), flyer });
}

/** The bar, hidden, 700 × 180. It needs the atlases "race" and "race-rush". */
export function rushBar(parent: Node): RaceRush {
  const { node } = picture(parent, 'race-rush/field', { name: 'race-rush', active: false });
  // Anchored at its left end, so that a greater width stretches it towards the runner. At 0
  // percent the runner stands at xOf(0) + 10, which makes the trail 34 wide.
  const trail = picture(node, 'race-rush/trail', { name: 'trail', anchorX: 0, x: xOf(0) - 24, y: TRACK_Y }).node;
  picture(node, 'race-rush/finish', { name: 'finish', x: TRACK_WIDTH / 2 + 4, y: TRACK_Y });
  const cardProgressItemPrefab = cardStation(node);
  const itemNodes = SPRINT_GOALS.map((percent) => sprintStation(node, percent));
  // Copies of stations join the bar later; the zIndex keeps the runner in front of them, while
  // counter and help button, at 2, stay in front of the runner.
  const miboNode = node.addChild(new Node({ name: 'runner', y: TRACK_Y - 12, zIndex: 1 }));
  // RaceRush shows the time by switching on the parent of its text, so the text must be a direct
  // child of this node.
  const time = picture(node, 'ui/caption', { name: 'time', x: -262, y: 88, width: 168, active: false }).node;
  picture(time, 'race-rush/watch', { x: -72, y: 2 });
  return node.add(RaceRush, {
    miboNode,
    mibo: miboFigure(miboNode, { scale: 0.29 }),
    rateTxt: text(node, '', texts.label, { name: 'rate', x: -306, y: TRACK_Y + LAWN_Y, anchorX: 0 }),
    trail,
    timeTxt: text(time, '', texts.mark, { x: 14 }),
    helpBtn: helpButton(node, { x: -338, y: -66, width: 52, height: 52, zIndex: 2 }),
    itemNodes,
    cardProgressItemPrefab,
    redCon: bubbleStation(node, 'shearing', 66, colours.lilac),
    scoreItem: bubbleStation(node, 'points', 104, colours.white),
    scoreCon: scoreCounter(node),
  });
}
