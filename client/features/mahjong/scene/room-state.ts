import type { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { MahjongEnterRoomAck, MahjongEnterSceneAck, MahjongQuickStartAck } from '#messages/mahjong';
import { MahjongDataMgr } from '../room/mahjong-data-mgr';
import type { MahjongScene } from './mahjong';

export enum MahjongStateName {
  LoginState = 'LoginState',
  MatchState = 'MatchState',
  PlayingState = 'PlayingState',
  EndState = 'EndState',
}

const { AckCode: Start } = MahjongQuickStartAck;
const { AckCode: Entry } = MahjongEnterRoomAck;

/** Why no game begins, by the answer's code. */
export const startRefusals: Record<number, string> = {
  [Start.NotEnoughCoin]: '星球币不足',
  [Start.NotReady]: '有玩家未准备',
  [Start.Fail]: '匹配失败',
};

/** Why a room has no seat for the player. */
export const entryRefusals: Record<number, string> = {
  [Entry.RoomFull]: '房间已满',
  [Entry.RoomNotExist]: '房间已结束',
  [Entry.RoomPlaying]: '房间已开始',
};

/** What the states of the room scene have in common. */
export abstract class RoomState extends StateMachineStateBase {
  scene!: MahjongScene;
  protected readonly room = MahjongDataMgr.instance;

  /** Listens to an event until the state is left. */
  protected hear<Args extends unknown[]>(event: TEvent<Args>, listener: (...args: NoInfer<Args>) => void): void {
    this.addClearAction(event.on(listener, this));
  }

  /** The connection is back: the server says where the player belongs now. */
  protected onReconnect({ hasGameOver, gameOverInfo, state, roomUid }: MahjongEnterSceneAck): void {
    if (hasGameOver) this.changeState(MahjongStateName.EndState, gameOverInfo);
    else if (state === MahjongEnterSceneAck.EState.Default) this.changeState(MahjongStateName.LoginState);
    else if (state === MahjongEnterSceneAck.EState.InRoom) this.room.reqEnterRoom(roomUid);
  }

  /** Follows the answer to a quick start. Gives false if no game begins. */
  protected followStart(code: number): boolean {
    if (code === Start.Success) this.changeState(MahjongStateName.MatchState);
    else if (code === Start.Updating) {
      tell('系统维护中');
      this.room.exitMahjong();
    } else {
      tell(startRefusals[code] ?? startRefusals[Start.Fail]!);
      return false;
    }
    return true;
  }

  /** Changes to the state that fits the player's room. If there is a result, the player sees that first. */
  protected followRoom(): void {
    const { room } = this;
    if (room.lastResult) return;
    if (room.checkPlaying()) this.changeState(MahjongStateName.PlayingState);
    else if (room.checkWaiting() || room.checkMatching()) this.changeState(MahjongStateName.MatchState);
  }

  protected leaveForGuild(): void {
    tell('你还没有加入星球');
    this.room.exitMahjong(false);
  }
}
