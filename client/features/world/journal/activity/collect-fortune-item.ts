/*
 * Fills one row of an activity's list with a costume, its name and how it is won. Whether the
 * player owns it picks one of two looks, and init applies that look's picture, colours, words and
 * figure's move together.
 */
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { colours } from '#ui/theme';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { costumeName } from '../page';

const { ink, cream, coral } = colours;

/**
 * Both looks need the same keys, because init reads them without asking which look it has.
 */
const looks = {
  missing: {
    banner: 'journal/set-missing',
    ground: ink,
    words: cream,
    status: '未获得',
    statusWords: 0xffea00,
    statusGround: ink,
    move: 'Unlock1',
  },
  owned: {
    banner: 'journal/set-owned',
    ground: cream,
    words: ink,
    status: '已获得',
    statusWords: cream,
    statusGround: coral,
    move: 'Jump1',
  },
};

/** A costume of the set, and how it is won. */
export class CollectFortuneItem extends Component {
  spine!: ScatteredSpineSetter;
  skinName!: Label;
  obtainLabel!: Label;
  descLabel!: Label;
  bannerSprite!: Sprite;
  descNode!: Node;
  obtainNode!: Node;

  /**
   * Sets everything that differs between the looks, so a second call with another costume leaves
   * nothing of the first.
   */
  init(costumeId: number, isOwned = false): void {
    const look = isOwned ? looks.owned : looks.missing;
    this.spine.wear(costumeId, look.move);
    this.skinName.text = costumeName(costumeId);
    this.bannerSprite.picture = assets.picture(look.banner);
    this.descNode.tint = look.ground;
    // A costume without a configuration gets an empty description, and the row still shows.
    this.descLabel.text = MiboWorldDataManager.instance.getCollectFortuneSkinOnceCfg(costumeId)?.desc ?? '';
    this.descLabel.node.tint = look.words;
    this.obtainLabel.text = look.status;
    this.obtainLabel.node.tint = look.statusWords;
    this.obtainNode.tint = look.statusGround;
  }
}
