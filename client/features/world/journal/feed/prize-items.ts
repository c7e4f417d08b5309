/*
 * Fills the postcards of the feed that name a prize and, if there was one, the helper.
 * `PrizeItem.init` does the shared part, choosing between the two boxes and placing the label, and
 * then calls `showPrize`, where each subclass reads its prize from the entry: a costume from
 * `name`, blocks and cards from `awardInfo`. The nodes come from the builders in the feed page and
 * must be set before `init`.
 */
import { use } from '#core/feature';
import { Log } from '#core/log';
import { bringTypedLetters } from '#core/text/typed-letters';
import type { Label, Node } from '#engine';
import type { UserTrendData } from '#messages/world';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { ItemIcon } from '#ui/item/item-icon';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { Place } from '#ui/place';
import { Block } from '../../../block/block.api';
import { CardCollection } from '../../../card/card.api';
import { FIRST_SKIN } from '../../../costume/costume.api';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { costumeName } from '../page';
import { WorldDynamicItem } from './dynamic-items';

/** A postcard about something that was won, alone or with somebody's help. */
abstract class PrizeItem extends WorldDynamicItem {
  /** Names the prize. */
  label!: Label;
  commonBox!: Node;
  helpedBox!: Node;
  helperName!: Label;
  helperHead!: Node;
  heads!: HeadAtlasDialogBase;
  /**
   * The label's height with and without a helper; it sits lower when the helper's box needs the
   * room above it. Subclasses may replace both values, as `init` reads them only when it runs.
   */
  protected readonly labelY = { helped: 80, alone: 108 };

  init(trend: UserTrendData): void {
    const { nickName, headUrl } = trend;
    // Either a name or a picture is enough, so a helper with an empty name still counts as one.
    const wasHelped = Boolean(nickName || headUrl);
    this.helpedBox.active = wasHelped;
    this.commonBox.active = !wasHelped;
    this.label.node.y = wasHelped ? this.labelY.helped : this.labelY.alone;
    if (wasHelped) {
      bringTypedLetters();
      this.helperName.text = nickName;
      this.heads.setAvatar(this.helperHead, headUrl);
    }
    this.showPrize(trend);
  }

  protected abstract showPrize(trend: UserTrendData): void;
}

/** A costume. */
export class DynamicItem3 extends PrizeItem {
  mibo!: ScatteredSpineSetter;
  /** Marks a costume of the activity's set. */
  badge!: Node;
  titleBg!: Node;

  protected showPrize({ name }: UserTrendData): void {
    // The id arrives as text. An empty, zero or unreadable one falls back to the first costume, so
    // the figure always gets something to wear.
    const id = Number(name) || FIRST_SKIN;
    this.label.text = costumeName(id);
    this.mibo.wear(id);
    this.badge.active = MiboWorldDataManager.instance.getCollectFortuneSkinOnceCfg(id) !== undefined;
    // Both tints are set each time, so the tape is right even if the row showed another costume
    // before.
    this.titleBg.tint = this.badge.active ? 0xfeea00 : 0xf2bfcd;
  }
}

interface Award {
  award_id: number;
  award_type: number;
}

/**
 * Turns the entry's JSON into a list. Broken JSON is logged and gives an empty list, as does valid
 * JSON that isn't an array. The fields of the entries aren't checked.
 */
function awardsOf(awardInfo: string): Award[] {
  try {
    const awards: unknown = JSON.parse(awardInfo);
    return Array.isArray(awards) ? awards : [];
  } catch {
    Log.Warn('动态奖励解析失败', awardInfo);
    return [];
  }
}

/** Blocks of a theme, or guild coins in their place. */
export class DynamicItem6 extends PrizeItem {
  coin!: ItemIcon;
  blocks!: ItemIcon[];

  protected showPrize({ awardInfo }: UserTrendData): void {
    const awards = awardsOf(awardInfo);
    // Without a first award the label and the icons are left as they are.
    if (!awards[0]) return;
    // The first award decides for the whole row. If it is no known block, or the block feature
    // isn't there, the row shows the coin.
    const block = use(Block)?.getOnceBlockCfg(awards[0].award_id);
    this.label.text = block?.topicName ?? '星球币';
    // Two awards of blocks turn on the first two icons and turn off the other two. Awards beyond
    // the fourth are not shown, and the coin stands for the first award alone.
    for (const [index, icon] of (block ? this.blocks : [this.coin]).entries()) {
      const award = awards[index];
      icon.node.active = award !== undefined;
      if (award) icon.init({ id: award.award_id, type: award.award_type, details: true });
    }
  }
}

const CARD_STEP = 12;

/** Cards, in a fan. */
export class DynamicItemCard extends PrizeItem {
  slots!: Node[];
  protected override readonly labelY = { helped: 76, alone: 114 };

  protected showPrize({ awardInfo }: UserTrendData): void {
    // The ids come as a list with commas. A piece that isn't a number becomes `NaN`, which the
    // next step drops together with zeros: "12,,7" leaves two cards, and an empty text leaves
    // none.
    const ids = awardInfo.split(',').map((piece) => Number.parseInt(piece, 10));
    const shown = this.slots.flatMap((slot, index) => (ids[index] ? { slot, cardId: ids[index] } : []));
    for (const [index, { slot, cardId }] of shown.entries()) {
      // Counts from the centre of the fan. Three cards get -1, 0 and 1, hence `x` of about -37, 0
      // and 37, `y` of -12, 0 and 12, and angles of 6, 0 and -6. Two get -0.5 and 0.5, with `x` at
      // -27.5 and 27.5. A single card lies straight in the middle.
      const fromMiddle = index - (shown.length - 1) / 2;
      slot.add(Place<'world/trend-card'>, { at: 'world/trend-card', host: { cardId } });
      slot.set({
        active: true,
        x: (fromMiddle * 110) / shown.length,
        y: fromMiddle * CARD_STEP,
        angle: fromMiddle * -6,
      });
    }
    // A card whose name can't be found still takes up a line, though an empty one.
    this.label.text = shown.map(({ cardId }) => use(CardCollection)?.getCardCfg(cardId)?.cardName ?? '').join('\n');
  }
}
