import { use } from '#core/feature';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { Component, type Node, type Point, page } from '#engine';
import { EMahjongPos, type MahjongGameOver, MahjongOperate, MahjongTableSync } from '#messages/mahjong';
import type { MahjongBlockE } from '#rules/mahjong/tiles';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/button/ui-button';
import { type Opened, openDialog } from '#ui/dialog';
import { MahjongTrusteeshipUpdateEvent } from '../mahjong.api';
import { sayPhrase } from './chat/phrases';
import { playOutcome } from './outcome';
import type { SeatRecord } from './seat/player';
import type { MahjongPlayingLocalServer } from './simulation/local-server';
import { createTestPlayerInfo } from './simulation/test-players';
import { emputyTable, setTopNode, type TableParts } from './table-parts';
import {
  MahjongEnterSceneEvent,
  MahjongPlayingChatEvent,
  MahjongPlayingGameOverEvent,
  MahjongPlayingPengDiscardGuideEvent,
  MahjongTableSyncEvent,
  RoomOfTable,
} from './table-room';
import { Turns } from './turns';

/** Where the records come from: a room, the local simulation, or nowhere while the introduction shows. */
enum PlayingType {
  normal = 0,
  test = 1,
  guide = 2,
}

/** Where the table waits between games. */
export const OFF_SCREEN = 2000;
const OUTCOME_SECONDS = 5;

/** The playing table: it listens to a game from its start to its result, and sends what the player chooses. */
export class MahjongPlayingStage extends Component {
  parts!: TableParts;
  localServer!: MahjongPlayingLocalServer;
  /** Covers the hand while the server plays for the player. */
  robotNode!: Node;
  cancelRobotBtn!: UiButton;
  playingType = PlayingType.test;
  private turns!: Turns;
  private isCurGameFinish = false;
  private subscriptions: ((() => void) | undefined)[] = [];

  /** Shows a room's game. It has just begun if there are seat points, and is running already if there are none. */
  show(seatPoints?: readonly Point[]): void {
    const room = use(RoomOfTable)!;
    const { lastRecord, lastResult } = room;
    // When there is a result, the room is empty already.
    this.tableInit(PlayingType.normal, lastResult?.finishDatas ?? room.roomInfo.players, !!seatPoints);
    this.subscriptions.push(
      MahjongTableSyncEvent.on(this.onTableUpdate, this),
      MahjongPlayingGameOverEvent.on(this.onGameOver, this),
      MahjongTrusteeshipUpdateEvent.on(this.onRobotStateChanged, this),
      MahjongPlayingPengDiscardGuideEvent.on(this.onGuideFlag, this),
      MahjongEnterSceneEvent.on(this.distrust, this),
    );
    room.getGuide();
    this.onRobotStateChanged();
    if (lastRecord) this.onTableUpdate(lastRecord);
    if (lastResult) this.onGameOver(lastResult);
  }

  /** Begins a game against the local simulation. */
  showTest(): void {
    const players = createTestPlayerInfo(EMahjongPos.West);
    this.tableInit(PlayingType.test, players, true);
    this.scheduleOnce(() => this.localServer.startTest(players, EMahjongPos.West), 0.5);
  }

  showGuide(onLost: () => void): Opened {
    this.playingType = PlayingType.guide;
    return openDialog(ResConfig.mahjongGuide, {}, { retryLoadPopName: '玩法介绍', onLost });
  }

  /** Empties the table and puts it away. A result that was about to open stays closed. */
  hide(): void {
    this.unscheduleAll();
    emputyTable(this.parts);
    this.parts.quickChatComp.close();
    this.robotNode.active = false;
    this.node.x = OFF_SCREEN;
    this.offEvent();
  }

  offEvent(): void {
    for (const off of this.subscriptions.splice(0)) off?.();
    page.off('show', this.distrust, this);
  }

  protected override onLoad(): void {
    const { localServer, parts } = this;
    this.turns = new Turns(parts, () => this.onRobotStateChanged());
    localServer.eventMgr.on(this.onTableUpdate, this);
    localServer.gameOverEvent.on(this.onGameOver, this);
    parts.optionsBtnsComp.touchEvent.on(this.onTouchOptionsBtn, this);
    parts.groove.eventMgr.on(this.onTouchGrooveBlock, this);
    this.cancelRobotBtn.onClick(() => this.onTouchRobotBtn(), SECOND);
  }

