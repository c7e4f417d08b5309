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

/** The middle of the track, and the line of words below it, seen from there. */
const TRACK_Y = -20;
const WORDS_Y = -43;

const station = (parent: Node, name: string): Node => parent.addChild(new Node({ name, y: TRACK_Y, active: false }));
const tick = (parent: Node, size: number, x: number, y: number): Node =>
  picture(parent, 'race-rush/got', { name: 'get-tip', width: size, height: size, x, y, active: false }).node;

function sprintStation(parent: Node, percent: number): SprintStation {
  const node = station(parent, 'sprint');
  const prize = node.addChild(new Node('prize'));
  const item = itemIcon(prize, 58, { y: 4 });
  const cover = picture(prize, 'race-rush/secret', { name: 'cover', y: 4 }).node;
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
  // Other activities have a station at 75.
  const rateTxt = text(node, `${percent}%`, texts.mark, { x: percent > 75 ? 22 : 0, y: WORDS_Y }).node;
  return { node, prize, item, cover, tick: tick(prize, 30, 22, -16), rateTxt, burst };
}

function cardStation(parent: Node): Node {
  const node = station(parent, 'card-bag');
  const con = node.addChild(new Node({ name: 'con', scale: 0.7 }));
  picture(con, 'race-rush/stem', { name: 'progress-line', anchorY: 0, y: -28, height: 130 });
  const bubble = con.addChild(new Node({ name: 'bubble', y: 92 }));
  picture(bubble, 'race-rush/bubble', { name: 'bg' });
  itemIcon(bubble, 62, { name: 'pic' });
  tick(bubble, 42, -28, -24);
  text(node, '', texts.mark, { name: 'progress-label', x: -32, y: 62, anchorX: 1 });
  return node;
}

function bubbleStation(parent: Node, name: string, tint: number): Node {
  const node = station(parent, name);
  const bubble = node.addChild(new Node('con')).addChild(new Node({ name: 'bubble', y: 6 }));
  picture(bubble, 'race-rush/bubble', { name: 'bg', width: 58, height: 58, tint });
  itemIcon(bubble, 42, { name: 'coin', y: 2 });
  text(bubble, '', texts.label, { name: 'txt', y: -16, scale: 0.8 });
  text(node, '', texts.mark, { name: 'rateTxt', y: WORDS_Y });
  return node;
}

function scoreCounter(parent: Node): ScoreCounter {
  const { node } = picture(parent, 'ui/caption', {
    name: 'score',
    x: -84,
    y: 88,
    width: 124,
    active: false,
    zIndex: 2,
  });
  const coin = itemIcon(node, 46, { name: 'coin', x: -52 });
  const flyer = node.addChild(new Node({ name: 'flyer', active: false }));
  flyer.addChild(new Node({ name: 'coin', width: 42, height: 42 })).add(Sprite, { autoSize: false });
  picture(flyer, 'race-rush/spark', { name: 'light', width: 60, height: 60, active: false });
  return node.add(ScoreCounter, { coin, scoreTxt: text(node, '', texts.mark, { x: 14 }), flyer });
}

/** The bar, hidden, 700 × 180. It needs the atlases "race" and "race-rush". */
export function rushBar(parent: Node): RaceRush {
  const { node } = picture(parent, 'race-rush/field', { name: 'race-rush', active: false });
  const trail = picture(node, 'race-rush/trail', { name: 'trail', anchorX: 0, x: xOf(0) - 24, y: TRACK_Y }).node;
  picture(node, 'race-rush/finish', { name: 'finish', x: TRACK_WIDTH / 2 + 4, y: TRACK_Y });
  const cardProgressItemPrefab = cardStation(node);
  const itemNodes = SPRINT_GOALS.map((percent) => sprintStation(node, percent));
  const miboNode = node.addChild(new Node({ name: 'runner', y: TRACK_Y - 12, zIndex: 1 }));
  const time = picture(node, 'ui/caption', { name: 'time', x: -252, y: 88, width: 168, active: false }).node;
  picture(time, 'race-rush/watch', { x: -72, y: 2 });
  text(node, '进度', texts.mark, { x: -268, y: TRACK_Y + WORDS_Y });
  return node.add(RaceRush, {
    miboNode,
    mibo: miboFigure(miboNode, { scale: 0.29 }),
    rateTxt: text(node, '', texts.label, { name: 'rate', x: -232, y: TRACK_Y + WORDS_Y, anchorX: 0 }),
    trail,
    timeTxt: text(time, '', texts.mark, { x: 14 }),
    helpBtn: helpButton(node, { x: -338, y: -66, width: 52, height: 52, zIndex: 2 }),
    itemNodes,
    cardProgressItemPrefab,
    redCon: bubbleStation(node, 'shearing', colours.lilac),
    scoreItem: bubbleStation(node, 'points', colours.white),
    scoreCon: scoreCounter(node),
  });
}
