import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { Component, type Node, type Point, stopTweens, tween } from '#engine';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { depthAt, freeSeat, seatAt } from '../room/seats';
import type { PlanetLobbyChat } from './planet-lobby-chat';
import type { PlanetLobbyMemberItem } from './planet-lobby-member-item';
import type { PlanetLobbyState } from './planet-lobby-state';

const guild = PlanetDataMgr.instance;

/** Units a second. */
const MOVE_SPEED = 765.08;

interface Walk {
  finishCb?: () => void;
  runAniName?: string;
  /** In seconds. Without it the distance decides. */
  moveTime?: number;
}

/** Lets mibos walk. The player's own sets out at once, and the server hears of it a second after it has arrived. */
export class PlanetLobbyMiboMove extends Component {
  state!: PlanetLobbyState;
  lobbyChat!: PlanetLobbyChat;
  tablesNodeArray: Node[] = [];
  /** Where the player's own mibo stands or is walking to. */
  curClientTabelId = 0;
  curClientSeatId = 0;

  /** Takes over the place that the server has for the player's own mibo. */
  init(): void {
    const own = guild.getPlanetOwnInfo();
    this.curClientTabelId = own?.tableId ?? 0;
    this.curClientSeatId = own?.seatId ?? 0;
  }

  onTouchTable(tableId: number): void {
    if (this.state.isPlayWelcomeAni || !guild.infoInitFinish) return;
    Audio.playAudioMusic('audio/sound/world/click-ground');
    this.clientMoveMibo(tableId);
    tween(this.tablesNodeArray[tableId - 1]!)
      .to(0.05, { scale: 1.25 })
      .to(0.05, { scale: 1 })
      .start();
  }

  /** Sends the player's own mibo to a table. False when it stays where it is. */
  clientMoveMibo(tableId: number): boolean {
    const { ownMibo, selfUserId } = this.state;
    if (tableId === this.curClientTabelId) {
      Log.Info('在同一个桌子，无需移动');
      return false;
    }
    const others = guild.getPlanetInfo().members.filter(({ userId }) => userId !== selfUserId);
    const seatId = freeSeat(tableId, others);
    if (!seatId) tell('该桌已满');
    if (!seatId || !ownMibo) return false;
    // The mibo goes elsewhere now, so the server needn't hear of the former table.
    this.unschedule(this.requestMove);
    this.moveMiboTo(ownMibo, seatAt(tableId, seatId)!, {
      finishCb: () => {
        this.arrive(ownMibo);
        this.scheduleOnce(this.requestMove, 1);
      },
    });
    this.curClientTabelId = tableId;
    this.curClientSeatId = seatId;
    ownMibo.moveEff!.node.active = true;
    ownMibo.moveEff!.restart();
    this.lobbyChat.hideChatBubble(selfUserId);
    return true;
  }

  /** With a `moveTime` the mibo walks slowly, and the caller decides what it does after that. */
  moveMiboToServerPos(userId: string, moveTime?: number): void {
    this.lobbyChat.hideChatBubble(userId);
    const mibo = this.state.memberMap.get(userId);
    const member = guild.getPlanetMember(userId);
    const seat = member && seatAt(member.tableId, member.seatId);
    if (!mibo || !seat) {
      Log.Info('找不到成员的座位', userId);
      return;
    }
    if (moveTime) {
      this.moveMiboTo(mibo, seat, { runAniName: 'Run1', moveTime });
      return;
    }
    if (userId === this.state.selfUserId) {
      if (member.tableId === this.curClientTabelId && member.seatId === this.curClientSeatId) return;
      this.init();
    }
    this.moveMiboTo(mibo, seat, { finishCb: () => this.arrive(mibo) });
  }

  moveMiboTo(
    mibo: PlanetLobbyMemberItem,
    { x, y }: Point,
    { finishCb, runAniName = 'Run2', moveTime }: Walk = {},
  ): void {
    const { node, miboSpine } = mibo;
    const figure = miboSpine.node;
    this.state.deleteWaitingJump(mibo.getUserId());
    figure.scaleX = x >= node.x ? figure.scaleY : -figure.scaleY;
    if (y < node.y) node.zIndex = depthAt(y);
    miboSpine.play(runAniName, 0);
    stopTweens(node);
    // The mibo may still be popping in.
    node.scale = 1;
    tween(node)
      .to(moveTime ?? Math.hypot(x - node.x, y - node.y) / MOVE_SPEED, { x, y }, { easing: 'sineOut' })
      .call(() => {
        figure.scaleX = figure.scaleY;
        finishCb?.();
        node.zIndex = depthAt(y);
      })
      .start();
  }

  private arrive(mibo: PlanetLobbyMemberItem): void {
    mibo.miboSpine.play('Run1', 0);
    this.state.pushWaitingJump(mibo.getUserId());
    mibo.moveEff?.stop();
  }

  private requestMove(): void {
    const tableId = this.curClientTabelId;
    if (guild.infoInitFinish && tableId > 0 && tableId !== guild.getPlanetOwnInfo()?.tableId) guild.reqMove(tableId);
  }
}
