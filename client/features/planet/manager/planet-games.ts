/*
 * Starts the guild's games, claims their rewards and tracks which hints the player has had, all
 * over the guild's connection. Requests only send; the handlers from `registerNetMsg` store what
 * comes back, show refusals and emit the events that the screens follow. Login allows a returning
 * player a hint again and asks for the prices if they aren't known. The wallpaper picked last is
 * kept, because the reward claim reports it.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { checkBackFlowFirstDay, player } from '#core/player/player';
import { rnd } from '#core/random';
import { GetPlanetGuided, GetPlanetGuidedAck, PlanetGuided, PlanetGuidedAck } from '#messages/planet';
import {
  AskStartPlanetGame,
  AskStartPlanetGameAck,
  C2PS_PlanetGameCost,
  C2PS_Zandor_GetInfo,
  ClaimPlanetGameReward,
  ClaimPlanetGameRewardAck,
  PlanetGameType,
  PS2C_PlanetGameCost,
  PS2C_Zandor_GetInfoAck,
} from '#messages/planet-game';
import type { Answer } from '#net/ask';
import { SECOND } from '#schema/times';
import { claim } from '#ui/reward/claim';
import { getEndTime, SETTLING } from '../../fennix/fennix.api';
import { SmallGames } from '../../small-games/small-games.api';
import {
  ClaimPlanetGameRewards,
  GUILD_LIMIT,
  JoinPlanetGameEvent,
  PlanetGameCostInfoEvent,
  type PlanetGamesManager,
  PlanetGuideCodeEvent,
  type PlanetGuideE,
} from '../planet.api';
import { PlanetPurse } from './planet-purse';
import { SUCCESS } from './planet-roster';

/**
 * Used both ways: by name for `WaitSettle`, and by number in `onStart` to turn a code into its
 * name.
 */
const { AckCode: Start } = AskStartPlanetGameAck;

/** How long a winner waits for the reward. */
const CLAIM_LIMIT = 3 * SECOND;
const { AckCode: Claim } = ClaimPlanetGameRewardAck;
/**
 * Codes that aren't listed get the general toast in the claim handler.
 */
const claimToasts: Partial<Record<number, string>> = {
  [Claim.Fail]: '获得奖励失败',
  [Claim.NotPay]: '获得奖励失败',
  [Claim.TodayCompleted]: '今日已过关,明天再来吧!',
};

/** The guild's games as far as they go over its connection, and the hints that the player has had. */
export class PlanetGames extends PlanetPurse implements PlanetGamesManager {
  missionData: Record<string, unknown> | null = null;
  zandorWinNum = 0;
  /** The wallpapers that the player has had today. All are numbered from 1 to `wallpaperLength`. */
  zandorBg: readonly number[] = [];
  readonly wallpaperLength = 107;
  /**
   * Sent with each reward claim, so call `getBackground` before the claim if a new wallpaper is to
   * count. Until then it is 1.
   */
  wallpaperIndex = 1;
  /**
   * Null means that the prices haven't come yet, which is what lets `reqPlanetGameCost` ask.
   */
  private _planetGameCost: PS2C_PlanetGameCost | null = null;
  private _guideMask = 0;
  /** A returning player has had their one hint of this login. */
  private _guideState = false;

  /**
   * Before the prices arrive this gives a new message with default values at each call, so callers
   * needn't check for null.
   */
  get planetGameCost(): PS2C_PlanetGameCost {
    return this._planetGameCost ?? new PS2C_PlanetGameCost();
  }

  get guideMask(): number {
    return this._guideMask;
  }

  getEndTime(): number {
    return getEndTime();
  }

  getBackground(): number {
    const all = Array.from({ length: this.wallpaperLength }, (_, at) => at + 1);
    const fresh = all.filter((number) => !this.zandorBg.includes(number));
    // With wallpapers 1 and 2 used today, 105 of 107 are left and `rnd` gets 104, the last index.
    // Once all have been used, the choice starts again from the full set.
    const choice = fresh.length > 0 ? fresh : all;
    this.wallpaperIndex = choice[rnd(choice.length - 1)]!;
    return this.wallpaperIndex;
  }

