import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import type { Item } from '#messages/common';
import {
  MahjongCheckedSettle,
  MahjongEnterRoomAck,
  MahjongEnterSceneAck,
  type MahjongFinishData,
  MahjongGameOver,
  MahjongKickAck,
  MahjongPlayer,
  MahjongPlayerSync,
  MahjongQuickStartAck,
  MahjongReadyAck,
  MahjongRoom,
  MahjongRoomStateSync,
  MahjongTableSync,
  MahjongTrusteeshipAck,
} from '#messages/mahjong';
import type { Net } from '#net/socket/net';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';
import { MahjongTrusteeshipUpdateEvent } from '../mahjong.api';
import { MahjongEnterSceneEvent, MahjongPlayingGameOverEvent, MahjongTableSyncEvent } from '../table/table-room';
import {
  MahjongEnterRoomAckEvent,
  MahjongKickAckEvent,
  MahjongPlayerSyncEvent,
  MahjongQuickStartAckEvent,
  MahjongReadyAckEvent,
  MahjongRoomSyncEvent,
} from './events';
import { forgetLeftGame } from './left-game';

const { WaitStart, Matching, Playing } = MahjongRoom.EState;

export const isOwn = ({ userId }: { userId: string }): boolean => userId === getUserData().userID;

export const ownFinishOf = (result: MahjongGameOver): MahjongFinishData | undefined => result.finishDatas.find(isOwn);

/** The room as the server last told it. Each message changes this record first, and then emits an event. */
export abstract class RoomRecord {
  /** Empty outside a room. */
  roomInfo = new MahjongRoom();
  /** What a game costs; 0 until the server has said. */
  price = 0;
  lastRecord: MahjongTableSync | undefined;
  lastResult: MahjongGameOver | undefined;
  /** Prizes of the last game that the player hasn't seen yet. They are booked already. */
  private prizes: Item[] = [];
  /** The last result that the player was shown, as a text. */
  private known = '';

  get ownPlayer(): MahjongPlayer | undefined {
    return this.roomInfo.players.find(isOwn);
  }

  get trusteeship(): boolean {
    return this.ownPlayer?.isTrusteeship ?? false;
  }

  checkPlaying(): boolean {
    return this.roomInfo.state === Playing;
  }

  checkMatching(): boolean {
    return this.roomInfo.state === Matching;
  }

  checkWaiting(): boolean {
    return this.roomInfo.state === WaitStart;
  }

  /** In a room without an owner every player counts as one. */
  checkIsOwner(): boolean {
    const { homeOwnerId } = this.roomInfo;
    return !homeOwnerId || homeOwnerId === getUserData().userID;
  }

  reqMahjongCheckedSettle(): void {
    this.send(new MahjongCheckedSettle());
  }

  /** Shows the prizes, once a game: after the result, or when the player leaves before it. */
  handPrizes(): void {
    const prizes = this.prizes.splice(0);
    if (prizes.length > 0) void ItemDataManager.instance.showBookedAni(prizes, { noFly: true });
  }

  protected abstract send(message: object): void;

  protected registerNetMsg(net: Net): void {
    net.onMsg(this, this.onEnterScene, MahjongEnterSceneAck);
    net.onMsg(this, this.onQuickStart, MahjongQuickStartAck);
    net.onMsg(this, ({ code }) => MahjongEnterRoomAckEvent.emit(code), MahjongEnterRoomAck);
    net.onMsg(this, this.onReady, MahjongReadyAck);
    net.onMsg(this, this.onKick, MahjongKickAck);
    net.onMsg(this, this.onTrusteeship, MahjongTrusteeshipAck);
    net.onMsg(this, this.onRoomSync, MahjongRoomStateSync);
    net.onMsg(this, this.onPlayerSync, MahjongPlayerSync);
    net.onMsg(this, this.onTableSync, MahjongTableSync);
    net.onMsg(this, this.onGameOver, MahjongGameOver);
  }

  protected forgetRoom(): void {
    this.roomInfo = new MahjongRoom();
  }

