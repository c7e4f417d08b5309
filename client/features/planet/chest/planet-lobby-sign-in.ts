import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { Component, type Node, TouchBlocker, tween } from '#engine';
import { PS2C_UserSignInAck } from '#messages/planet';
import { ItemId, ItemType } from '#schema/items';
import type { UiButton } from '#ui/dialog';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Spine } from '#ui/mascot/spine';
import type { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ClaimDefaultPlanetCoinEvent, PlanetInfoInitEvent, PlanetSingInEvent } from '../planet.api';

const guild = PlanetDataMgr.instance;

const title = '签到奖励';
/** Seconds after which a chest without an answer can be tapped again. */
const PATIENCE = 5;

/** The chest that falls into the lobby once a day. A tap on it, or anywhere in the garden, opens it. */
export class PlanetLobbySignIn extends Component {
  state!: PlanetLobbyState;
  contentNode!: Node;
  chestSpine!: Spine;
  touchZoonBtn!: UiButton;
  /** Takes a tap anywhere in the garden. */
  maskBtn!: UiButton;
  maskNode!: Node;

  private isOpening = false;

  protected override onStart(): void {
    for (const button of [this.touchZoonBtn, this.maskBtn]) button.onClick(() => this.signIn(), 1000);
    PlanetInfoInitEvent.on(this.check, this);
    PlanetSingInEvent.on(this.onAnswer, this);
    if (guild.infoInitFinish) this.check();
  }

  private check(): void {
    if (this.isOpening) return;
    this.unschedule(this.onSilence);
    this.contentNode.active = false;
    if (!guild.hasSignInChest) return;
    const startCb = (done: () => void): void => {
      if (guild.hasSignInChest) this.fall();
      done();
    };
    this.state.pushAni({ key: 'signin-chest-fall', target: this, startCb });
  }

  private fall(): void {
    const { chestSpine } = this;
    this.contentNode.active = true;
    this.touchZoonBtn.node.active = true;
    this.maskBtn.node.active = true;
    void chestSpine.loadSpine('planet/chest');
    chestSpine.play('3Gift1', 1, () => chestSpine.play('3Gift2', 0));
  }

  private signIn(): void {
    this.touchZoonBtn.node.active = false;
    this.maskBtn.node.active = false;
    this.scheduleOnce(this.onSilence, PATIENCE);
    guild.reqSignIn();
  }

  private onSilence(): void {
    this.offerAgain('网络异常，请稍候重试');
  }

  private offerAgain(why: string): void {
    this.touchZoonBtn.node.active = true;
    tell(why);
  }

  private onAnswer(ack: PS2C_UserSignInAck): void {
    this.unschedule(this.onSilence);
    if (this.isOpening) return;
    if (ack.code === PS2C_UserSignInAck.AckCode.Success) void this.open(ack);
    else this.offerAgain(`领取失败${ack.code}`);
  }

  private async open({ addCoinCount, items }: PS2C_UserSignInAck): Promise<void> {
    this.isOpening = true;
    const inventory = ItemDataManager.instance;
    inventory.addItem({ itemId: ItemId.PlanetCoin, itemCount: addCoinCount, itemType: ItemType.prop });
    inventory.book(items);
    await this.burst();
    const coins = { item_id: ItemId.PlanetCoin, item_count: addCoinCount, title };
    await openDialog(ResConfig.itemNewPop, coins, { inTurn: true }).closed;
    ClaimDefaultPlanetCoinEvent.emit(addCoinCount);
    for (const item of items)
      openDialog(ResConfig.itemNewPop, { item_id: item.ItemId, item_count: item.ItemCount, title }, { inTurn: true });
    this.node.destroy();
  }

  /** Over the bars too, with all else in the dark. */
  private async burst(): Promise<void> {
    const { node, contentNode, maskNode } = this;
    node.moveTo(node.parent!.parent!, { keepPlace: true });
    this.touchZoonBtn.node.active = false;
    maskNode.add(TouchBlocker);
    tween(maskNode).to(0.3, { opacity: 220 }).start();
    this.chestSpine.play('3Gift3');
    Audio.playAudioMusic('audio/sound/Open2.mp3');
    await this.wait(2);
    contentNode.active = false;
  }
}
