import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { MahjongEnterRoomAck, MahjongEnterSceneAck, MahjongRoom } from '#messages/mahjong';
import { PopManagerNew } from '#ui/dialog';
import { hideLoading } from '#ui/loading/progress-hub';
import { Planet } from '../../planet/planet.api';
import {
  MahjongBeginClickEvent,
  MahjongEnterRoomAckEvent,
  MahjongGuideEndEvent,
  MahjongQuickStartAckEvent,
  MahjongRoomSyncEvent,
} from '../room/events';
import { MahjongUtil } from '../room/mahjong-util';
import { MahjongEnterSceneEvent, MahjongPlayingGameOverEvent } from '../table/table-room';
import { entryRefusals, MahjongStateName, RoomState } from './room-state';

/** Connects, and asks where the player belongs. Players without a room stay here, on the prepare view. */
export class LoginState extends RoomState {
  readonly stateName = MahjongStateName.LoginState;
  /** The server has told where the player belongs. */
  private isHere = false;
  /** The player wanted to begin before that. */
  private isEager = false;

  override onEnter(previous: StateMachineStateBase | undefined): void {
    super.onEnter(previous);
    this.scene.reset();
    this.hear(MahjongEnterSceneEvent, this.onEnterScene);
    this.hear(MahjongGuideEndEvent, this.onGuideEnd);
    this.hear(MahjongBeginClickEvent, this.onBegin);
    this.hear(MahjongQuickStartAckEvent, this.followStart);
    this.hear(MahjongEnterRoomAckEvent, this.onEnterRoom);
    this.hear(MahjongRoomSyncEvent, this.followRoom);
    // The game has ended while the player was on the way back to it, or in a hidden page.
    this.hear(MahjongPlayingGameOverEvent, (result) => this.changeState(MahjongStateName.EndState, result));
    this.isHere = false;
    this.isEager = false;
    if (!previous) void this.room.initNet();
    else {
      void use(Planet)?.reqGetPlanetCoinNum();
      // The player may still be in a room, or have joined a game on another device.
      this.room.reqMahjongEnterScene();
    }
  }

  protected override onDestroy(): void {
    super.onDestroy();
    hideLoading();
  }

  private onEnterScene(ack: MahjongEnterSceneAck): void {
    const { Default, Matching } = MahjongEnterSceneAck.EState;
    const { isEager } = this;
    this.isHere = true;
    this.isEager = false;
    if (ack.hasGameOver) this.onReconnect(ack);
    else if (ack.state === Matching) this.changeState(MahjongStateName.MatchState);
    else if (ack.state !== Default) this.room.reqEnterRoom(ack.roomUid);
    else if (ack.isGuided) {
      this.scene.showGuideEnd();
      // The welcome has a button of its own to begin.
      this.join(isEager && !PopManagerNew.instance.isPopExist(ResConfig.mahjongWelcome));
    } else void this.scene.showGuide();
  }

  private onGuideEnd(): void {
    this.room.reqGuided();
    this.join();
  }

  private join(isEager = false): void {
    const invitedTo = this.room.getShareRoomId(true);
    const roomUid = this.room.roomInfo.roomUid || invitedTo;
    // The buttons show even while the server is asked for a room, because it may never answer.
    this.scene.uiLayer.reset();
    if (roomUid) this.room.reqEnterRoom(roomUid);
    else if (isEager) this.onBegin();
  }

  private onBegin(): void {
    if (!this.isHere) {
      this.isEager = true;
      // The question where the player belongs may be lost. The connection notices that only at the next message.
      // The same question again could get two answers, so this is a different one.
      use(Planet)?.reqPlanetGameCoin();
    } else if (MahjongUtil.checkCost()) {
      this.room.reqMahjongQuickStart();
      reportTACommon('mahjong_click', { action: 2 });
    }
  }

  private onEnterRoom(code: number): void {
    const refusal = entryRefusals[code];
    if (refusal) {
      tell(refusal);
      this.scene.uiLayer.reset();
    } else if (code === MahjongEnterRoomAck.AckCode.Matching) tell('正在匹配中');
    else if (code === MahjongEnterRoomAck.AckCode.NoPlanet) this.leaveForGuild();
    else if (this.room.roomInfo.state === MahjongRoom.EState.Dissmiss) tell('房间已解散');
    else this.followRoom();
  }
}
