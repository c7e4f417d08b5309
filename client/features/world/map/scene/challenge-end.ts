import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Component, type Node, tween } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import type { GiftData } from '#messages/world';
import { ItemType } from '#schema/items';
import { isCostumeGift } from '#schema/world';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { CardCollection } from '../../../card/card.api';
import {
  type ChallengeEndData,
  type ChallengeEndPopDetail,
  ChallengeEndType,
  EventCheckAchievementSkin,
} from '../../data/events';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { MiboMoveSceneMgr } from '../mibo-move-scene-mgr';

/** Seconds that the player's flag takes to come back after a win. */
const FLAG_POP = 1;

/** Hands a won gift out on the map, shows the result, and then what the gift was. */
export class ChallengeEnd extends Component {
  map!: MiboMoveSceneMgr;
  private pending: { gift: GiftData; detail: ChallengeEndPopDetail } | null = null;
  private running: ChallengeEndData | null = null;

  get isShowing(): boolean {
    return this.running !== null;
  }

  /** Keeps a won gift for `run`. A gift that was kept before is forgotten. */
  keep(gift: GiftData, detail: ChallengeEndPopDetail): void {
    this.pending = { gift, detail };
  }

  /** The gift stays on its tile for `delay` seconds. */
  async run(delay: number): Promise<void> {
    const waiting = this.pending?.detail.showPopData;
    if (!waiting) return;
    const isShared = !waiting.myInfo || waiting.info?.uid !== waiting.myInfo.uid;
    if (isShared && ActivityDataMgr.instance.checkActivityOpen(EActivityType.CardActivity)) await this.tryPopCardGift();
    const { _mgr: root, ownTile, getSelfData: self } = this.map;
    if (!this.pending || !root || !ownTile || !self) return;
    const { gift, detail } = this.pending;
    const result = detail.showPopData;
    const isOwnWin = result.type !== ChallengeEndType.Helper;
    this.pending = null;
    this.running = result;
    result.myInfo = self;
    result.closeFunc = () => void this.close(gift, result);
    if (result.type === ChallengeEndType.Helped) MiboWorldDataManager.instance.worldAddGift(gift);
    if (isOwnWin && this.flag) this.flag.scaleY = 0;
    root.uiMgr.lockOp = true;
    const done = () => {
      if (this.running !== result) return;
      root.uiMgr.lockOp = false;
      openDialog(ResConfig.worldChallengeEndPop, result);
    };
    ownTile.content.playFateGift(gift, delay, (copy) => {
      if (isOwnWin) root.uiMgr.playFateGift(gift, copy, result.rstData, done);
      else {
        copy.destroy();
        ownTile.content.showTalk(result.info?.uid ?? '', '谢谢~', done);
      }
    });
  }

  /** Ends the show when the map closes, and unlocks the buttons. A gift that still waits is kept for the next map. */
  cancel(): void {
    if (this.running && this.map._mgr) this.map._mgr.uiMgr.lockOp = false;
    this.running = null;
  }

  protected override onLoad(): void {
    PopManagerNew.instance.whenUnshown(ResConfig.worldChallengeEndPop, closeUnshown);
  }

  private get flag(): Node | undefined {
    const { ownTile, getSelfData: self } = this.map;
    return self && ownTile?.content.findMibo(self.uid)?.worldFlag.node;
  }

  private async close(gift: GiftData, result: ChallengeEndData): Promise<void> {
    if (!this.isValid || this.running !== result) return;
    const world = MiboWorldDataManager.instance;
    const isOwnWin = result.type !== ChallengeEndType.Helper;
    this.map.showOwnGift();
    if (isOwnWin) {
      const { uid, title } = world.getUssrInfo()!;
      this.map.ownTile?.content.setTitle(uid, title);
      if (this.flag) popUp(this.flag);
      await this.wait(FLAG_POP);
      if (this.running !== result) return;
    }
    this.running = null;
    const callBack = () => void EventCheckAchievementSkin.emit();
    if (!isOwnWin || !isCostumeGift(gift.giftType)) {
      callBack();
      return;
    }
    world.removeAchievementSkinInfo(gift.giftId, this.map._mgr?._net);
    const skinId = result.rstData?.rewardId || gift.giftId;
    openDialog(ResConfig.changeNewPop, { skinId, callBack });
  }

  /** Opens the box of cards that the win has brought, if there is one with something in it. */
  private async tryPopCardGift(): Promise<void> {
    const cards = use(CardCollection);
    const items = cards ? await this.wait(cards.reqWorldCard()) : [];
    const box = items.find((item) => item.ItemType === ItemType.CardBox);
    if (!cards || !box || items.length <= 1) return;
    await this.wait(
      new Promise<void>((closed) => {
        for (const num of cards.openCardBoxPop(box.ItemId, items, closed)) {
          reportTACommon('card_big_world', { num, action: 2 });
        }
      }),
    );
  }
}

/** If the dialog with the result can't load, the map must not wait for it. */
const closeUnshown = ({ closeFunc }: ChallengeEndData): void => closeFunc?.();

function popUp(flag: Node): void {
  // Tweens don't run on a hidden flag. It would still be flat when the player puts on a title.
  if (flag.active) tween(flag).delay(0.2).to(0.2, { scaleY: 3 }).to(0.1, { scaleY: 1 }).start();
  else flag.scaleY = 1;
}
