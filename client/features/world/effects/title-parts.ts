import { assets, Mask, Node, type NodeFields } from '#engine';
import { firework } from '#ui/firework/firework';
import { picture, text } from '#ui/kit';
import type { Spine } from '#ui/mascot/spine';
import { colours, texts } from '#ui/theme';
import { listed } from './effect-prefab';
import { Follower } from './title/follower';
import {
  WATER,
  WorldEffectConfession,
  WorldEffectNortheast,
  WorldEffectSnow,
  WorldEffectTreasure,
} from './title/loaded-effects';
import * as looks from './title/looks';
import {
  WorldEffectFlower,
  WorldEffectFood,
  WorldEffectMusic,
  WorldEffectOOTD,
  WorldEffectParty,
} from './title/particle-effects';
import { TitleFigure } from './title/title-figure';
import { WorldEffectQixi } from './title/world-effect-qixi';
import { WorldFlag } from './title/world-flag';
import { WorldEffectBase } from './world-effect-base';

/** The flag, and the parts that the mibo itself controls, too. The mibo hands these to the flag's `bindNode`. */
interface TitleParts {
  worldFlag: WorldFlag;
  rainbowNode: Node;
  footEff: Spine;
  northeastNode: Node;
  treasureNode: Node;
}

/** All is drawn for a figure of this scale, which is 145 tall. */
const DRAWN_FOR = 0.5;
const QUALITIES = [1, 2, 3, 4, 5];

/** A part is hidden until a title asks for it. */
const part = (parent: Node, name: string, fields?: NodeFields): Node =>
  parent.addChild(new Node({ name, active: false, ...fields }));

/**
 * Makes all parts that titles put around a mibo. The mibo stands on the anchor of `mascot`. The parts lie behind and
 * before `figure`, whose `zIndex` is 0, and take its size. Needs the atlas `world-titles`.
 */
export function titleParts(mascot: Node, figure: Node): TitleParts {
  const scale = figure.scaleY / DRAWN_FOR;
  const layer = (name: string, zIndex: number) => mascot.addChild(new Node({ name, zIndex, scale }));
  const following = (name: string, zIndex: number) => layer(name, zIndex).add(Follower, { figure }).node;
  const seat = layer('seat', 1);
  const behind = following('behind', -1);
  const node = part(following('before', 3), 'flag');
  const worldFlag = node.add(WorldFlag, {
    ...words(node.addChild(new Node({ name: 'top', y: 152, scale: 1 / scale }))),
    ringNode: picture(node, 'world-titles/halo', { name: 'halo', y: 156, active: false }).node,
    wingNode: picture(behind, 'world-titles/wings', { name: 'wings', y: 70, active: false }).node,
    // The tree stands on the right, because the tile's own tree grows on the left of its first guest.
    schoolNode: part(behind, 'school', { scaleX: -1 }).add(TitleFigure).node,
    OOTDNode: part(node, 'ootd').add(WorldEffectOOTD, { starPrefab: looks.stars, switchPrefab: looks.changingPuff }),
    flowerNode: flowerFall(node, { active: false }),
    qixiNode: qixi(part(layer('company', 4), 'qixi')),
    partyNode: part(node, 'party').add(WorldEffectParty, { musicPrefab: looks.streamers }),
    foodNode: part(node, 'food').add(WorldEffectFood, { musicPrefab: looks.dumplings }),
    snowNode: part(node, 'snow').add(WorldEffectSnow, { prefabName: listed('snow', looks.ownSnow) }),
    musicNode: part(node, 'music').add(WorldEffectMusic, { musicPrefab: looks.notes }),
    confessionNode: part(behind, 'confession').add(WorldEffectConfession, {
      prefabName: listed('confession', looks.loveLight),
    }),
  });
  return {
    worldFlag,
    rainbowNode: part(layer('sky', -2), 'rainbow').add(TitleFigure).node,
    footEff: part(seat, 'car').add(TitleFigure),
    northeastNode: bath(part(seat, 'northeast')),
    treasureNode: clouds(part(seat, 'treasure')),
  };
}

function words(top: Node) {
  const bigFlag = picture(top, 'world-titles/couplet', { name: 'big-flag', y: 24 }).node;
  const line = (y: number) => text(bigFlag, '', { ...texts.mark, colour: colours.ink }, { y });
  const style = { ...texts.label, colour: colours.white, outline: { colour: colours.cream, width: 8 } };
  return {
    flags: QUALITIES.map((quality) => assets.picture(`world-titles/flag-${quality}`)),
    flag: picture(top, 'world-titles/flag-1', { name: 'small-flag' }),
    txt: text(top, '', style),
    bigFlag,
    bigLabel1: line(17),
    bigLabel2: line(-13),
  };
}

function qixi(node: Node): Node {
  const heartSpine = part(node, 'heart', { x: 56, y: 132 }).add(TitleFigure);
  return node.add(WorldEffectQixi, { heartSpine, birdPrefab: looks.bird }).node;
}

function bath(node: Node): Node {
  listed(WATER, looks.bathWater);
  return node.add(WorldEffectNortheast, { prefabName: listed('northeast', looks.steam) }).node;
}

function clouds(node: Node): Node {
  const cloud = picture(node, 'world-titles/cloud-tail', { x: -76, y: 14 }).node;
  const cloudP = picture(node, 'world-titles/cloud', { y: -4 }).node;
  return node.add(WorldEffectTreasure, { cloud, cloudP }).node;
}

/** Petals that fall from 180 above the node. */
export function flowerFall(parent: Node, fields?: NodeFields): WorldEffectFlower {
  const node = parent.addChild(new Node({ name: 'Flower', ...fields }));
  return node.add(WorldEffectFlower, { flowerPrefab: looks.petals });
}

/** For a flag's `salonNode`: a splash of paint that a mibo stands in. */
export function salonPaint(parent: Node, fields?: NodeFields): Node {
  const node = part(parent, 'salon', { zIndex: -1, ...fields });
  const mask = node.addChild(new Node({ name: 'mask', width: 260, height: 130 })).add(Mask).node;
  picture(mask, 'world-titles/paint', { name: 'paint_img' });
  return node;
}

/** For a flag's `gardenNode`: fireworks behind a mibo. */
export const gardenFireworks = (parent: Node, fields?: NodeFields): Node =>
  firework(parent, { name: 'garden', active: false, zIndex: -1, scale: 0.75, ...fields }).node;

/** Snow on the whole screen. The parent must be in the middle of the screen. */
export function snowfall(parent: Node, fields?: NodeFields): WorldEffectBase {
  const node = parent.addChild(new Node({ name: 'snowfall', ...fields }));
  return node.add(WorldEffectBase, { prefabName: listed('snow-screen', looks.screenSnow) });
}
