/*
 * Connects the mahjong room to the server through the planet feature's connection. initNet borrows
 * that connection, registers the handlers and asks to enter the scene, and detach undoes this and
 * forgets room and game. Requests go out through send, which drops them while no connection is
 * held. Work that waits for an answer takes a token first and gives up if the player has left or a
 * newer call was made. Invitations and unfinished games are kept here as well, and decide where
 * the player is sent.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { inTime, Latest } from '#core/calls';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { watchPlace } from '#live/watch-place';
import {
  type EMahjongPos,
  MahjongEnterRoom,
  MahjongExitRoom,
  MahjongExitRoomAck,
  type MahjongGameOver,
  MahjongGuided,
  MahjongGuidedAck,
  MahjongKick,
  MahjongOperate,
  MahjongPlaying,
  MahjongQuickChat,
  MahjongQuickChatSync,
  MahjongQuickStart,
  MahjongReady,
  MahjongRoomInfo,
  MahjongShareRoom,
  MahjongShareRoomAck,
  MahjongTrusteeship,
  type PlayerMahjongRoomInfo,
} from '#messages/mahjong';
import { GetPlanetGuided, GetPlanetGuidedAck, PlanetGuided } from '#messages/planet';
import { PATIENCE } from '#net/server';
import type { Net } from '#net/socket/net';
import { MainPlanetClickEvent, Planet, PlanetGuideE } from '../../planet/planet.api';
import { SmallGames } from '../../small-games/small-games.api';
import type { MahjongManager } from '../mahjong.api';
import {
  MahjongEnterSceneEvent,
  MahjongPlayingChatEvent,
  MahjongPlayingPengDiscardGuideEvent,
  type TableRoom,
} from '../table/table-room';
import { askRoomInfo, followLeftGame } from './left-game';
import { ownFinishOf, RoomRecord } from './room-record';

/**
 * Used in two ways: as the id that is uploaded, and as the bit that is tested in the server's
 * mask.
 */
const HINT = PlanetGuideE.MahjongPlayingPengDiscard;

/** The client's side of the room. It borrows the guild's connection for as long as the room scene is open. */
export class MahjongDataMgr extends RoomRecord implements MahjongManager, TableRoom {
  static readonly instance = new MahjongDataMgr();

  /** Whether the player had ever played when this was first asked. */
  isPlayed = false;
  /**
   * Null while no room scene holds the connection. send and checkMahjongShare both go by it.
   */
  private net: Net | null = null;
  /** Resolves when the server has told where the player belongs. */
  private entered: Promise<unknown> = Promise.resolve();
  /**
   * Each ask makes the tokens given out before it stale. initNet and detach both ask, so a
   * connection that arrives late isn't attached.
   */
  private readonly attachments = new Latest();
  private readonly shares = new Latest();
  /**
   * Empty means that there is no invitation.
   */
  private shareRoomId = '';
  /** What `getUnfinishedRoomInfo` returns. Undefined until it is fetched, null once it was returned. */
  private unfinished: PlayerMahjongRoomInfo | null | undefined;

  getShareRoomId(clear = false): string {
    const id = this.shareRoomId;
    if (clear) this.shareRoomId = '';
    return id;
  }

  setShareRoomId(id: string): void {
    this.shareRoomId = id;
  }

  /**
   * Decides where a player with an invitation or an unfinished game goes. Without either, nothing
   * happens.
   */
  async checkMahjongShare(): Promise<void> {
    const isStillHere = watchPlace();
    await this.reqGetMahjongInfo();
    // The player may have gone elsewhere during the request. Stopping here also leaves the
    // unfinished game unspent for a later check.
    if (!isStillHere()) return;
    const isInvited = this.shareRoomId !== '';
    // This uses the info up, so a second check won't send the player to the same game again.
    const isUnfinished = this.getUnfinishedRoomInfo() !== undefined;
    if (!isUnfinished && !isInvited) return;
    // Outside the planet, an unfinished game or earlier play leads to the planet first, and an
    // invitation is dropped. A player who has never played goes straight to mahjong with the
    // invitation.
    if (!use(Planet)?.inPlanet && (isUnfinished || this.isPlayed)) {
      this.shareRoomId = '';
      MainPlanetClickEvent.emit();
    } else if (isUnfinished && isInvited) {
      // The unfinished game wins over the invitation. The player is only told that they are in a
      // room already.
      this.shareRoomId = '';
      tell('你已经在麻将房间中');
    } else if (isInvited) {
      reportTACommon('mahjong_click', { action: 5 });
      // The room id is kept, so that it can still be read after the change of scene. reqEnterRoom
      // clears it.
      GoToGameTypeEvent.emit(GAMETYPE.GAME_Mahjong);
    } else if (!this.net) GoToGameTypeEvent.emit(GAMETYPE.GAME_Mahjong);
  }

