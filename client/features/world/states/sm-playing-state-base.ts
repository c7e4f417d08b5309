/*
 * Holds what the free, the challenging and the helping state share. `onEnter` has to run first,
 * since it stores the connection that the other methods use. States in which the player walks call
 * `walkTo` with their own condition for the play button; a state that keeps the player in place
 * leaves it out. `TryBeganMatch` sends the request for a level, and the answer decides between a
 * refusal, the board, and a new phase.
 */
import { tell } from '#core/events/tell';
import { Audio } from '#core/sound/audio';
import { StateName } from '#core/state-machine/state-machine';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import { stopTweens, tween } from '#engine';
import {
  Coord,
  GameStartAckInfo,
  GameStartReqInfo,
  UserActiveData,
  UserMoveAckInfo,
  UserMoveReqInfo,
} from '#messages/world';
import type { Net } from '#net/socket/net';
import { MaxFlagId } from '#schema/world';
import { colours } from '#ui/theme';
import { EventWorldInGift, EventWorldReqMove } from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { stateOfPhase, WorldState } from './world-state';

const data = MiboWorldDataManager.instance;

const { Success, GiftSuccess, GiftNoOwner, NoGift, NoPermission, MaxLimit } = GameStartAckInfo.AckCode;
/**
 * Only refusals stand here. The two kinds of success are handled in `onGameStart`, and a code that
 * is in neither place has no effect.
 */
const refusals: Record<number, string> = {
  [GiftNoOwner]: '礼物没有被人锁定, 无法开始帮助!',
  [NoGift]: '这个坐标点没有礼物, 无法开始帮助',
  [NoPermission]: '不允许帮助别人',
  [MaxLimit]: '今日帮助次数已达上限',
};

/** What the three phases of a player's day have in common: the connection, the play button, and asking for a level. */
export abstract class SmPlayingStateBase extends WorldState {
  protected net!: Net;

  override onEnter(previous: StateMachineStateBase | undefined, net: Net): void {
    super.onEnter(previous);
    this.net = net;
    // Removes the handlers that this state registered under its own name, so an answer that comes
    // late can't act on a state already left.
    this.addClearAction(() => net.offMsgByCaller(this));
  }

  /** Lets the player walk. The play button shows on every tile with a gift that they can play for. */
  protected walkTo(isPlayable: () => boolean): void {
    const scene = this.mgr.sceneMgr;
    this.net.onMsg(this, (answer) => scene.onSceneMove(answer), UserMoveAckInfo);
    this.hear(EventWorldReqMove, this.reqMove);
    this.hear(EventWorldInGift, (animate) => this.setBtnState(isPlayable(), animate));
    // The play button may still have the colours and the countdown of the phase before.
    this.mgr.uiMgr.setPlayEnable(false);
    this.setBtnState(isPlayable(), false);
  }

  protected reqMove(x: number, y: number): void {
    void this.net.sendMsg(new UserMoveReqInfo({ targetCoord: new Coord({ x, y }) }));
    // With the party title each step plays a note instead.
    if (data.getCurrentTitleId() !== MaxFlagId.Party) Audio.playAudioMusic('audio/sound/world/click-ground.mp3');
  }

  protected setBtnState(enabled: boolean, animate: boolean): void {
    const hud = this.mgr.uiMgr;
    // Walking from one playable tile to the next changes nothing, so the button doesn't flip
    // again.
    if (hud.playEnable === enabled) return;
    hud.setPlayEnable(enabled);
    const { node } = hud.playGame;
    const paint = () => (enabled ? hud.paintPlay('ink', colours.sun) : hud.paintPlay('white', colours.faded));
    stopTweens(node);
    // A flip that was stopped halfway could leave the button at a width of 0.7, so the full width
    // is restored before the next one.
    node.scaleX = 1;
    // The colours change at the narrowest point: 0.1 seconds to 0.7 of the width, then 0.1 seconds
    // back.
    if (animate && enabled) tween(node).to(0.1, { scaleX: 0.7 }).call(paint).to(0.1, { scaleX: 1 }).start();
    else paint();
  }

  protected TryBeganMatch(): void {
    data.challengeSkinId = this.mgr.sceneMgr.getChallengeSkinId;
    // Drops the handler of an earlier request, so that two quick taps don't handle one answer
    // twice.
    this.net.offMsg(GameStartAckInfo);
    this.net.onMsg(this, this.onGameStart, GameStartAckInfo, true);
    void this.net.sendMsg(new GameStartReqInfo());
  }

  private onGameStart({ code, userState }: GameStartAckInfo): void {
    const { mgr, net } = this;
    const refusal = refusals[code];
    if (refusal) tell(refusal);
    else if (code === Success) {
      // Noted while the map still knows the tile, because the next state leaves the map for the
      // board.
      mgr.setChallengeGift(mgr.sceneMgr.inGift);
      this.changeState(StateName.SMBeganMatchState, net);
    } else if (code === GiftSuccess) {
      mgr.setState(userState);
      const state = stateOfPhase[userState];
      // No level is needed here, and the player goes straight on to the phase the server names.
      // Complete, for example, leads to the helper state, while BindGift leaves the current state
      // running.
      if (state && userState !== UserActiveData.State.BindGift) this.changeState(state, net);
    }
  }
}
