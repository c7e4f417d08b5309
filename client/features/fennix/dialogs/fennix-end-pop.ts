/*
 * Sends the result of a finished game, retries while no answer comes, then counts the score up and
 * asks for the room. The room arrives through an event, whose handler fills in the rank, may open
 * the room dialog and brings in the buttons once that has closed. If the result isn't accepted or
 * the room can't be had, `init` shows the buttons itself, so one of the two paths has to reach
 * `showButtons`. After that the player leaves or plays again through the two callbacks in the
 * data.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { SubContextShowType } from '#core/player/friend-ranking';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { countdownTime } from '#core/text/time-texts';
import { type Label, type Node, type RichText, tween } from '#engine';
import { updateFriendCount } from '#host/friend-ranking';
import { Share } from '#host/share';
import { ERaceCarMissionType } from '#messages/race-car';
import type { FennixGameInfo } from '#rules/fennix/fennix-data';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { popIn } from '#ui/motion';
import { colours } from '#ui/theme';
import { RaceCar } from '../../race-car/race-car.api';
import { waitsForStart } from '../../small-games/small-games.api';
import { type FennixRoom, FennixRoomInfoEvent } from '../fennix.api';
import { canPay, type PlayedGame, reqStartGame, submit } from '../game-calls';
import { getFennixData, rankOf, reqFennixRoomInfo, SERVER_TROUBLE } from '../room';
import { countOfResult, pulsesOf } from '../score-steps';
import { countRoomDay } from '../stall-views';

/**
 * `replayFun` gets the info of a game that has already been started, so it has to lead to the
 * board. `exitFun` leads back to the start panel.
 */
interface EndData extends PlayedGame {
  exitFun(): void;
  replayFun(info: FennixGameInfo): void;
}

/** A result that gets no answer is sent up to this many more times. The pause is in seconds. */
const RETRY = { times: 3, pause: 2 };
/**
 * In the units of `SECOND`, whereas `RETRY.pause` is in plain seconds.
 */
const THROTTLE = 2 * SECOND;
const CHAMPION = 0xfdf600;

/** Shown after a game. It sends the result, feeds the mibo, shows the room, and offers another game. */
export class FennixEndPop extends UiDialog<EndData> {
  title!: Node;
  /** Holds the four buttons and the bubble. */
  btn!: Node;
  restartBtn!: UiButton;
  backBtn!: UiButton;
  shareBtn!: UiButton;
  rankBtn!: UiButton;
  shareTip!: Node;
  rankTxt!: Label;
  timeTxt!: Label;
  scoreTxt!: RichText;
  mibo!: ScatteredSpineSetter;
  /** The mibo's node, which grows with what it has eaten. */
  belly!: Node;
  loading!: Node;

  private data!: EndData;
  /**
   * True while a new game is being requested. It stops a second request, and `back` checks it
   * before leaving.
   */
  private _btnLock = false;
  /** The server has sent the room since the game ended. */
  private isRoomKnown = false;

  protected override onLoad(): void {
    this.restartBtn.onClick(() => void this.restartBtnFun(), THROTTLE);
    this.backBtn.onClick(() => this.back(), THROTTLE);
    this.shareBtn.onClick(() => Share.shareMethod(), THROTTLE);
    this.rankBtn.onClick(() => this.showStoredRoom(), THROTTLE, { single: true });
    // `showButtons` pops in only the children that are active, so where sharing isn't possible
    // neither the button nor its bubble turns up later.
    this.shareBtn.node.active = Share.canShare;
    this.shareTip.active = Share.canShare;
    FennixRoomInfoEvent.on(this.onFennixRoomInfo, this);
  }

  override async init(data: EndData): Promise<void> {
    this.data = data;
    this.showScore(0);
    // The resting height is read first, because the tween begins by lifting the title 400 above it
    // and then drops it back. The result is sent only after this half second.
    const { y } = this.title;
    await tween(this.title)
      .set({ y: y - 400 })
      .to(0.5, { y }, { easing: 'cubicOut' })
      .start();
    this.mibo.wear('own', 'Mahjong/1Lose');
    countRoomDay(this.timeTxt, hoursAndMinutes);
    const verdict = await this.wait(this.reqFennixOver());
    this.loading.active = false;
    // Only a result without an answer skips the count. One that was answered but not accepted is
    // counted as 0.
    if (verdict === 'lost') tell(SERVER_TROUBLE);
    else await this.showUI(verdict === 'accepted' ? data.score : 0);
    // A room that arrives is handled by `onFennixRoomInfo`, which shows the buttons when its
    // dialog has closed. In the other cases they have to be shown here. The `||` also means that
    // the room isn't asked for after a failed result.
    if (verdict !== 'accepted' || !(await this.wait(reqFennixRoomInfo()))) this.showButtons();
  }

