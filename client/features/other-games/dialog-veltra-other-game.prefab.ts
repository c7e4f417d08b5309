/*
 * Loads the comments, builds the pages of shelves from them, and then shows one page at a time.
 * The comments decide which games appear and in which order, as far as these have a video. The
 * boxes are built together, and turning a page only switches which of them is active.
 */
import { Node, prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { closeButton, picture, ribbon, veil } from '#ui/kit';
import { type Pager, pager, pagesOf } from '#ui/pager';
import { gameDetail } from './dialog-game-detail';
import { MoreGameDataMgr, MoreGameEnum } from './more-game-data-mgr';
import { filmed } from './television';

const PAGE_SIZE = 3;
const PITCH = 334;

/** Shelves of toy televisions, one for each of the maker's games that has comments of players. */
class DialogVeltraOtherGame extends UiDialogCloseable {
  shelves!: Node;
  leaves!: Pager;

  /** Whether another dialog lies above this one. Devices would draw the videos over that dialog, too. */
  private readonly isCovered = (): boolean => this.holder?.parent?.children.at(-1) !== this.holder;

  protected override async onLoad(): Promise<void> {
    this.leaves.onTurn((page) => this.setPage(page));
    // The shelves read their comments when they load, so nothing may be built before this has
    // finished.
    await this.wait(MoreGameDataMgr.instance.loadGuideActData());
    this.setData();
    this.setPage(1);
  }

  private setData(): void {
    const titles = MoreGameDataMgr.instance.getGuideActDataPlatformList().map(({ platformDesc }) => platformDesc);
    // Titles are compared with the enum's names, so a title that differs from its name gets no
    // shelf.
    const listed = titles.flatMap((title) => filmed.filter((game) => MoreGameEnum[game] === title));
    for (const page of pagesOf(listed, PAGE_SIZE)) {
      const box = this.shelves.addChild(new Node({ name: 'box', active: false }));
      // Slots 0, 1 and 2 lie at 334, 0 and -334, so a page fills from the top.
      for (const [slot, game] of page.entries()) box.addChild(gameDetail(game, this.isCovered)).y = (1 - slot) * PITCH;
    }
  }

  private setPage(page: number): void {
    const boxes = this.shelves.children;
    // Pages count from 1. With no games listed, even page 1 has no box, and the pager is left as
    // it is.
    if (!boxes[page - 1]) return;
    for (const [index, box] of boxes.entries()) box.active = index === page - 1;
    this.leaves.show(page, boxes.length);
    this.leaves.pageLabel.text = `${page} / ${boxes.length}`;
  }
}

export default prefab(() => {
  const node = new Node('dialog-veltra-other-game');
  veil(node);
  const panel = picture(node, 'other-games/wall', { name: 'panel', y: -26 }).node;
  ribbon(panel, 'Corvane出品', { y: 580, width: 440, paint: 'sun' });
  return node.add(DialogVeltraOtherGame, {
    popNode: panel,
    closeBtnArray: [closeButton(panel, { x: 322, y: 570 })],
    shelves: panel.addChild(new Node({ name: 'shelves', y: 28 })),
    leaves: pager(panel, { y: -526 }),
  }).node;
}, 'other-games');