  protected forgetGame(): void {
    this.lastRecord = undefined;
    this.lastResult = undefined;
  }

  private onEnterScene(ack: MahjongEnterSceneAck): void {
    forgetLeftGame();
    this.price = ack.cost;
    // The server sends a result again until it knows that the player has seen it.
    if (ack.hasGameOver && JSON.stringify(ack.gameOverInfo) === this.known) {
      ack.hasGameOver = false;
      this.reqMahjongCheckedSettle();
    }
    if (ack.state === MahjongEnterSceneAck.EState.Matching) this.roomInfo.state = Matching;
    else if (ack.state === MahjongEnterSceneAck.EState.InRoom) this.roomInfo.roomUid = ack.roomUid;
    // The player's old room no longer exists on the server, so nobody may be invited to it.
    else this.forgetRoom();
    if (ack.hasGameOver) {
      this.reportResult(ack.gameOverInfo);
      // The items may be counted already, or not. So this asks the server what the player owns.
      catchUp();
    }
    MahjongEnterSceneEvent.emit(ack);
  }

  private onQuickStart({ code }: MahjongQuickStartAck): void {
    if (code === MahjongQuickStartAck.AckCode.Success) this.roomInfo.state = Matching;
    MahjongQuickStartAckEvent.emit(code);
  }

  private onReady({ code }: MahjongReadyAck): void {
    const own = this.ownPlayer;
    if (own && code === MahjongReadyAck.AckCode.Success) own.state = MahjongPlayer.EState.Ready;
    MahjongReadyAckEvent.emit(code);
  }

  private onKick(ack: MahjongKickAck): void {
    const isKick = ack.code === MahjongKickAck.AckCode.Success;
    const selfOut = isKick ? this.ownPlayer?.pos === ack.pos : ack.code === MahjongKickAck.AckCode.RoomDismiss;
    if (selfOut) this.forgetRoom();
    else if (isKick) this.roomInfo.players = this.roomInfo.players.filter(({ pos }) => pos !== ack.pos);
    MahjongKickAckEvent.emit(ack, selfOut);
  }

  private onTrusteeship({ code, trusteeship }: MahjongTrusteeshipAck): void {
    const own = this.ownPlayer;
    if (own) own.isTrusteeship = trusteeship;
    if (code === MahjongTrusteeshipAck.AckCode.Fail) tell(trusteeship ? '取消托管失败' : '托管失败');
    MahjongTrusteeshipUpdateEvent.emit();
  }

  private onRoomSync({ roomInfo }: MahjongRoomStateSync): void {
    if (roomInfo?.state === Playing && !this.checkPlaying()) this.forgetGame();
    this.roomInfo = roomInfo ?? new MahjongRoom();
    MahjongRoomSyncEvent.emit();
  }

  private onPlayerSync({ player }: MahjongPlayerSync): void {
    const { players } = this.roomInfo;
    if (!player || players.length === 0) {
      Log.Warn('玩家状态同步错误');
      return;
    }
    const at = players.findIndex(({ userId }) => userId === player.userId);
    players[at < 0 ? players.length : at] = player;
    MahjongPlayerSyncEvent.emit(player);
  }

  private onTableSync(record: MahjongTableSync): void {
    this.lastRecord = record;
    MahjongTableSyncEvent.emit(record);
  }

  private onGameOver(result: MahjongGameOver): void {
    this.reportResult(result);
    ItemDataManager.instance.book(result.items);
    MahjongPlayingGameOverEvent.emit(result);
  }

  private reportResult(result: MahjongGameOver | null | undefined): void {
    this.forgetRoom();
    if (!result) return;
    this.lastResult = result;
    this.known = JSON.stringify(result);
    this.prizes = [...result.items];
    this.reqMahjongCheckedSettle();
    const ending = result.winnerIds.includes(getUserData().userID) ? 1 : 2;
    const status = result.result === MahjongGameOver.EResult.Over ? 3 : ending;
    reportTACommon('mahjong', { status, times: ownFinishOf(result)?.winCount ?? -1 });
  }
}
