import { reportTACommon } from '#core/analytics/analytics';
import { Latest } from '#core/calls';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { clamp } from '#core/numbers';
import { setCommonRecord } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { type Node, type ScrollView, tween } from '#engine';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Spine } from '#ui/mascot/spine';
import type { Reward } from '#ui/reward/keepers';
import { atTheLatest } from '../awards';
import { type Anniversary2ndSignItem, isCostumeFirst } from './anniversary-sign-item';
import { AnniversarySignMgr, EAnniversarySignState } from './anniversary-sign-mgr';

const board = AnniversarySignMgr.instance;

/** How a day was signed, for the analytics. */
enum Action {
  Sign = 1,
  MakeUp = 2,
}

/** Seconds that a present takes to fall and open. */
const UNWRAPPING = 3.17;

/** The anniversary's garland of ten days. Opening it signs today. */
export class Anniversary2ndSignPop extends UiDialog {
  closeBtn!: UiButton;
  scrollView!: ScrollView;
  autoLayer!: AutoLayerContainerParentShowNotUpdate;
  /** Holds the present that is being opened. Its first child dims the board. */
  receiveBox!: Node;
  receiveSpine!: Spine;
  item: Anniversary2ndSignItem[] = [];

  /** True from the request for a day until its present has been opened. */
  private isSigning = false;
  private readonly latest = new Latest();

  override async init(): Promise<void> {
    setCommonRecord(STORAGEKEY.SpringSignClick);
    const isLatest = this.latest.ask();
    const entries = await this.wait(board.reqInfo());
    // The board may have been opened anew meanwhile, as at midnight. A present that is being opened isn't interrupted.
    if (this.isSigning || !isLatest()) return;
    if (!entries?.length) {
      tell('签到数据获取失败');
      return this.close();
    }
    for (const [index, slot] of this.item.entries()) {
      const entry = entries[index];
      slot.node.active = entry !== undefined;
      if (!entry) continue;
      slot.init(this, entry);
      this.autoLayer.importNode(slot.node);
    }
    const today = this.item.find((slot) => slot.getData()?.isCurDay);
    if (!today) return;
    this.scrollTo(today);
    if (today.getData()?.status !== EAnniversarySignState.Claimed) await this.claim(today, Action.Sign);
  }

  /** Asks whether the player wants to pay diamonds for a missed day. */
  tryResign(slot: Anniversary2ndSignItem): void {
    const signData = slot.getData();
    if (this.isSigning || !signData) return;
    const resignFunc = () => void this.claim(slot, Action.MakeUp);
    openDialog(board.resConfig.AnniversaryReSignPop, { signData, resignFunc });
  }

  protected override onLoad(): void {
    this.closeBtn.onClick(() => this.isSigning || this.close());
  }

  private async claim(slot: Anniversary2ndSignItem, action: Action): Promise<void> {
    this.isSigning = true;
    const items = await (action === Action.Sign ? board.reqSign(slot.getData()) : board.reqResign(slot.getData()));
    if (items) reportTACommon('anniversary_2_login', { action });
    if (!this.isValid) return items && ItemDataManager.instance.showBooked(items);
    // If the animation fails, the player must still be able to close the board.
    if (items) await this.unwrap(items).catch((error) => Log.Error('签到礼物展示失败', error));
    this.isSigning = false;
    // If the answer was lost, the server may have signed the day all the same.
    if (!items) await this.wait(board.reqInfo());
    slot.refreshState();
  }

  private async unwrap(items: readonly Reward[]): Promise<void> {
    const show = atTheLatest(this, () =>
      ItemDataManager.instance.showBooked(items, { queue: 'anniversary-sign', noFly: true }),
    );
    const { receiveBox, receiveSpine } = this;
    receiveSpine.node.active = false;
    receiveBox.active = true;
    try {
      await tween(receiveBox.children[0]!).set({ opacity: 0 }).to(0.3, { opacity: 150 }).start();
      receiveSpine.node.active = true;
      receiveSpine.setNewSkin(isCostumeFirst(items) ? 'Gift1' : 'Gift2');
      receiveSpine.playQueue(['Gift1', 'Gift3']);
      await this.wait(UNWRAPPING);
    } finally {
      receiveBox.active = false;
      show();
    }
  }

  /** Scrolls to a day in the middle of the screen. During the first days the board stays at its top. */
  private scrollTo({ node }: Anniversary2ndSignItem): void {
    const { scrollView } = this;
    const y = board.getCurDay() <= 3 ? 0 : clamp(-node.y - scrollView.node.height / 2, 0, scrollView.limit.y);
    scrollView.scrollTo({ y }, 0.2);
  }
}
