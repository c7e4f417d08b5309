/*
 * Covers the time between taking a seat and the first deal. Entering the state builds one card per
 * seat point and subscribes to the room's events; most handlers then read the shared room record
 * again and redraw the cards from it, so the cards hold no truth of their own. From here control
 * passes to the playing state once the room plays, to the end state if a result is already there,
 * or to the login state after the player is put out. Leaving the state destroys the cards.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import type { Node, Point } from '#engine';
import { type MahjongEnterSceneAck, MahjongKickAck, MahjongPlayer, MahjongReadyAck } from '#messages/mahjong';
import { seatAfter } from '#rules/mahjong/tiles';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { Costume, FIRST_SKIN } from '../../costume/costume.api';
import { Planet } from '../../planet/planet.api';
import {
  MahjongBeginClickEvent,
  MahjongKickAckEvent,
  MahjongPlayerSyncEvent,
  MahjongQuickStartAckEvent,
  MahjongReadyAckEvent,
  MahjongRoomSyncEvent,
} from '../room/events';
import { MahjongUtil } from '../room/mahjong-util';
import { MahjongEnterSceneEvent } from '../table/table-room';
import { MahjongStateName, RoomState, startRefusals } from './room-state';
import { type MahjongSeatCard, seatCard } from './seat-card';

/** Shows the seats of a room until its game begins. */
export class MatchState extends RoomState {
  readonly stateName = MahjongStateName.MatchState;
  seatContainer!: Node;
  /** The player's own seat at the bottom, then right, top and left. */
  seatPoints!: readonly Point[];
  /** Empty seats for the three others, until the server has told who they are. */
  placeholders!: Node;
  heads!: HeadAtlasDialogBase;
  /**
   * The index is the number of turns from the player's own seat, so 0 is the bottom card. Empty
   * while the state isn't active.
   */
  private cards: MahjongSeatCard[] = [];

  override onEnter(previous: StateMachineStateBase | undefined): void {
    super.onEnter(previous);
    this.scene.playingStage.hide();
    this.hear(MahjongRoomSyncEvent, this.onRoomSync);
    this.hear(MahjongKickAckEvent, this.onKick);
    this.hear(MahjongEnterSceneEvent, this.onReconnect);
    this.hear(MahjongBeginClickEvent, this.onBegin);
    this.hear(MahjongReadyAckEvent, this.onReady);
    this.hear(MahjongPlayerSyncEvent, this.refreshCard);
    // A code outside the table gives no message here.
    this.hear(MahjongQuickStartAckEvent, (code) => code in startRefusals && tell(startRefusals[code]!));
    // Cards start hidden and appear with their first `initData`. Until the players are known only
    // card 0 gets one, so the other three stay hidden behind the placeholders.
    this.cards = this.seatPoints.map((point) => seatCard(this.seatContainer, this.heads, { ...point, active: false }));
    // Needs the cards from the step above, because `layOut` reaches into them by index.
    this.onRoomSync();
    // The whole game may have passed while the page was hidden.
    if (this.room.lastResult) this.changeState(MahjongStateName.EndState, this.room.lastResult);
  }

  override onExit(): void {
    super.onExit();
    // `splice(0)` empties the list while handing out its cards, so no later search can find a
    // destroyed one.
    for (const { node } of this.cards.splice(0)) node.destroy();
  }

  protected override onReconnect(ack: MahjongEnterSceneAck): void {
    super.onReconnect(ack);
    this.scene.changeToMatch();
  }

  private onRoomSync(): void {
    const { room } = this;
    if (room.checkPlaying()) {
      // The points travel on to the table, which learns from them where the players were sitting.
      this.changeState(MahjongStateName.PlayingState, this.seatPoints);
      use(Planet)?.reqPlanetGameCoin();
    } else if (room.checkMatching() || room.checkWaiting()) this.layOut();
    if (room.checkMatching()) reportTACommon('mahjong', { start: 1 });
    this.scene.changeToMatch();
  }

  /**
   * With no players listed, the bottom card shows the player's local record. Otherwise each card
   * looks for the player sitting `turns` seats after the own one: 0 bottom, 1 right, 2 top, 3
   * left. A seat nobody holds yields undefined, which the card shows as free.
   */
  private layOut(): void {
    const { ownPlayer, roomInfo } = this.room;
    this.placeholders.active = roomInfo.players.length === 0;
    if (this.placeholders.active) this.cards[0]!.initData(ownRecord());
    else if (!ownPlayer) Log.Warn('没有自己');
    else {
      for (const [turns, card] of this.cards.entries())
        card.initData(roomInfo.players.find(({ pos }) => pos === seatAfter(ownPlayer.pos, turns)));
    }
  }

  /**
   * Finds the card by user id, not by seat. A player without a card changes nothing.
   */
  private refreshCard(player: MahjongPlayer): void {
    this.cards.find(({ info }) => info?.userId === player.userId)?.initData(player);
  }

  /**
   * The owner's tap asks to start the game, a guest's tap only reports them ready. Without the
   * cost neither request goes out.
   */
  private onBegin(): void {
    if (!MahjongUtil.checkCost()) return;
    const isOwner = this.room.checkIsOwner();
    if (isOwner) this.room.reqMahjongQuickStart();
    else this.room.reqMahjongReady();
    reportTACommon('mahjong_click', { action: isOwner ? 2 : 9 });
  }

  private onReady(code: number): void {
    const { Success, NotEnoughCoin } = MahjongReadyAck.AckCode;
    if (code !== Success) tell(code === NotEnoughCoin ? '星球币不足' : '匹配失败');
    else if (this.room.ownPlayer) this.refreshCard(this.room.ownPlayer);
    this.scene.changeToMatch();
  }

  /**
   * A failed kick is ruled out first, so it can't send the player away. When somebody else has
   * gone, the cards are laid out again from the room record.
   */
  private onKick({ code }: MahjongKickAck, selfOut: boolean): void {
    if (code === MahjongKickAck.AckCode.Fail) tell('踢出失败');
    else if (selfOut) {
      tell(code === MahjongKickAck.AckCode.Success ? '您已被踢出房间' : '房间已解散');
      this.changeState(MahjongStateName.LoginState);
    } else this.layOut();
  }
}

/** The player's record until the server sends it. */
function ownRecord(): MahjongPlayer {
  // `Ready` makes the card choose the ready wording and the mint tag. `FIRST_SKIN` steps in when
  // the costume feature or its current skin is absent.
  const { userID: userId, nickName: name, avatar } = getUserData();
  const skin = use(Costume)?.getCurrentSkinId() ?? FIRST_SKIN;
  return new MahjongPlayer({ userId, name, avatar, skin, state: MahjongPlayer.EState.Ready });
}
