import { reportMatchStart, reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { ERankState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { gamesWithPassData, loadGamePassData } from '#core/game/pass-data';
import { Log } from '#core/log';
import { saveDailyData } from '#core/player/player';
import { Component, events } from '#engine';
import type { Reply } from '#net/http';
import { LoginEvent } from '#net/login';
import { KEY_INVALID, SESSION_INVALID } from '#net/messages';
import { forgetResult, type GameResult, gameOver, getUserRankInfo, withoutSession } from '#net/results';
import { Costume } from '../../costume/costume.api';

/** What the server gives for a result that it took. */
interface Won {
  /** The costume that the player won. */
  skin_id?: number;
}

/** The server didn't look at the result: the session is over, or the cipher is old. */
const unread = [...withoutSession, KEY_INVALID];

/** While the hall is seen, sends today's results that haven't reached the server. */
export class ResultUpload extends Component {
  private readonly waiting = new Set<GAMETYPE>();
  private isSending = false;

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
    // Nobody plays the day's game again while its win is on the way.
    const daily = loadGamePassData<GameResult>(GAMETYPE.GAMEDAILY);
    if (daily?.rank_state === ERankState.passed) saveDailyData(true);
  };

  private readonly send = async (): Promise<void> => {
    if (this.isSending) return;
    this.isSending = true;
    await Promise.all([...this.waiting].map((type) => this.sendResult(type)));
    this.isSending = false;
  };

  private async sendResult(type: GAMETYPE): Promise<void> {
    const result = loadGamePassData<GameResult>(type);
    let reply: Reply<Won> | undefined;
    try {
      reply = result && (await gameOver<Won>(type, result));
    } catch (error) {
      Log.Warn('结算数据重新上传失败', error);
      return;
    }
    this.waiting.delete(type);
    if (!result || !reply) return;
    if (unread.includes(reply.err_code)) {
      // The login that follows sends it again. For the first two codes it is under way.
      if (reply.err_code >= SESSION_INVALID) events.emit(EMITKEY.TOKENINVALIDMSG);
      return;
    }
    reportTACommon('re_upload_game_end', { game_type: type, map_seed: result.map_seed_2, action: 1, try_time: 0 });
    reportMatchStart({ matchType: GAMETYPE[type], mapMd5: 'mainUiLayer' });
    forgetResult(type, result);
    if (reply.err_code !== 0) return;
    if (reply.data?.skin_id) use(Costume)?.addNewSkin(reply.data.skin_id);
    if (type === GAMETYPE.GAMEDAILY) void getUserRankInfo();
  }
}
