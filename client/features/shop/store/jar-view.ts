import { assets, Layout, Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, tag, text } from '#ui/kit';
import { buttonSizes, colours, texts } from '#ui/theme';

/** What jars hold: the word on their lids, and how many pictures show them, each with another filling. */
const wares = {
  diamond: { title: '钻石', fillings: 6 },
  coin: { title: '星球币', fillings: 3 },
  mushroom: { title: '蘑菇', fillings: 3 },
};

export type Ware = keyof typeof wares;

/** The size of a jar, from the top of its lid to the foot of its price. The node's origin is on the shelf. */
export const JAR = { width: 220, above: 192, below: 122 };

const PRICE = buttonSizes.medium.text;
const LONG_PRICE = 32;

/** What all jars have: glass, a word on the lid, a plate on the shelf's edge, and a tag below. It is all one button. */
export function jarParts(parent: Node, name: string, glass: string, title: string) {
  const height = JAR.above + JAR.below;
  const node = parent.addChild(new Node({ name, width: JAR.width, height, anchorY: JAR.below / height }));
  const jar = picture(node, glass, { name: 'jar', y: -8, anchorY: 0 });
  const titleLabel = text(jar.node, title, texts.note, { y: 170 });
  const priceTag = picture(node, 'store/tag', { name: 'price', y: -34, anchorY: 1 });
  const plate = picture(node, 'store/plate', { name: 'plate', y: -19 }).node;
  plate.add(Layout, { padding: [16, 0, 16, 0] });
  const countLabel = text(plate, '', texts.line, { name: 'count' });
  const line = priceTag.node.addChild(new Node({ name: 'line', y: -46 }));
  line.add(Layout, { spacingX: 4 });
  const buyBtn = node.add(UiButton, { animationNode: priceTag.node });
  return { node, jar, titleLabel, priceTag, plate, countLabel, line, buyBtn };
}

export type JarView = ReturnType<typeof jarView>;

/** A jar of one currency, with its amount and its price. */
export function jarView(parent: Node, name: string, ware: Ware) {
  const { title, fillings } = wares[ware];
  const { node, jar, priceTag, plate, countLabel, line, buyBtn } = jarParts(parent, name, `store/${ware}-0`, title);
  const bonusLabel = text(plate, '', { ...texts.note, colour: colours.night }, { name: 'bonus' });
  const bonusTag = tag(node, '加赠', 'sun', { name: 'bonus-tag', x: 66, y: 122, angle: -12 }).node;
  const soldOut = tag(node, '今日售罄', 'white', { name: 'sold-out', y: 70, angle: 10, scale: 1.15 }).node;
  const markSprite = picture(line, 'store/diamond', { name: 'mark', width: 38, height: 38 });
  const priceLabel = text(line, '', PRICE);
  return {
    node,
    buyBtn,
    fill(place: number): void {
      jar.picture = assets.picture(`store/${ware}-${place < fillings ? place : 0}`);
    },
    showAmount(count: number, bonus = 0): void {
      countLabel.text = `${count}`;
      bonusLabel.text = ` + ${bonus}`;
      bonusLabel.node.active = bonus > 0;
      bonusTag.active = bonus > 0;
    },
    showPrice(words: string, { mark = '', isLong = false, isSoldOut = false } = {}): void {
      markSprite.node.active = mark !== '';
      if (mark) markSprite.picture = assets.picture(`store/${mark}`);
      priceTag.picture = assets.picture(isSoldOut ? 'store/tag-white' : 'store/tag');
      priceLabel.node.tint = isSoldOut ? colours.faded : PRICE.colour;
      Object.assign(priceLabel, {
        text: words,
        size: isLong ? LONG_PRICE : PRICE.size,
        outline: isSoldOut ? null : PRICE.outline,
      });
      jar.grey = isSoldOut;
      soldOut.active = isSoldOut;
    },
  };
}