  /** Asks the server once, and not again until the game is started anew. */
  async reqGetMahjongInfo(): Promise<void> {
    if (this.unfinished !== undefined) return;
    const info = await askRoomInfo();
    // Without an answer the field stays undefined, so the next call asks again.
    if (!info) return;
    if (info.roomInfo?.RoomState === MahjongRoomInfo.EState.Playing) followLeftGame();
    this.isPlayed = info.isPlayed;
    this.unfinished = info;
  }

  /** Returns a game that still runs, unless the player left it on purpose. Further calls return nothing. */
  getUnfinishedRoomInfo(): PlayerMahjongRoomInfo | undefined {
    const info = this.unfinished;
    // Only fetched info becomes null. If undefined became null too, reqGetMahjongInfo would never
    // ask.
    if (info) this.unfinished = null;
    const room = info?.roomInfo;
    const { Matching, Playing } = MahjongRoomInfo.EState;
    const isRunning = room && !room.VoluntarilyQuit && (room.RoomState === Matching || room.RoomState === Playing);
    // Matching counts even without a room. A room in play that the player has quit gives
    // undefined, unless IsMatching is set.
    return info && (info.IsMatching || isRunning) ? info : undefined;
  }

  async initNet(): Promise<void> {
    this.closeNet();
    // The wait begins before the request is sent, so the event can't be missed.
    // reqMahjongShareRoom waits for the same promise.
    this.entered = MahjongEnterSceneEvent.once();
    // Taken after closeNet, whose detach would make an earlier token stale at once.
    const isWanted = this.attachments.ask();
    const planet = use(Planet);
    await planet?.initNetForMahjong();
    if (!isWanted() || !planet?.net) return;
    this.net = planet.net;
    // The handlers must be in place before the request below, or its answer could find none.
    this.registerNetMsg(planet.net);
    this.reqMahjongEnterScene();
  }

  closeNet(): void {
    void use(Planet)?.reqGetPlanetCoinNum();
    this.detach();
  }

  /** Gives the connection back. */
  detach(): void {
    this.attachments.ask();
    // Asked before the room and the game are forgotten, as the answer depends on what is known of
    // them.
    if (this.checkPlaying()) followLeftGame();
    this.forgetRoom();
    this.forgetGame();
    // Makes a share request that is still waiting return undefined.
    this.shares.ask();
    // Takes off only this object's handlers. The connection itself stays open for its owner.
    this.net?.offMsgByCaller(this);
    this.net = null;
  }

  exitMahjong(sendsExit = true): void {
    if (sendsExit) {
      // Must come before exitFunc, which gives the connection back, after which send would drop
      // the message. The exit doesn't wait for the server's answer.
      if (this.checkPlaying() || this.checkMatching() || this.checkWaiting()) this.reqMahjongExitRoom();
      reportTACommon('mahjong_click', { action: 10 });
    }
    this.exitFunc();
  }

  /**
   * After a quick start a new match is sought. Otherwise the player goes back to the same room by
   * its id.
   */
  rePlay(result: MahjongGameOver): void {
    if (ownFinishOf(result)?.isQuickStart) this.reqMahjongQuickStart();
    else this.reqEnterRoom(result.roomUid);
    reportTACommon('mahjong_click', { action: 11 });
  }

  reqMahjongEnterScene(): void {
    use(Planet)?.reqMahjongEnterScene();
  }

