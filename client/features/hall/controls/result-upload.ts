import { reportMatchStart, reportTACommon } from '#core/analytics/analytics';
import { noReenter } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ERankState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { gamesWithPassData, loadGamePassData } from '#core/game/pass-data';
import { Log } from '#core/log';
import { saveDailyData } from '#core/player/player';
import { Component, events } from '#engine';
import { type Reply, withoutSession } from '#net/http';
import { LoginEvent } from '#net/login';
import { KEY_INVALID } from '#net/messages';
import { forgetResult, type GameResult, gameOver, isWinWaiting, learnUserRank } from '#net/results';
import { catchUp } from '#ui/reward/catch-up';
import { Costume } from '../../costume/costume.api';
import { Theme } from '../../theme/theme.api';
import { World } from '../../world/world.api';

/** The server's answer to a result that it accepts. */
interface Won {
  /** The costume that the player won. */
  skin_id?: number;
}

/** Seconds until the next try when there was no session. */
const PAUSE = 30;

/** While the hall is shown, sends today's results that haven't reached the server. */
export class ResultUpload extends Component {
  private readonly waiting = new Set<GAMETYPE>();

  protected override onLoad(): void {
    this.schedule(this.send, 1);
    events.on(EMITKEY.TryUploadGamePassData, this.collect, this);
    LoginEvent.on(this.collect, this);
  }

  protected override onEnable(): void {
    this.collect();
  }

  private readonly collect = (): void => {
    for (const type of gamesWithPassData) if (loadGamePassData(type)) this.waiting.add(type);
    // The player can't play today's game again while its win is still to be sent.
    if (isWinWaiting(GAMETYPE.GAMEDAILY)) saveDailyData(true);
  };

  private readonly send = noReenter(() => Promise.all([...this.waiting].map((type) => this.sendResult(type))));

  private async sendResult(type: GAMETYPE): Promise<void> {
    const result = loadGamePassData<GameResult>(type);
    let reply: Reply<Won> | undefined;
    try {
      reply = result && (await gameOver<Won>(type, result));
    } catch (error) {
      Log.Warn('结算数据重新上传失败', error);
      return;
    }
    // The key was too old, so the server ignored the result. The next try fetches a new key by itself.
    if (reply?.err_code === KEY_INVALID) return;
    // There is no session at the moment.
    if (reply && withoutSession.includes(reply.err_code)) return this.wait(PAUSE);
    this.waiting.delete(type);
    if (!result || !reply) return;
    reportTACommon('re_upload_game_end', { game_type: type, map_seed: result.map_seed_2, action: 1, try_time: 0 });
    reportMatchStart({ matchType: GAMETYPE[type], mapMd5: 'mainUiLayer' });
    forgetResult(type, result);
    if (reply.err_code !== 0) {
      if (result.rank_state === ERankState.passed) takeWinBack(type, reply.err_code);
      return;
    }
    if (reply.data?.skin_id) use(Costume)?.addNewSkin(reply.data.skin_id);
    if (type === GAMETYPE.GAME_WORLD) use(World)?.takeLateResult(reply.data ?? {});
    if (type === GAMETYPE.GAME_ThemeLevel)
      use(Theme)?.takeLateResult(reply.data ?? {}, result.rank_state === ERankState.passed);
    if (type === GAMETYPE.GAMEDAILY) void learnUserRank();
    // The answer doesn't list coins, nor what activities paid for the reached percent, so ask what the player has.
    catchUp();
  }
}

function takeWinBack(type: GAMETYPE, code: number): void {
  tell(`结算异常：${code}，上一局的成绩未计入`);
  if (type === GAMETYPE.GAMEDAILY) saveDailyData(false);
  if (type === GAMETYPE.GAME_ThemeLevel) use(Theme)?.setTodayWin(false);
}
