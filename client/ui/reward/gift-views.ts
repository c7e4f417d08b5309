import { assets, Node, type NodeFields, Particles } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { button, picture, ribbon, richText, row, text, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { swing } from '#ui/motion';
import { colours, texts } from '#ui/theme';
import { Light } from './light';

/** The atlas that gifts are shown with. */
export const GIFT_ATLAS = 'reward';

/** The light behind a gift, with paper that rains from above. */
export function light(parent: Node, fields?: NodeFields): Light {
  const node = parent.addChild(new Node({ name: 'light', ...fields }));
  const glow = (tint: number, size: number, opacity: number) =>
    picture(node, 'reward/glow', { name: 'glow', width: size, height: size, tint, opacity });
  glow(colours.sun, 760, 120);
  const wheels = [
    picture(node, 'reward/rays', { name: 'rays', width: 900, height: 900, tint: colours.sun, opacity: 150 }).node,
    picture(node, 'reward/rays', { name: 'rays', width: 660, height: 660, opacity: 130, angle: 15 }).node,
  ];
  glow(colours.white, 420, 170);
  const scraps = [colours.coral, colours.sun, colours.mint, colours.lilac].map((tint, index) =>
    node.addChild(new Node({ name: 'paper', width: 120, height: 20, x: (index - 1.5) * 40, y: 20 })).add(Particles, {
      picture: assets.picture(index % 2 ? 'reward/star' : 'reward/ribbon'),
      count: 9,
      life: [1.6, 2.6],
      direction: [40, 140],
      speed: [380, 760],
      gravity: 620,
      spin: [-360, 360],
      startSize: [16, 26],
      endSize: 18,
      startTint: tint,
      endTint: tint,
    }),
  );
  return node.add(Light, { wheels, paper: scraps });
}

/** The ground of a dialog in which the player gets something: darkness, light, a sign above and a button below. */
export function gift(name: string, title: string) {
  const node = new Node(name);
  const backdrop = veil(node);
  // Gifts often lie over a screen that is just as festive, so nothing of it may show through.
  backdrop.opacity = 255;
  return {
    node,
    backdrop,
    light: light(node, { y: 150 }),
    title: ribbon(node, title, { name: 'title', paint: 'sun', y: 455, width: 420 }).label,
    confirm: button(node, '', { name: 'confirm', size: 'large', y: -420 }),
  };
}

/** A `gift` with an item, which floats over the player's mibo, with its name and what it is good for. */
export function itemGift(name: string) {
  const ground = gift(name, '获得奖励');
  const { node } = ground;
  const mibo = fan(node, -112, 0.78);
  const item = itemIcon(floating(node, 250), 240);
  const nameLabel = text(node, '', texts.title, { name: 'name', y: -168 });
  const card = row(node, 660, 116, { name: 'card', y: -272 });
  const descLabel = richText(card, '', texts.line, { name: 'desc', y: 3, width: 610, wrap: true });
  return { ...ground, fan: mibo, item, nameLabel, descLabel };
}

/** The player's own mibo, with its feet at a height. */
export function fan(parent: Node, y: number, scale: number): ScatteredSpineSetter {
  return miboFigure(parent, { name: 'fan', y, scale });
}

/** A place that floats up and down. */
export function floating(parent: Node, y: number): Node {
  const node = parent.addChild(new Node({ name: 'floating', y: y - 7 }));
  swing(node, 1.1, { y: y + 7 }, { y: y - 7 });
  return node;
}
