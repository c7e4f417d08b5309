import { Latest } from '#core/calls';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { SubContextShowType } from '#core/player/friend-ranking';
import { DateManager } from '#core/time/date-manager';
import { Component } from '#engine';
import { TtSdk } from '#host/douyin/tt-sdk';
import { updateFriendCount } from '#host/friend-ranking';
import { DAY } from '#schema/times';
import type { FriendSubContextView } from '#ui/sub/friend-sub-context-view';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import type { MiboRankData } from '../area.api';

const { friendRank } = SubContextShowType;

/** The game's first day. Nobody can have won more often than there were days since. */
const FIRST_DAY = new Date(2022, 6, 29).getTime();
/** Seconds between telling the app the score and asking it to draw. It has to store the score first. */
const NOTING = 0.2;

/** The ranking of friends. Only the app knows them, so it is told the player's score and draws the page itself. */
export class FriendRankPage extends Component {
  friendSubContextView!: FriendSubContextView;

  private subContenxtPara = parametersOf({});
  private readonly latest = new Latest();

  get isSupportOpenDataContextRank(): boolean {
    return isPlatform(Platform.wx) || (this.subContenxtPara.showType === friendRank && TtSdk.checkShowFriendRank());
  }

  init(options: MiboRankData): void {
    this.subContenxtPara = parametersOf(options);
  }

  protected override onEnable(): void {
    void this.showSubContextView(this.latest.ask());
  }

  /** Drops the answer that may still come. */
  protected override onDisable(): void {
    this.latest.ask();
  }

  private async showSubContextView(isWanted: () => boolean): Promise<void> {
    const { showType, parseText, maxScoreLimit, isJudgeOld } = this.subContenxtPara;
    const score = await this.wait(this.score());
    if (score === undefined || !isWanted()) return;
    if (!isPlatform(Platform.tt)) updateFriendCount(showType, score, isJudgeOld);
    await this.wait(NOTING);
    if (isWanted()) this.friendSubContextView.showFriendView(showType, parseText, score, maxScoreLimit, isJudgeOld);
  }

  /** The player's own score. Undefined when the player's card can't be loaded. */
  private async score(): Promise<number | undefined> {
    const parameters = this.subContenxtPara;
    if (parameters.latestScore || parameters.showType !== friendRank) return parameters.latestScore;
    const card = await use(PersonalInfo)?.reqSelfInfo(true);
    if (!card) return undefined;
    parameters.latestScore = card.win_count;
    return card.win_count;
  }
}

function parametersOf({
  showType = friendRank,
  score = 0,
  parseText = '通关 x 次',
  maxScoreLimit,
  isJudgeOld = false,
}: MiboRankData) {
  const days = showType === friendRank ? Math.floor((DateManager.instance.serverTime - FIRST_DAY) / DAY) : 0;
  return { showType, latestScore: score, parseText, maxScoreLimit: maxScoreLimit || days, isJudgeOld };
}