  async reqStartPlanetGame(gameType: PlanetGameType): Promise<Answer<AskStartPlanetGameAck>> {
    const isFennix = gameType === PlanetGameType.Fennix;
    if (isFennix) reportTACommon('fennix_click', { action: 1 });
    if (!isFennix || this.getEndTime() >= SETTLING)
      return this.ask(new AskStartPlanetGame({ gameType }), AskStartPlanetGameAck, { limit: GUILD_LIMIT });
    // Below `SETTLING` the server isn't asked. The refusal is built here, and `onStart` is called
    // by hand because no message will arrive to trigger it. Callers get the same kind of answer as
    // for a real refusal.
    const ack = new AskStartPlanetGameAck({ code: Start.WaitSettle });
    this.onStart(ack.code);
    return { failure: { kind: 'refused', code: ack.code, ack } };
  }

  reqClaimPlanetGameReward(gameType: PlanetGameType): Promise<Answer<ClaimPlanetGameRewardAck>> {
    const question = new ClaimPlanetGameReward({ gameType, background: this.wallpaperIndex });
    const terms = { limit: CLAIM_LIMIT, isClaim: true };
    return claim(this.ask(question, ClaimPlanetGameRewardAck, terms), ({ items }) => items);
  }

  reqZandorWinNum(): void {
    this.sendMsg(new C2PS_Zandor_GetInfo());
  }

  reqPlanetGameCost(): void {
    if (!this._planetGameCost) this.sendMsg(new C2PS_PlanetGameCost());
  }

  reqGuide(): void {
    this.sendMsg(new GetPlanetGuided());
  }

  /** Marks a hint as done, without waiting for the server's answer. */
  updateGuide(bit: PlanetGuideE): void {
    // Sets one bit and keeps the others: a mask of 5 with bit 2 becomes 7, and a bit already set
    // changes nothing. The server's successful answer then replaces the whole mask.
    this._guideMask |= bit;
    this.sendMsg(new PlanetGuided({ guideId: bit }));
  }

  protected override registerNetMsg(): void {
    super.registerNetMsg();
    this.hear(AskStartPlanetGameAck, ({ code }) => this.onStart(code));
    this.hear(ClaimPlanetGameRewardAck, ({ Code, items }) => {
      if (Code !== SUCCESS) tell(claimToasts[Code] ?? '服务器异常');
      // Emitted after failures too, with false, so that a waiting screen can go on.
      ClaimPlanetGameRewards.emit(Code === SUCCESS, items);
    });
    this.hear(PS2C_Zandor_GetInfoAck, ({ winNum, backgrounds }) => {
      this.zandorWinNum = winNum;
      this.zandorBg = backgrounds;
    });
    this.hear(PS2C_PlanetGameCost, (prices) => {
      this._planetGameCost = prices;
      PlanetGameCostInfoEvent.emit();
    });
    this.hear(GetPlanetGuidedAck, ({ code, guideMask }) => code === SUCCESS && this.onGuide(guideMask));
    // Only stores the mask. Passing it to `onGuide` would announce hints again each time one is
    // marked as done.
    this.hear(PlanetGuidedAck, ({ code, guideMask }) => {
      if (code === SUCCESS) this._guideMask = guideMask;
    });
  }

  protected override onLogin(): void {
    this._guideState = false;
    this.reqPlanetGameCost();
    super.onLogin();
  }

  /**
   * A start can change the player's coins, so success asks for them anew. A refusal goes to the
   * small games under its code's name, or `Fail` for an unknown code. The event follows in both
   * cases.
   */
  private onStart(code: number): void {
    if (code === SUCCESS) void this.reqGetPlanetCoinNum();
    else use(SmallGames)?.refuseStart(Start[code] ?? 'Fail', { count: this._planetInfo.zandorCost });
    JoinPlanetGameEvent.emit(code === SUCCESS);
  }

  /** Returning players have enough to look at: they get no hint on the first day, and then one at each login. */
  private onGuide(mask: number): void {
    // Stored before the early return, so `guideMask` is right even when no hint is announced.
    this._guideMask = mask;
    if (player.back_flow_type > 0) {
      if (checkBackFlowFirstDay() || this._guideState) return;
      this._guideState = true;
    }
    PlanetGuideCodeEvent.emit(mask);
  }
}
