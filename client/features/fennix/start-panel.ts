/*
 * Runs the panel from which a game is started, and decides which dialog shows the room. An event
 * brings the room: a settled one opens the ranking at once, a running one is kept in `_roomInfo`
 * until the player asks for it. The ranking compares it with the room in storage and then
 * overwrites that, so the stored room has to be read before the dialog opens. Listeners and the
 * kept room last only while the panel is enabled.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { SubContextShowType } from '#core/player/friend-ranking';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, type Label } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { StartPrice } from '#ui/start-price';
import { PlanetGameCostInfoEvent } from '../planet/planet.api';
import { FennixPrice, type FennixRoom, FennixRoomInfoEvent } from './fennix.api';
import { freeHour } from './free-hour';
import { getFennixData, setFennixData, sortList } from './room';
import { countRoomDay } from './stall-views';

/** The stall before a game: what a game costs, how long the room day lasts, and buttons for rules and rankings. */
export class StartPanel extends Component {
  playBtn!: StartPrice;
  helpBtn!: UiButton;
  raceBtn!: UiButton;
  rankBtn!: UiButton;
  timeTxt!: Label;
  freeTimeTxt!: Label;
  mibo!: ScatteredSpineSetter;
  /** Called when the player wants to start a game. */
  onPlay: () => void = () => {};

  /** The room that the server sent last. Null when the player has looked at it. */
  private _roomInfo: FennixRoom | null = null;

  protected override onLoad(): void {
    // The arrow function looks up `onPlay` at each click, so a handler assigned after loading
    // still counts.
    this.playBtn.start.button.onClick(() => this.onPlay(), 2 * SECOND);
    this.playBtn.onShow = (isFree) => this.showFreeTime(isFree);
    this.helpBtn.onClick(() => openDialog(ResConfig.fennixHelpPop));
    this.raceBtn.onClick(() => this.showRoomInfo());
    this.rankBtn.onClick(() => this.showRank());
    this.rankBtn.node.active = isPlatform(Platform.wx) && GameModelDataManager.instance.isOpen('fennixRankOpen');
    this.mibo.wear('own', 'Mahjong/1Lose');
  }

  protected override onEnable(): void {
    countRoomDay(this.timeTxt);
    FennixRoomInfoEvent.on(this.onFennixRoomInfo, this);
    PlanetGameCostInfoEvent.on(this.onPriceInfo, this);
  }

  protected override onDisable(): void {
    // After a game this room is out of date.
    this._roomInfo = null;
    FennixRoomInfoEvent.off(this.onFennixRoomInfo, this);
    PlanetGameCostInfoEvent.off(this.onPriceInfo, this);
  }

  private onPriceInfo(): void {
    // The import is read anew here, since a price copied to the button earlier wouldn't follow a
    // change.
    this.playBtn.price = FennixPrice;
  }

  private showFreeTime(isFree: boolean): void {
    // An hour of 12 gives "12:00-13:00" in the text. Without a free hour the text is built with 0.
    const hour = freeHour() ?? 0;
    this.freeTimeTxt.text = `每日${hour}:00-${hour + 1}:00免费`;
    // Switches the parent, so that whatever surrounds the text disappears with it.
    this.freeTimeTxt.node.parent!.active = isFree;
  }

  private onFennixRoomInfo(room: FennixRoom): void {
    const oldData = getFennixData();
    // A settled room isn't kept, because the next line shows it right away.
    this._roomInfo = room.isSettle ? null : room;
    if (room.isSettle) openDialog(ResConfig.fennixRankPop, { roomInfo: room, oldData });
    else if (!oldData?.players.length && room.players.length > 0)
      setFennixData({ ...room, players: sortList(room.players) });
  }

  private showRoomInfo(): void {
    const oldData = getFennixData();
    if (oldData?.players.length) {
      // Without a newer room the stored one is compared with itself, so the table shows no
      // changes.
      openDialog(ResConfig.fennixRankPop, { roomInfo: this._roomInfo ?? oldData, oldData });
    } else openDialog(ResConfig.fennixRulePop, { playFun: this.onPlay });
    // The news counts as seen now. The next click falls back on the stored room.
    this._roomInfo = null;
  }

  private showRank(): void {
    openDialog(ResConfig.miboRankPop, {
      isOnlyFriend: true,
      parseText: '最高 x',
      score: getFennixData()?.historyMaxScore ?? 0,
      title: '好友Quadrel榜',
      showType: SubContextShowType.fennixRank,
      isJudgeOld: true,
    });
  }
}
