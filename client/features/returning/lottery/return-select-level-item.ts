/*
 * Shows one level of the slot machine's reel as a card with a title and a picture. A card starts
 * with question marks and `map` 0, and `setMap` gives it another level as often as the reel reuses
 * it. The view reads `map` to tell which levels are on the reel and whether it may stop.
 */
import { assets, Component, type Label, Node, type Sprite } from '#engine';
import { type DrawMapInfo, EDrawMapType } from '#messages/activity';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

const looks: Record<EDrawMapType, { title: string; image: string }> = {
  [EDrawMapType.EDrawMapTypeChange]: { title: '变色砖块', image: 'lottery/colours' },
  [EDrawMapType.EDrawMapTypeUfo]: { title: '飞碟来了', image: 'lottery/ufo' },
  [EDrawMapType.EDrawMapTypeCountdown]: { title: '糖果倒计时', image: 'lottery/fuse' },
  [EDrawMapType.EDrawMapTypeRandom]: { title: '神秘砖块', image: 'lottery/hidden' },
  [EDrawMapType.EDrawMapTypeCoin]: { title: '金币满地', image: 'lottery/coins' },
};

/** A card of the reel. */
export class ReturnSelectLevelItem extends Component {
  levelTitle!: Label;
  levelImage!: Sprite;
  /** The id of the level that it shows; 0 before it shows any. */
  map = 0;

  setMap({ id, type }: DrawMapInfo): void {
    // The cast doesn't check the value: a type without an entry in `looks` gets the look of
    // `EDrawMapTypeChange`.
    const { title, image } = looks[type as EDrawMapType] ?? looks[EDrawMapType.EDrawMapTypeChange];
    this.map = id;
    this.levelTitle.text = title;
    this.levelImage.picture = assets.picture(image);
  }
}

/** Builds a card that shows no level yet. */
export function levelCard(parent: Node): ReturnSelectLevelItem {
  const node = parent.addChild(new Node('card'));
  picture(node, 'lottery/card');
  const levelImage = picture(node, 'lottery/unknown', { y: 34 });
  const levelTitle = text(node, '？？？', texts.line, { y: -98, width: 176, height: 44, overflow: 'shrink' });
  return node.add(ReturnSelectLevelItem, { levelTitle, levelImage });
}
