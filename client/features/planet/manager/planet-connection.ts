import { Latest } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { MODULETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { events } from '#engine';
import { EChatChannelT } from '#messages/chat';
import { LoginSuccessAck } from '#messages/gateway';
import { MahjongEnterScene } from '#messages/mahjong';
import { GetPlanetGuidedAck, PlanetEnterScene } from '#messages/planet';
import { ENetKey, type NetStatus } from '#net/socket/net-consts';
import type { NetMessage } from '#net/socket/requests';
import { socketUrl } from '#ui/connection/net-data-mgr-base';
import { PopManagerNew } from '#ui/dialog';
import { Chat } from '../../chat/chat.api';
import {
  EPlanetSceneType,
  ExitPlanetUIEvent,
  type PlanetLine,
  PlanetLoginEvent,
  PlanetOffNetMsgEvent,
  PlanetOnNetMsgEvent,
  PlanetSendNetMsgEvent,
} from '../planet.api';
import { PlanetSnapshot } from './planet-snapshot';

const questions = [ResConfig.commonSecondaryPop, ResConfig.commonSecondaryPop2];

/** The guild's connection. It is open while the lobby or one of its games needs it. */
export class PlanetConnection extends PlanetSnapshot implements PlanetLine {
  currentScene = EPlanetSceneType.Planet;
  protected override _netKey = ENetKey.planet;
  private readonly entries = new Latest();

  constructor() {
    super();
    PlanetOnNetMsgEvent.on((target, handler, kind, once) => {
      this._net?.offMsg(kind);
      this._net?.onMsg(target, handler as (message: unknown) => void, kind, once);
    });
    PlanetOffNetMsgEvent.on((kind) => this._net?.offMsg(kind));
    PlanetSendNetMsgEvent.on((message) => this.sendMsg(message));
  }

  /** Set here and not at the start, because the address depends on the environment, which isn't chosen yet then. */
  override async getWsId(): Promise<void> {
    this._defaultWs = socketUrl('/ws_planet');
    this._url = this._defaultWs;
  }

  isNetConnected(): boolean {
    return this._net?.isNetStatusEnable() ?? false;
  }

  sendMsg(message: object): void {
    // A connection that can't send is about to drop, and the player is told of that.
    this._net?.sendMsg(message).catch(() => {});
  }

  addNetStatusChangeCb(listener: (status: NetStatus) => void): void {
    if (!this._netStatusChangeCbs.includes(listener)) this._netStatusChangeCbs.push(listener);
  }

  removeNetStatusChangeCb(listener: (status: NetStatus) => void): void {
    this._netStatusChangeCbs = this._netStatusChangeCbs.filter((each) => each !== listener);
  }

  override initNet(): Promise<void> {
    return this.connect(() => {});
  }

  /** Connects for the lobby. A connection that is open already keeps only the lobby's handlers. */
  initNetFromPlanet(): Promise<void> {
    this.currentScene = EPlanetSceneType.Planet;
    return this.connect(() => {
      this.reqPlanetEnterScene();
      this._net!.offWithoutHearBeat();
      this.registerNetMsg();
    });
  }

  /** Connects for mahjong, which handles the answer about hints itself. */
  initNetForMahjong(): Promise<void> {
    return this.connect(() => this._net!.offMsg(GetPlanetGuidedAck));
  }

  reqPlanetEnterScene(): void {
    this.currentScene = EPlanetSceneType.Planet;
    this.sendMsg(new PlanetEnterScene());
  }

  reqMahjongEnterScene(): void {
    this.currentScene = EPlanetSceneType.Mahjong;
    this.sendMsg(new MahjongEnterScene());
  }

  reqFennixEnterScene(): void {
    this.currentScene = EPlanetSceneType.Fennix;
  }

  override closeNet(): void {
    this.entries.ask();
    super.closeNet();
  }

  resetData(): void {
    use(Chat)?.reqQuitType(EChatChannelT.Planet);
    this.closeNet();
  }

  exitPlanet(): void {
    this.resetData();
    ExitPlanetUIEvent.emit();
    // Questions that were asked in the guild no longer matter.
    for (const question of questions) PopManagerNew.instance.close(question);
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON));
  }

  exitMahjong(): void {
    if (!this.inPlanet) this.closeNet();
  }

  exitFennix(): void {
    this.exitMahjong();
  }

  exitStackCard(): void {
    this.exitMahjong();
  }

  protected override cancelReconnect(): void {
    this.exitPlanet();
  }

  protected override registerNetMsg(): void {
    this._net!.setStatusChangeCB(this.onNetStatusChange);
    this.hear(LoginSuccessAck, ({ code }) => code === LoginSuccessAck.AckCode.Success && this.onLogin());
  }

  protected hear<Message>(kind: NetMessage<Message>, handler: (message: Message) => void): void {
    this._net!.onMsg(this, handler, kind);
  }

  /** Enters the scene again after a drop too, because the server has forgotten where the player was. */
  protected onLogin(): void {
    PlanetLoginEvent.emit();
    if (this.currentScene === EPlanetSceneType.Mahjong) this.reqMahjongEnterScene();
    else if (this.currentScene === EPlanetSceneType.Planet) this.reqPlanetEnterScene();
  }

  /** Opens the connection, or calls `reuse` if it is open. Does neither if it is closed while the tables load. */
  private async connect(reuse: () => void): Promise<void> {
    const isWanted = this.entries.ask();
    await this.loadCfg();
    if (!isWanted()) return;
    if (this.isNetConnected()) reuse();
    else await super.initNet();
  }
}