  protected override onDestroy(): void {
    this.offEvent();
  }

  /** The room's client. Undefined while the simulation plays. */
  private get room() {
    return this.playingType === PlayingType.normal ? use(RoomOfTable) : undefined;
  }

  private tableInit(type: PlayingType, players: readonly SeatRecord[], isFresh: boolean): void {
    const { seats, plateComp, dataMgr } = this.parts;
    this.hide();
    this.playingType = type;
    this.isCurGameFinish = false;
    this.turns.begin(!isFresh);
    const ownPos = players.find(({ userId }) => userId === dataMgr.selfUserId)?.pos ?? EMahjongPos.East;
    plateComp.setEastPos(ownPos);
    dataMgr.headAtlas.clear();
    seats.initPlayers(players, ownPos);
    if (isFresh) seats.playersAniShow();
    this.node.x = 0;
    this.subscriptions.push(MahjongPlayingChatEvent.on(this.onChatArrive, this));
    page.on('show', this.distrust, this);
  }

  /** The page was hidden or the connection was lost, so the table may have missed records. */
  private distrust(): void {
    this.turns.isReconnect = true;
  }

  private onGuideFlag(wasShown: boolean): void {
    this.turns.isPengDiscardGuided = wasShown;
  }

  private onTableUpdate(record: MahjongTableSync): void {
    if (!this.isCurGameFinish) this.turns.onTableUpdate(record);
  }

  private onGameOver(data: MahjongGameOver): void {
    if (this.isCurGameFinish) throw new Error('This game has its result already');
    this.isCurGameFinish = true;
    this.robotNode.active = false;
    playOutcome(this.parts, data);
    this.scheduleOnce(() => {
      this.hide();
      openDialog(ResConfig.mahjongResult, { data, isNormalFinish: true }, { retryLoadPopName: '结算' });
    }, OUTCOME_SECONDS);
  }

  /** The tile stays in the hand until the record of its discard comes. */
  private onTouchGrooveBlock(kind: MahjongBlockE): void {
    const { groove, seats } = this.parts;
    if (!groove.canDiscard) {
      Log.Info('不能进行牌操作');
      return;
    }
    groove.canDiscard = false;
    groove.hideDiscardProgress();
    if (this.room) this.room.discardBlock(kind);
    else this.localServer.discardBlock(seats.own.pos, kind);
  }

  private onTouchOptionsBtn(choice: number): void {
    if (choice === MahjongTableSync.EState.Peng) this.doPengOption();
    else if (choice === MahjongTableSync.EState.Hu) this.doHuOption();
    else this.doPassOption();
  }

  private doPengOption(): void {
    const { optionsBtnsComp, plateComp, seats } = this.parts;
    optionsBtnsComp.waitPeng();
    plateComp.hideDiscardWarningAni();
    setTopNode(this.parts, 'table');
    if (this.room) this.room.playingOperate(MahjongOperate.EOperate.Peng);
    else this.localServer.pengBlock(seats.own.pos);
  }

  private doHuOption(): void {
    const { optionsBtnsComp, groove, seats, pending } = this.parts;
    // A pending step may be about to allow a discard.
    pending.finish();
    optionsBtnsComp.hide();
    groove.canDiscard = false;
    if (this.room) this.room.playingOperate(MahjongOperate.EOperate.Hu);
    else this.localServer.huBlock(seats.own.pos);
  }

  /** Sends nothing. The server goes on when the time for claims is over. */
  private doPassOption(): void {
    const { optionsBtnsComp, groove, plateComp } = this.parts;
    optionsBtnsComp.hide();
    groove.backPengOrHuSameBlock();
    plateComp.hideDiscardWarningAni();
  }

  private onTouchRobotBtn(): void {
    this.robotNode.active = false;
    this.room?.reqTrusteeship();
  }

  private onRobotStateChanged(): void {
    this.robotNode.active = !this.isCurGameFinish && !!this.room?.trusteeship;
  }

  private onChatArrive({ userId, chatId }: { userId: string; chatId: number }): void {
    const seat = this.parts.seats.of(userId);
    if (!seat) Log.Info('找不到用户，不重要，不用抛出错误');
    else if (sayPhrase(chatId)) seat.showChat(chatId);
  }
}
