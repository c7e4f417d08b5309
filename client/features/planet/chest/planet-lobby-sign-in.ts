import { sleep } from '#core/calls';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { Component, type Node, TouchBlocker, tween } from '#engine';
import type { PS2C_UserSignInAck } from '#messages/planet';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { openDialog } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import type { Spine } from '#ui/mascot/spine';
import type { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ClaimDefaultPlanetCoinEvent, PlanetInfoInitEvent, PlanetSingInEvent } from '../planet.api';

const guild = PlanetDataMgr.instance;

const title = '签到奖励';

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
    for (const button of [this.touchZoonBtn, this.maskBtn]) button.onClick(() => void this.signIn(), SECOND);
    // An answer that comes after `signIn` has given up still empties the chest, so it must disappear then.
    for (const event of [PlanetInfoInitEvent, PlanetSingInEvent]) event.on(() => this.check(), this);
    if (guild.infoInitFinish) this.check();
  }

  private check(): void {
    if (this.isOpening) return;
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
    chestSpine.playInto('3Gift1', '3Gift2');
  }

  private async signIn(): Promise<void> {
    this.isOpening = true;
    this.touchZoonBtn.node.active = false;
    this.maskBtn.node.active = false;
    const newGame = InPlay.watch();
    const { ack } = await guild.reqSignIn();
    if (ack) {
      // Players who have left the garden don't see the chest burst. If they are in a game, the prizes wait for its end.
      if (this.isRunning) await this.burst();
      await newGame();
      await present(ack);
      if (this.isValid) this.node.destroy();
    } else if (this.isValid) {
      this.isOpening = false;
      this.touchZoonBtn.node.active = true;
    }
  }

  /** Opens the chest in front of everything, the bars too, and darkens the rest. */
  private async burst(): Promise<void> {
    const { node, contentNode, maskNode } = this;
    node.moveTo(node.parent!.parent!, { keepPlace: true });
    this.touchZoonBtn.node.active = false;
    maskNode.add(TouchBlocker);
    tween(maskNode).to(0.3, { opacity: 220 }).start();
    this.chestSpine.play('3Gift3');
    Audio.playAudioMusic('audio/sound/Open2.mp3');
    // Not `this.wait`: players who are removed from the guild meanwhile still get the prizes.
    await sleep(2 * SECOND);
    contentNode.active = false;
  }
}

async function present({ addCoinCount, items }: PS2C_UserSignInAck): Promise<void> {
  const coins = { item_id: ItemId.PlanetCoin, item_count: addCoinCount, title };
  await openDialog(ResConfig.itemNewPop, coins, { inTurn: true }).closed;
  ClaimDefaultPlanetCoinEvent.emit(addCoinCount);
  for (const item of items)
    openDialog(ResConfig.itemNewPop, { item_id: item.ItemId, item_count: item.ItemCount, title }, { inTurn: true });
}