  reqMahjongQuickStart(): void {
    this.forgetGame();
    this.send(new MahjongQuickStart());
  }

  reqEnterRoom(roomUid: string): void {
    this.shareRoomId = '';
    this.forgetGame();
    this.send(new MahjongEnterRoom({ roomUid }));
  }

  /** Gives the id of the player's room, or of a new one. Empty if that fails, and undefined if the player has left. */
  async reqMahjongShareRoom(): Promise<string | undefined> {
    const isWanted = this.shares.ask();
    const toasts = { refused: '分享失败:{code}', unanswered: '' };
    // Run only once the scene was entered, so it reads the connection of that moment and not the
    // one at the tap. If the wait fails, the result is empty.
    const ask = () =>
      this.net ? use(Planet)?.ask(new MahjongShareRoom(), MahjongShareRoomAck, { toasts }) : undefined;
    // Players can tap the button before the guild's tables and connection have loaded.
    const answer = await inTime(PATIENCE, this.entered).then(ask, () => undefined);
    // Stale after detach, or after another tap on the button, whose own call then gives the id.
    if (!isWanted()) return undefined;
    if (!answer?.ack) return '';
    this.roomInfo.roomUid = answer.ack.roomUid;
    return answer.ack.roomUid;
  }

  reqMahjongReady(): void {
    this.send(new MahjongReady());
  }

  reqKickPlayer(pos: EMahjongPos): void {
    this.send(new MahjongKick({ pos }));
  }

  reqMahjongExitRoom(): void {
    this.send(new MahjongExitRoom());
  }

  discardBlock(block: number): void {
    this.send(new MahjongPlaying({ block }));
  }

  playingOperate(operate: number): void {
    this.send(new MahjongOperate({ operate }));
  }

  sendChat(chatId: number): void {
    this.send(new MahjongQuickChat({ chatId }));
  }

  reqTrusteeship(): void {
    // Asks for the opposite of the present state but doesn't change it here. Only switching on is
    // reported.
    const trusteeship = !this.trusteeship;
    if (trusteeship) reportTACommon('mahjong_click', { action: 7 });
    this.send(new MahjongTrusteeship({ trusteeship }));
  }

  reqGuided(): void {
    this.send(new MahjongGuided());
  }

  getGuide(): void {
    this.send(new GetPlanetGuided());
  }

  uploadMahjongPlayingPengDiscardGuide(): void {
    this.send(new PlanetGuided({ guideId: HINT }));
  }

  protected override send(message: object): void {
    // Without a connection the message is dropped silently, not queued.
    if (this.net) use(Planet)?.sendMsg(message);
  }

  protected override registerNetMsg(net: Net): void {
    super.registerNetMsg(net);
    net.onMsg(this, this.onExitRoom, MahjongExitRoomAck);
    net.onMsg(this, MahjongPlayingChatEvent.emit, MahjongQuickChatSync);
    net.onMsg(this, onGuided, MahjongGuidedAck);
    // The earlier handling of this message is taken off first, so that onGuideFlags takes its
    // place.
    net.offMsg(GetPlanetGuidedAck);
    net.onMsg(this, onGuideFlags, GetPlanetGuidedAck);
  }

  /**
   * After a refusal the player stays in the room and sees a message.
   */
  private onExitRoom({ code }: MahjongExitRoomAck): void {
    if (code === MahjongExitRoomAck.AckCode.Success) this.exitFunc();
    else tell('退出失败');
  }

  private exitFunc(): void {
    this.closeNet();
    use(SmallGames)?.leave('mahjong');
  }
}

function onGuided({ code }: MahjongGuidedAck): void {
  // A failure is only logged. Nothing is sent again.
  if (code === MahjongGuidedAck.AckCode.Fail) Log.Warn('引导完成请求失败');
}

function onGuideFlags({ guideMask }: GetPlanetGuidedAck): void {
  // Tells whether the hint's bit is set. If the bit were 4, a mask of 6 would give true and a mask
  // of 3 false.
  MahjongPlayingPengDiscardGuideEvent.emit((guideMask & HINT) !== 0);
}
