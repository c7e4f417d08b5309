import { use } from '#core/feature';
import { DateManager } from '#core/time/date-manager';
import { type Node, type ScrollView, tween } from '#engine';
import { cpsBtnClickPost, cpsClickPost, cpsReward } from '#net/promotion-wall';
import { UiDialogCloseable } from '#ui/dialog';
import { Mail } from '../mail/mail.api';
import { singleCard } from './cards/play-play-pop-item';
import { groupedCard } from './cards/play-play-pop-item2';
import { type OnClickPlay, WallCard } from './cards/wall-card';
import { cacheShowPost, loadWall } from './wall-list';
import { cardsOf } from './wall-order';

/** How each wolf skids in: delay and run in sixtieths of a second, and the x of its two turns and of its stop. */
const SKIDS = [
  [0, 11, 214, 90, 100],
  [7, 7, 125, -10, 0],
  [12, 8, 60, -110, -100],
] as const;

/** The wall of other games. It counts which of them were in view. */
export class PlayPlayPop extends UiDialogCloseable {
  scrollView!: ScrollView;
  wolves: Node[] = [];
  emptyTip!: Node;
  private ver: string | undefined;

  private get cards(): WallCard[] {
    return this.scrollView.content.getAllBelow(WallCard);
  }

  override animAfter(): void {
    void this.renderList();
    void cpsBtnClickPost();
  }

  protected override onLoad(): void {
    this.scrollView.events.on('scroll', this.scrolling, this);
    this.scrollView.events.on('rest', this.scrollEnded, this);
    for (const [place, [delay, run, far, back, rest]] of SKIDS.entries()) {
      tween(this.wolves[place]!)
        .delay(delay / 60)
        .to(run / 60, { x: far }, { easing: 'quadOut' })
        .to(11 / 60, { x: back })
        .to(11 / 60, { x: rest })
        .start();
    }
  }

  private async renderList(): Promise<void> {
    const { content } = this.scrollView;
    content.destroyChildren();
    const { list = [], ver } = (await this.wait(loadWall())) ?? {};
    this.ver = ver;
    this.emptyTip.active = list.length === 0;
    for (const [index, entries] of cardsOf(list, DateManager.instance.serverTime).entries()) {
      const { onClickPlay } = this;
      content.addChild(
        entries.length > 1 ? groupedCard(entries, index, onClickPlay) : singleCard(entries[0]!, index, onClickPlay),
      );
    }
    await this.wait(0.1);
    this.scrolling();
    this.scrollEnded();
  }

  private scrolling(): void {
    const view = this.scrollView.node.worldBox;
    for (const card of this.cards) {
      const { y, height } = card.node.worldBox;
      if (y < view.y + view.height && y + height > view.y) card.showItem();
      else card.hideItem();
    }
  }

  private scrollEnded(): void {
    for (const card of this.cards) if (card.isShown) card.addShowCount();
    cacheShowPost(this.cards.flatMap((card) => (card.getShowCount() > 0 ? card.getDataResourceList() : [])));
  }

  private readonly onClickPlay: OnClickPlay = async ({ ext }, done) => {
    const counts = ext ? { [ext]: 1 } : {};
    if (!done) await cpsClickPost(counts, this.ver);
    else if (await cpsReward(counts, this.ver)) {
      done();
      void use(Mail)?.getMailSetRed(true);
    }
  };
}
