import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { Align, clock, Label, type Node, stopTweens, TouchBlocker, tween } from '#engine';
import { ItemId } from '#schema/items';
import { UiDialog } from '#ui/dialog';
import type { FlyItemsManager } from '#ui/fly/fly-items-manager';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { UiItem } from '#ui/item/ui-item';
import type { CollectCoinData } from '../shop.api';

const MOST_ICONS = 100;
/** The least time between two sounds of arrival, in seconds. */
const SOUND_PAUSE = 0.1;
/** Seconds after which the screen beneath takes taps again. */
const BLOCKED = 0.4;

const play = (name: string): void => void Audio.playAudioMusic(`planet/sound/${name}.mp3`);

/** Lets coins and the like fly into a copy of their counter, above all dialogs. The copy counts up as they arrive. */
export class DialogPlanetCoinCollected extends UiDialog<CollectCoinData> {
  /** Makes the things that fly. Without an `itemPrefab` they are coins. */
  makeFlyMgr!: (itemPrefab: CollectCoinData['itemPrefab']) => FlyItemsManager;
  flyMgr: FlyItemsManager | null = null;

  private counter: Node | null = null;
  private finishCb: (() => void) | undefined;
  private lastSoundTime = Number.NEGATIVE_INFINITY;

  override init(data: CollectCoinData): void {
    const { targetNode, labelCompPath, coinPath, amount, itemId = ItemId.PlanetCoin } = data;
    this.makeWay();
    this.finishCb = data.finishCb;
    this.holder!.zIndex = 99;
    this.scheduleOnce(this.letTouchesThrough, BLOCKED);

    const counter = targetNode.isValid ? this.copy(targetNode) : null;
    const label = counter?.find(labelCompPath)?.get(Label);
    if (!counter || !label) {
      Log.Warn('没有找到数量文本', labelCompPath);
      this.finish();
      return;
    }
    const icon = (coinPath && counter.find(coinPath)) || counter;
    const { scale } = icon;
    const have = ItemDataManager.instance.getItemCount(itemId);
    const step = itemId === ItemId.Mushroom ? 1 : 10;
    let shown = Math.max(0, have - amount);
    label.text = `${shown}`;

    play(`disappear_gold_${amount <= 5 ? 5 : amount <= 10 ? 10 : 100}`);
    this.flyMgr = this.makeFlyMgr(data.itemPrefab);
    this.flyMgr.flyItems({
      amount: Math.min(MOST_ICONS, Math.floor(amount / step)),
      targetPosNode: icon,
      eachCb: () => {
        shown += step;
        label.text = `${shown}`;
        this.greet(icon, scale, itemId === ItemId.Diamond ? 'diamond_fly' : 'gold_fly');
      },
      finishCb: () => {
        label.text = `${have}`;
        this.finish();
      },
    });
  }

  protected override onDestroy(): void {
    this.tellEnd();
  }

  /** Ends the last flight if it is still under way. */
  private makeWay(): void {
    this.unscheduleAll();
    this.flyMgr?.node.destroy();
    this.counter?.destroy();
    this.tellEnd();
  }

  private copy(target: Node): Node {
    const counter = target.clone();
    // These would move the copy, or show the whole count before the goods have arrived.
    for (const part of [counter.get(Align), ...counter.getAllBelow(UiItem)]) part?.destroy();
    const { x, y } = this.node.toLocal(target.worldPosition);
    const { x: right } = this.node.toLocal(target.toWorld({ x: 1, y: 0 }));
    this.counter = this.node.addChild(counter.set({ x, y, scale: right - x }));
    return counter;
  }

  private greet(icon: Node, scale: number, sound: string): void {
    if (clock.time - this.lastSoundTime < SOUND_PAUSE) return;
    this.lastSoundTime = clock.time;
    play(sound);
    stopTweens(icon);
    tween(icon)
      .to(0.05, { scale: 1.2 * scale })
      .to(0.05, { scale })
      .start();
  }

  private letTouchesThrough(): void {
    this.holder!.get(TouchBlocker)!.enabled = false;
  }

  private finish(): void {
    this.scheduleOnce(this.close, 1);
    this.tellEnd();
  }

  private tellEnd(): void {
    const { finishCb } = this;
    this.finishCb = undefined;
    finishCb?.();
  }
}
