/*
 * Fills one title row, both in the scrolling list and in the popup for a new title. The list
 * enters through updateItem, which notes the type and passes on to init; the popup calls init
 * directly. From there the row shows either its owned or its unowned face, while the name,
 * condition and count labels serve both. The equip buttons only report a wish through onChoose,
 * and the owner of the row decides what happens.
 */
import { assets, type Label, type Node, type RichText, type Sprite } from '#engine';
import type { TitleData } from '#messages/world';
import { AchieveTitleType, AchieveTitleTypeList, type WorldTitleCfg } from '#schema/world';
import type { UiButton } from '#ui/dialog';
import { UiDynamicTemplateItem } from '#ui/list/ui-dynamic-template-item';
import { colours } from '#ui/theme';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { reportClick } from '../page';

export type OwnedTitle = Pick<TitleData, 'titleId' | 'reachedCount'>;

export interface TitleRow {
  data: { info?: OwnedTitle };
  achievementType: number;
}

const EQUIP_ACTION = 14;
const BEST_BANNER = 5;

/** What stands before and behind the number, for the titles that grow with a counter. */
const wordings: Record<number, [string, string]> = {
  1: ['帮助 ', ' 人通关'],
  2: ['累计行进 ', ' 步'],
  3: ['累计通关 ', ' 次'],
  4: ['到达 ', ' 个地区'],
};

/**
 * Type 2 with condition 5000 reads "累计行进 5000 步". Types without an entry in the wordings become a
 * number of outfits to collect, named after the type. Dark words leave out the yellow, so the
 * number keeps the label's own colour.
 */
function conditionText({ type, condition }: WorldTitleCfg, isDark: boolean): string {
  const [before, after] = wordings[type] ?? ['收集 ', ` 个${AchieveTitleTypeList[type]}装扮`];
  const number = `<size=30>${condition}</size>`;
  return before + (isDark ? number : `<color=#FFF600>${number}</color>`) + after;
}

function groundOf(type: number): number {
  const { CollectFortune, Astrolabe, SweetDress, ChessBoard } = AchieveTitleType;
  if (type === CollectFortune) return colours.coral;
  // The range includes both ends and relies on the numeric order of the enum, so a type inserted
  // between the two gets the blue as well.
  return (type >= Astrolabe && type <= SweetDress) || type === ChessBoard ? 0x003cff : 0xf2bfcc;
}

/**
 * Types from CollectFortune upwards get the best banner whatever their quality. Below that,
 * quality is held between 1 and 5: 0 gives banner 1, 3 gives 3, and 9 gives 5.
 */
const bannerOf = ({ type, quality }: WorldTitleCfg): number =>
  type >= AchieveTitleType.CollectFortune ? BEST_BANNER : Math.min(Math.max(quality, 1), BEST_BANNER);

/** A title that the player owns and may wear, or the first of a type that is still to be earned. */
export class DynamicAchievementListItem extends UiDynamicTemplateItem<TitleRow> {
  ownedFace!: Node;
  unownedFace!: Node;
  /** Beneath the condition of an owned title. */
  ground!: Node;
  banner!: Sprite;
  nameLabel!: Label;
  condition!: RichText;
  reached!: RichText;
  equipBtn!: UiButton;
  equippedBtn!: UiButton;
  /** The player wants to wear this title, or with 0 none. */
  onChoose: (titleId: number) => void = () => {};

  private achievementType = 0;

  updateItem({ data, achievementType }: TitleRow): void {
    // Must come before init, which reads the type to find the title for an unowned row.
    this.achievementType = achievementType;
    this.init(data.info);
  }

  /**
   * The worn title is looked up anew at each call that doesn't pass one. An owned title without a
   * configuration falls back to the unowned face.
   */
  init(info?: OwnedTitle, currentTitle = MiboWorldDataManager.instance.getCurrentTitleId()): void {
    const title = MiboWorldDataManager.instance.getTitleCfg(info?.titleId);
    this.ownedFace.active = title !== undefined;
    this.unownedFace.active = !title;
    if (info && title) this.showOwned(title, info.reachedCount, title.id === currentTitle);
    else this.showUnowned(MiboWorldDataManager.instance.getTypeOnceTitle(this.achievementType));
  }

  /**
   * Call this after init: showing an owned title switches one of the two buttons on again.
   */
  closeBtn(): void {
    this.equipBtn.node.active = false;
    this.equippedBtn.node.active = false;
  }

  private showOwned(title: WorldTitleCfg, reachedCount: number, isWorn: boolean): void {
    const banner = bannerOf(title);
    this.banner.picture = assets.picture(`journal/banner-${banner}`);
    this.ground.tint = groundOf(title.type);
    // Only the best banner takes dark words for the name; the condition of an owned title is light
    // on each ground.
    write(this.nameLabel, title.titleName, banner === BEST_BANNER);
    write(this.condition, conditionText(title, false), false);
    this.reached.text = `已有 <size=24>${reachedCount}</size> 咪波达成`;
    this.equipBtn.node.active = !isWorn;
    this.equippedBtn.node.active = isWorn;
    this.equipBtn.onClick(() => {
      reportClick(EQUIP_ACTION);
      this.onChoose(title.id);
    });
    // The id 0 stands for no title, and WorldDynamic3.choose turns it into taking the title off.
    this.equippedBtn.onClick(() => this.onChoose(0));
  }

  /**
   * Leaves the buttons alone, since they sit on the owned face and vanish with it. The three
   * labels are shared, so each must be overwritten here.
   */
  private showUnowned(title?: WorldTitleCfg): void {
    write(this.nameLabel, title?.titleName ?? '???', true);
    write(this.condition, title ? conditionText(title, true) : '未达成', true);
    this.reached.text = '未知';
  }
}

/** Light words get an outline: they lie on pale grounds too. */
function write(view: Label | RichText, words: string, isDark: boolean): void {
  view.node.tint = isDark ? colours.ink : colours.cream;
  view.outline = isDark ? null : { colour: colours.ink, width: 7 };
  view.text = words;
}
