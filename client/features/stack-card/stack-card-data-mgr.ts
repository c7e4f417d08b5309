import { reportTACommon } from '#core/analytics/analytics';
import { sleep } from '#core/calls';
import { getBuildNumber } from '#core/environment/build-only';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { SubContextShowType } from '#core/player/friend-ranking';
import { isUniversalMaskTrue, setUniversalMaskValue, UniversalMaskE } from '#core/player/user-setting';
import { rndArray } from '#core/random';
import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { updateFriendCount } from '#host/friend-ranking';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import type { Item } from '#messages/common';
import {
  C2PS_AskEndGame,
  C2PS_AskEndGame_Encrypt,
  C2PS_AskStartGame,
  C2PS_GetStackCardGameInfo,
  PS2C_AskEndGame_Ack as EndAck,
  type EPlanetGameType,
  PS2C_GetStackCardGameInfo_Ack as InfoAck,
  PS2C_AskStartGame_Ack as StartAck,
} from '#messages/planet-game';
import { ask } from '#net/ask';
import { getAndLoadMap, type LoadedGame } from '#net/level-maps';
import { getFirstPatternData, type Stage } from '#rules/stack-card/levels';
import { Allowances } from '#rules/stack-card/stack-card-game-mgr';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { PopManagerNew } from '#ui/dialog';
import { SharedQuestion } from '#ui/dialog/shared-question';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim } from '#ui/reward/claim';
import { SmallGames, startRefusals } from '../small-games/small-games.api';
import { StackCardLoadingEvent, stackCardMapCfg } from './stack-card-config';

/** The actions that are reported to the analytics while games are free. */
export enum LimitFreeCode {
  start = 1,
  joinedGuild = 2,
  declinedGuild = 3,
  opened = 4,
  guided = 5,
  passed = 6,
  settled = 7,
  dealRefill = 8,
  shuffleRefill = 9,
  revive = 10,
}

/** One visit to the pool. It is no longer valid when the player has left. */
export interface Visit {
  readonly isValid: boolean;
  /** Loads the figures that a level needs. */
  loadFigures(): Promise<unknown>;
}

const GUIDED = 3;
const ANIMALS = 12;
/** A map and figures that haven't loaded within this time count as lost. */
const PATIENCE = 15 * SECOND;
const { StackCardActivity } = EActivityType;
const question = new SharedQuestion(PopManagerNew.instance, ResConfig.confirmTipPop);

/** Talks to the server for the stack-card game, and keeps what is needed after a level. */
export class StackCardDataMgr extends Allowances {
  static readonly instance = new StackCardDataMgr();

  /** 0 while the tutorial is due. */
  guideIndex = 0;
  costCoin = 0;
  todayIsPassed = false;
  isNeedGameMsgEncrypt = false;
  /** The server is being asked to start a game, which costs coins. */
  isStartGame = false;
  private _propGuideIndex = 0;
  private _passCount = 0;
  /** The visit that is loading a map. */
  private mapFor: Visit | undefined;
  private isGetGameInfo = false;
  private animalList: number[] = [];
  private visit: Visit | undefined;

  get isInLimitFreeTime(): boolean {
    const run = ActivityDataMgr.instance.getActivityStatus(StackCardActivity);
    const now = DateManager.instance.serverTime / 1000;
    return run !== undefined && run.startTime <= now && now < run.endTime;
  }

  loadCfg(visit: Visit): void {
    this.visit = visit;
    // The last visit may still be waiting for its answer. This one asks for its own.
    this.isGetGameInfo = false;
    this.guideIndex = isUniversalMaskTrue(UniversalMaskE.StackCardGuild) ? GUIDED : 0;
  }

  completeGuide(): void {
    this.guideIndex = GUIDED;
    void setUniversalMaskValue(UniversalMaskE.StackCardGuild, true);
    this.trackLimitFreeActCode(LimitFreeCode.guided);
  }

  /** 1 once the player has used a rainbow ring. */
  getPropGuide(): number {
    if (isUniversalMaskTrue(UniversalMaskE.StackCardPropGuild)) this._propGuideIndex = 1;
    return this._propGuideIndex;
  }

  setPropGuide(): void {
    this._propGuideIndex = 1;
    void setUniversalMaskValue(UniversalMaskE.StackCardPropGuild, true);
  }

  getMapPatternData(difficulty: number): readonly Stage[] {
    return [getFirstPatternData(), stackCardMapCfg.getDiffPattern()][difficulty] ?? [];
  }

  /** Which picture stands for which animal changes from game to game. */
  randomAnimal(): void {
    this.animalList = rndArray(Array.from({ length: ANIMALS }, (_, at) => at + 1));
  }

  getRandomAnimalList(cardType: number): number {
    return this.animalList[cardType - 1] ?? cardType;
  }

  trackLimitFreeActCode(action: LimitFreeCode): void {
    if (ActivityDataMgr.instance.checkActivityOpen(StackCardActivity)) reportTACommon('disembark_click', { action });
  }

