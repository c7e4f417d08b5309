import { sleep } from '#core/calls';
import { tell } from '#core/events/tell';
import { assets, Component, type Label, Node, type NodeFields, type Playing, Sprite, tween } from '#engine';
import {
  LS2C_ExchangeRewardByCardBagIdAck as ExchangeAck,
  type LS2C_GetCardBagCollectReward_Ack as RewardAck,
} from '#messages/card';
import type { Answer } from '#net/ask';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { picture, text } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { popIn, pulse, rest } from '#ui/motion';
import { colours, texts } from '#ui/theme';
import { CardDataMgr } from '../manager/card-data-mgr';

const { Success, Fail, AlreadyExchanged, CardNotFull } = ExchangeAck.AckCode;
const refusals: Record<number, string> = {
  [AlreadyExchanged]: '已经兑换成功',
  [CardNotFull]: '卡包未满',
  [Fail]: '领取失败',
};

/** The mibo that is the prize of a bag or a season. A badge invites the player to claim it, and then a tick shows. */
export class CardExchangeCardbagBtn extends Component {
  exchangeLoadingNode!: Node;
  miboSkinComp!: ScatteredSpineSetter;
  exchangeRewardBtn!: UiButton;
  exchangeRewardBtnIconNode!: Node;
  badgeLabel!: Label;
  rewardOkTipNode!: Node;
  /** False where the prize can't be claimed by a tap: then only the mibo and the tick show. */
  isExchangeBtnValid = true;

  /** True if this button shows the present claim and its prize. In the show of a full set it doesn't. */
  private isShowGetPop = false;
  private bagId = 0;
  private swelling?: Playing;

  private get isTelling(): boolean {
    return this.isShowGetPop && this.isExchangeBtnValid;
  }

  protected override onLoad(): void {
    this.exchangeRewardBtnIconNode.active = false;
    this.exchangeRewardBtn.onClick(() => {
      if (this.exchangeRewardBtnIconNode.active) void this.receiveReward(this.bagId, true);
    }, SECOND);
  }

  getMibo(): ScatteredSpineSetter {
    return this.miboSkinComp;
  }

  setMiboSkin(bagId: number): void {
    this.miboSkinComp.wear(CardDataMgr.instance.getSkinIdByBagId(bagId));
  }

  updateExchangeBtnState(bagId: number, isFull: boolean, isClaimed: boolean): void {
    this.bagId = bagId;
    this.exchangeRewardBtnIconNode.active = this.isExchangeBtnValid && isFull && !isClaimed;
    this.rewardOkTipNode.active = isClaimed;
    this.paintBadge(this.isExchangeBtnValid && CardDataMgr.instance.claiming.has(bagId));
  }

  /** Claims the prize. With `isShown` the player sees it, even if they have closed the bag before a slow answer. */
  async receiveReward(bagId: number, isShown: boolean): Promise<void> {
    this.beginClaim(isShown);
    const { isTelling } = this;
    const newGame = InPlay.watch();
    const costume = await CardDataMgr.instance.reqExchangeReward(bagId);
    await newGame();
    if (costume && isTelling) void this.excuteExchangeSkinResult(costume);
  }

  receiveAllGetReward(isShown: boolean): Promise<Answer<RewardAck>> {
    this.beginClaim(isShown);
    return CardDataMgr.instance.reqAllCollectReward();
  }

  /** Shows how a claim has ended. Without a reply it has failed. */
  excuteExchangeResult(reply: ExchangeAck | undefined, bagId = this.bagId): void {
    this.exchangeLoadingNode.active = false;
    if (reply?.code !== Success) {
      const refusal = refusals[reply?.code ?? Fail];
      if (refusal) tell(refusal);
      return;
    }
    // The player may have turned to another bag meanwhile.
    if (this.isTelling && bagId === this.bagId) this.celebrate();
  }

  async excuteExchangeSkinResult(costume: number): Promise<void> {
    tell('领取成功');
    await sleep(0.5 * SECOND);
    void ItemDataManager.instance.showBooked([{ ItemType: ItemType.skin, ItemId: costume, ItemCount: 1 }]);
  }

  showOk(): void {
    this.rewardOkTipNode.zIndex = 10;
    popIn(this.rewardOkTipNode, { seconds: 0.5, easing: 'elasticOut' });
  }

  private beginClaim(isShown: boolean): void {
    this.isShowGetPop = isShown;
    if (this.isTelling) this.paintBadge(true);
  }

  private paintBadge(isClaiming: boolean): void {
    const { exchangeRewardBtnIconNode: badge, badgeLabel: label } = this;
    badge.get(Sprite)!.picture = assets.picture(`ui/button-small-${isClaiming ? 'white' : 'coral'}`);
    label.text = isClaiming ? '领取中' : '获取';
    label.node.tint = isClaiming ? colours.ink : colours.white;
    label.outline = isClaiming ? null : texts.tab.outline!;
    this.exchangeLoadingNode.active = isClaiming;
    rest(badge);
    if (!isClaiming) pulse(badge, { by: 1.12, seconds: 0.4 });
  }

  private celebrate(): void {
    const { node } = this.miboSkinComp;
    this.swelling?.finish();
    this.swelling = tween(node)
      .to(0.15, { scale: 1.5 * node.scale })
      .to(0.1, { scale: node.scale })
      .start();
    this.exchangeRewardBtnIconNode.active = false;
    this.showOk();
  }
}

/** The node is at the mibo's feet. */
export function exchangeButton(parent: Node, miboScale: number, fields: NodeFields): CardExchangeCardbagBtn {
  const node = parent.addChild(new Node({ name: 'prize', ...fields }));
  const height = 290 * miboScale;
  const miboSkinComp = miboFigure(node, { scale: miboScale });
  const tap = node.addChild(new Node({ name: 'claim', width: 190, height: height + 50, y: height / 2 - 25 }));
  const badge = picture(tap, 'ui/button-small-coral', { name: 'badge', width: 140, y: -8 - tap.y, active: false }).node;
  return node.add(CardExchangeCardbagBtn, {
    miboSkinComp,
    exchangeRewardBtnIconNode: badge,
    badgeLabel: text(badge, '获取', texts.tab, { y: 3 }),
    exchangeRewardBtn: tap.add(UiButton, { defaultAnim: false }),
    exchangeLoadingNode: spinner(node, { y: height / 2, scale: 0.45, active: false }),
    rewardOkTipNode: picture(node, 'ui/taken', { name: 'claimed', x: 110 * miboScale, y: 24, active: false }).node,
  });
}