  /**
   * `tries` runs 3, 2, 1, 0, so the result is sent at most four times, with 2 seconds between
   * attempts. Any verdict but 'lost' ends the loop at once, and so does the end of the dialog
   * itself.
   */
  private async reqFennixOver(): ReturnType<typeof submit> {
    for (let tries = RETRY.times; ; tries--) {
      const verdict = await submit(this.data);
      if (verdict !== 'lost' || tries === 0 || !this.isValid) return verdict;
      this.loading.active = true;
      await this.wait(RETRY.pause);
    }
  }

  /**
   * The belly and the number move at the same time, but only the count is awaited. Each pulse
   * overshoots its scale by a fifth, settles and rests, which takes 0.4 seconds. The count moves
   * on every 0.05 seconds and holds its last value for almost half a second more.
   */
  private async showUI(score: number): Promise<void> {
    await this.wait(1);
    const feeding = tween(this.belly);
    for (const scale of pulsesOf(score))
      feeding
        .to(0.15, { scale: 1.2 * scale })
        .to(0.05, { scale })
        .delay(0.2);
    feeding.start();
    const counting = tween(this.scoreTxt);
    for (const value of countOfResult(score)) counting.call(() => this.showScore(value)).delay(0.05);
    await counting.delay(0.45).start();
  }

  private showScore(score: number): void {
    this.scoreTxt.text = `你干了<color=#ffea00> ${score} </c>`;
  }

  /**
   * Runs for each room that arrives, both after the result and after a tap on the rank button. The
   * stored room serves as the earlier state, so the comparison only works if it hasn't been
   * replaced when the event fires.
   */
  private async onFennixRoomInfo(room: FennixRoom): Promise<void> {
    this.isRoomKnown = true;
    updateFriendCount(SubContextShowType.fennixRank, room.historyMaxScore, true);
    const rank = rankOf(room.players, getUserData().userID);
    this.rankTxt.text = `${rank}`;
    this.rankTxt.node.tint = rank === 1 ? CHAMPION : colours.white;
    const oldData = getFennixData();
    // Players who tap the rank button see the room even if nothing has changed. Only a settled room that they have
    // already seen isn't shown: it comes without players.
    const isAskedFor = this.btn.active && (room.players.length > 0 || !oldData?.roomId);
    // Straight after a game the buttons are still hidden, so nothing counts as asked for, and the
    // room opens only if it is settled or a best score has moved. A result below the player's own
    // best, with the rivals unchanged, leads straight to the buttons.
    if (isAskedFor || room.isSettle || !isUnchanged(room, oldData))
      await this.wait(openDialog(ResConfig.fennixRankPop, { roomInfo: room, oldData }).closed);
    this.showButtons();
  }

  /**
   * The stored room is passed as old and new alike, so the dialog has no change to show. Before
   * the first answer the server is asked instead, and the event handler opens the room.
   */
  private async showStoredRoom(): Promise<void> {
    const room = getFennixData();
    if (this.isRoomKnown && room?.players.length)
      openDialog(ResConfig.fennixRankPop, { roomInfo: room, oldData: room });
    else await reqFennixRoomInfo();
  }

  private showButtons(): void {
    // Later rooms end up here too. Without this check the buttons would pop in again and the
    // reward would be requested once more.
    if (this.btn.active) return;
    this.btn.active = true;
    for (const node of this.btn.children.filter(({ active }) => active))
      popIn(node, { seconds: 0.5, delay: node === this.shareTip ? 0.5 : 0 });
    this.scheduleOnce(() => use(RaceCar)?.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarFennix), 0.5);
  }

  private async restartBtnFun(): Promise<void> {
    if (this._btnLock || !canPay()) return;
    this._btnLock = true;
    const info = await this.wait(InPlay.during(reqStartGame()));
    // Released whether or not a game was started. Without `info` the dialog stays open, and the
    // player can tap again.
    this._btnLock = false;
    if (!info) return;
    this.data.replayFun(info);
    this.close();
  }

  private back(): void {
    if (waitsForStart(this._btnLock)) return;
    this.data.exitFun();
    this.close();
  }
}

/**
 * Players are matched by id, so their order doesn't matter. A best score that rises from 30 to 45,
 * a player who wasn't there before or a missing old room all count as a change.
 */
function isUnchanged({ players }: FennixRoom, old: FennixRoom | null): boolean {
  const scoreOf = (id: string) => old?.players.find(({ userId }) => userId === id)?.maxScore;
  return (
    old?.players.length === players.length && players.every(({ userId, maxScore }) => scoreOf(userId) === maxScore)
  );
}

declare module '#core/res-config' {
  interface Dialogs {
    fennixEndPop: EndData;
  }
}

/**
 * For example, 3900 seconds become 1h5m.
 */
function hoursAndMinutes(seconds: number): string {
  const [hours, minutes] = countdownTime(seconds);
  return `${hours}h${minutes}m`;
}