  /** Loads all that the game needs before the player pays. Players who leave meanwhile pay nothing. */
  async loadMapAndStartGame(gameType: EPlanetGameType, onSuccess: () => void, onFail?: () => void): Promise<void> {
    const { visit } = this;
    if (!visit || this.mapFor === visit || this.isStartGame) return;
    this.mapFor = visit;
    const map = await covered(Promise.race([loadMap(visit), sleep(PATIENCE).then(() => undefined)]));
    if (!visit.isValid) return;
    this.mapFor = undefined;
    if (map) {
      stackCardMapCfg.setMapInfo(map);
      return this.reqStartGame(gameType, onSuccess, onFail);
    }
    tell('地图获取失败，请稍后重试！');
    onFail?.();
  }

  async reqStartGame(gameType: EPlanetGameType, onSuccess: () => void, onFail?: () => void): Promise<void> {
    if (this.isStartGame) return;
    this.isStartGame = true;
    const { visit } = this;
    const start = new C2PS_AskStartGame({ gameType, version: getBuildNumber() });
    const { ack, failure } = await covered(InPlay.during(ask('planet', start, StartAck)));
    this.isStartGame = false;
    if (ack) {
      this.isNeedGameMsgEncrypt = ack.encrypt;
      ItemDataManager.instance.countLeft(ItemId.PlanetCoin, ack.coinCount, this.isInLimitFreeTime ? 0 : this.costCoin);
      this.randomAnimal();
      onSuccess();
      reportTACommon('stack_card', { start: 1 });
    } else if (failure.kind === 'refused') {
      use(SmallGames)?.refuseStart(StartAck.AckCode[failure.code], { gameType });
      onFail?.();
    } else if (visit?.isValid) {
      tell(startRefusals.Fail!);
      this.showTipsPop(() => this.reqStartGame(gameType, onSuccess, onFail));
    }
  }

  async reqEndGame(gameType: EPlanetGameType, onSuccess: (items: Item[]) => void, onFail?: () => void): Promise<void> {
    const encrypt = this.isNeedGameMsgEncrypt;
    const end = new (encrypt ? C2PS_AskEndGame_Encrypt : C2PS_AskEndGame)({ gameType });
    const toasts = { NotPay: '服务器数据异常', Fail: '服务器数据异常', unreadable: '服务器数据异常', unanswered: '' };
    const coming = covered(ask('planet', end, EndAck, { encrypt, toasts }));
    const { ack, failure } = await claim(coming, ({ items }) => items);
    if (ack) {
      this.todayIsPassed = ack.todayIsPassed;
      if (ack.todayIsPassed) {
        updateFriendCount(SubContextShowType.stackCardRank, this._passCount + 1, true);
        this.trackLimitFreeActCode(LimitFreeCode.passed);
      }
      return onSuccess(ack.items);
    }
    const isOver = failure.kind === 'unreadable' || failure.ack?.Code === EndAck.AckCode.Fail;
    const askAgain = () => this.reqEndGame(gameType, onSuccess, onFail);
    // Players who have left are asked, too: they would lose the reward of their win.
    if (failure.kind !== 'refused') this.showTipsPop(askAgain, isOver ? undefined : onFail);
    if (isOver) onFail?.();
  }

  async reqGetStackCardGameInfo(onSuccess: () => void): Promise<void> {
    if (this.isGetGameInfo) return;
    this.isGetGameInfo = true;
    const { visit } = this;
    const { ack, failure } = await covered(ask('planet', new C2PS_GetStackCardGameInfo(), InfoAck));
    this.isGetGameInfo = false;
    if (ack) {
      this.costCoin = ack.costCoin;
      this.todayIsPassed = ack.todayIsPassed;
      this._passCount = ack.winCount;
      updateFriendCount(SubContextShowType.stackCardRank, ack.winCount, true);
      onSuccess();
    } else if (failure.kind !== 'refused' && visit?.isValid)
      this.showTipsPop(() => this.reqGetStackCardGameInfo(onSuccess));
  }

  showTipsPop(onOk: () => void, onCancel?: () => void): void {
    const asker = { retry: onOk, giveUp: () => onCancel?.() };
    question.ask(asker, { content: '网络异常，是否重试', ok_str: '确定', cancel_str: '取消' });
  }
}

/** Shows the load mask while the game waits. The promise must never reject. */
async function covered<Value>(coming: Promise<Value>): Promise<Value> {
  StackCardLoadingEvent.emit(true);
  const value = await coming;
  StackCardLoadingEvent.emit(false);
  return value;
}

/** Returns nothing when a file is missing, or the map has no stages to draw its rings from. */
async function loadMap(visit: Visit): Promise<LoadedGame | undefined> {
  try {
    const [map] = await Promise.all([getAndLoadMap(GAMETYPE.GAME_StackCard), visit.loadFigures()]);
    const stages = map?.levelDataArray[0]?.difficultyConf ?? [];
    const isWhole = stages.every(({ colorList, cardList }) => colorList.length > 0 && cardList.length > 0);
    return stages.length > 0 && isWhole ? map : undefined;
  } catch (error) {
    Log.Warn('地图获取失败', error);
    return undefined;
  }
}
