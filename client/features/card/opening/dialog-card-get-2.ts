import { reportTACommon } from '#core/analytics/analytics';
import type { Dialogs } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { type Node, type Point, tween } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import { pagesOf } from '#ui/pager';
import type { Light } from '#ui/reward/light';
import { CardBagOpenedEvent } from '../card.api';
import { CardDataMgr } from '../manager/card-data-mgr';
import { type CardGetItem, cardGetItem } from './card-get-item';

/** The analytics' names for the bags of the daily game, by the progress in percent at which players get them. */
const stageNames: Record<number, string> = { 50: 'copper', 70: 'sliver', 100: 'gold' };

const rowOf = (count: number, y: number): Point[] =>
  Array.from({ length: count }, (_, place) => ({ x: (place - (count - 1) / 2) * 226, y }));

/** The places and the size of the cards in a round: the first entry is for one card, the last for five. */
const spreads = [
  { scale: 1.7, posList: rowOf(1, 0) },
  { scale: 1.4, posList: rowOf(2, 0) },
  { scale: 1.06, posList: rowOf(3, 0) },
  { scale: 1.04, posList: [...rowOf(2, 130), ...rowOf(2, -170)] },
  { scale: 1.04, posList: [...rowOf(3, 130), ...rowOf(2, -170)] },
];

/** Seconds until the bag tears, and seconds that the player has to look at a round before the next one. */
const TEARS_AT = 1.2;
const LOOK = 1.4;
/** Seconds to wait for the tables. After that the cards show without names, so that the player can leave. */
const PATIENCE = 5;

/** A bag tears open and throws its cards out, five at a time. They are counted as soon as this dialog opens. */
export class DialogCardGet2 extends UiDialogCloseable<Dialogs['getCard']> {
  topNode!: Node;
  okBtn!: UiButton;
  openBagSpine!: Spine;
  bagBornPos!: Node;
  /** Holds the thrown cards. */
  table!: Node;
  light!: Light;

  override init({ cards, type = 1, progress = 0, closeCb }: Dialogs['getCard']): void {
    const desc = stageNames[progress] ?? 'diamond';
    for (const action of cards) reportTACommon('card_level_get_card', { desc, action });
    this.closeCallBack = closeCb;
    CardDataMgr.instance.reqReportNewCard(cards);
    CardBagOpenedEvent.emit(cards.length);
    void this.run(cards, type);
  }

  private async run(cards: readonly number[], tier: number): Promise<void> {
    const { openBagSpine: bag, table } = this;
    const fresh = new Set(cards.filter((cardId) => CardDataMgr.instance.isNewCard(cardId)));
    void bag.loadSpine('card/spine/card-bag');
    bag.setNewSkin(`lv${tier}`);
    bag.setStartCb((animation) => animation === 'start' && this.sound());
    await this.wait(CardDataMgr.instance.loadCfg(), PATIENCE);
    // Other prizes of the same list may open meanwhile, in a queue of their own. The bag goes above them.
    if (this.holder) this.holder.siblingIndex = -1;
    for (const [index, round] of pagesOf(cards, spreads.length).entries()) {
      if (index > 0) {
        await tween(table).delay(LOOK).to(0.3, { opacity: 0 }).start();
        table.destroyChildren();
        table.opacity = 255;
      }
      await this.openBag(round.map((cardId) => cardGetItem(table).setData(cardId, fresh.has(cardId))));
    }
    this.light.shine();
    popIn(this.topNode, { seconds: 0.2 });
    await this.wait(0.2);
    popIn(this.okBtn.node, { seconds: 0.2 });
  }

  private async openBag(items: readonly CardGetItem[]): Promise<void> {
    const bag = this.openBagSpine;
    const { scale, posList } = spreads[items.length - 1]!;
    this.table.scale = scale;
    await bag.play('start');
    const flips: Promise<void>[] = [];
    for (const [index, item] of items.entries()) {
      const throwOnce = (): void => {
        flips[index] ??= this.throwCard(item, posList[index]!);
      };
      bag.setFrameEventCb('card', throwOnce);
      await bag.play(index < items.length - 1 ? 'loop' : 'last');
      // A bag whose figure couldn't be loaded has no `card` event.
      throwOnce();
    }
    await this.wait(Promise.all(flips));
  }

  private sound(): void {
    Audio.playAudioMusic('card/sound/card-box-show.mp3');
    this.scheduleOnce(this.tear, TEARS_AT);
  }

  private tear(): void {
    Audio.playAudioMusic('card/sound/rip-card-bag.mp3');
  }

  private async throwCard(item: CardGetItem, { x, y }: Point): Promise<void> {
    const { table, bagBornPos } = this;
    item.node.set({ ...table.toLocal(bagBornPos.worldPosition), scale: 0.7 / table.scale, zIndex: 2, active: true });
    item.showMask();
    await tween(item.node).to(0.3, { x, y, scale: 1 }).start();
    await item.showFlap();
  }
}
