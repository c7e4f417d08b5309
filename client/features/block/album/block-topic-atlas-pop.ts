import { ResConfig } from '#core/res-config';
import { ESlotType } from '#messages/costume';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import { type Pager, pagesOf } from '#ui/pager';
import type { MultiTabBase } from '#ui/tabs/multi-tab-base';
import { DEFAULT_THEME, EquipTopicBlock } from '../block.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import type { BlockTopicAtlasItem } from './block-topic-atlas-item';

export enum BlockTopicAtlasTab {
  Invalid = -1,
  illustrated = 0,
  collocation = 1,
}

interface AtlasData {
  /** With `Move`, for the block-moving game, players can't put a theme into the slots. */
  slotType?: ESlotType;
}

/** The theme of the single picture that newcomers get. The album leaves it out. */
const GIFT_THEME = 44;

/** The themes of the player's pictures: first the default one, then those with new pictures, then the fullest. */
function listedThemes(): number[] {
  const blocks = BlockSlotDataManager.instance;
  const themes = [...blocks.getUnlockedBlockMap()].map(([theme, ids]) => ({
    theme,
    count: ids.length,
    rank: theme === DEFAULT_THEME ? 0 : ids.some((id) => blocks.redBlockId.has(id)) ? 1 : 2,
  }));
  themes.sort((one, other) => one.rank - other.rank || other.count - one.count || one.theme - other.theme);
  return themes.map(({ theme }) => theme).filter((theme) => theme !== GIFT_THEME);
}

/** A sticker album of themes, with the plans behind its second bookmark. */
export class BlockTopicAtlasPop extends UiDialogCloseable<AtlasData> {
  tabs!: MultiTabBase;
  /** The cards of one page. */
  cards: BlockTopicAtlasItem[] = [];
  pager!: Pager;

  private slotType = ESlotType.Normal;
  private pages: number[][] = [];

  protected override onLoad(): void {
    this.pager.onTurn((page) => this.setPage(page));
    EquipTopicBlock.on(() => {
      for (const card of this.cards) card.setSelectState();
    }, this);
  }

  override init({ slotType = ESlotType.Normal }: AtlasData): void {
    this.slotType = slotType;
    this.pages = pagesOf(listedThemes(), this.cards.length);
    this.tabs.init(BlockTopicAtlasTab.illustrated);
    this.setPage(1);
  }

  private setPage(page: number): void {
    const { slotType } = this;
    for (const [index, card] of this.cards.entries()) {
      const topicId = this.pages[page - 1]?.[index];
      if (topicId === undefined) card.setDefault();
      else card.init({ topicId, slotType, selectFunc: () => this.selectTopic(topicId) });
    }
    this.pager.show(page, this.pages.length);
  }

  private selectTopic(topicId: number): void {
    const callBack = (): void => {
      if (this.isValid) this.close();
    };
    openDialog(ResConfig.blockTopicDetailsPop, { topicId, slotType: this.slotType, callBack });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    blockTopicAtlasPop: AtlasData;
  }
}
