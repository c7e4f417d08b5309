import { shared } from '#core/calls';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { userSetting } from '#core/player/user-setting';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { watchPlace } from '#live/watch-place';
import { EActivityType } from '#messages/activity';
import { LS2C_GetZodiacMatchInfo_Ack, SS2C_ZodiacModeInfo } from '#messages/seasonal-zodiac';
import { type Answer, ask } from '#net/ask';
import { post } from '#net/server';
import { openDialog } from '#ui/dialog';
import { GuildKeeper } from '#ui/reward/keepers';
import type { ZodiacManager } from './zodiac.api';
import { ZodiacCfg } from './zodiac-cfg';

const PATH = '/mibo/v1/game/zodiac';

/** Knows the player's camp, and opens the dialog that goes with it. */
export class ZodiacMgr implements ZodiacManager {
  static readonly instance = new ZodiacMgr();

  readonly zodiacNames = ZodiacCfg.names;
  readonly zodiacNames2 = ZodiacCfg.names2;
  readonly popRes = ZodiacCfg.popRes;
  private state: SS2C_ZodiacModeInfo | undefined;

  get info(): SS2C_ZodiacModeInfo | undefined {
    return this.state;
  }

  get campName(): string | undefined {
    return this.state && this.zodiacNames2[this.state.selectZodiac - 1];
  }

  /** Opens the ranking for players who have a camp, and the picker for all others. */
  readonly reqInfo = shared(async (): Promise<SS2C_ZodiacModeInfo | null> => {
    const isStillHere = watchPlace();
    const { ack, failure } = await ask(`GET ${PATH}/info`, null, SS2C_ZodiacModeInfo);
    if (failure && failure.kind !== 'refused') Log.Error('获取生肖信息失败', failure.kind);
    if (!ack) return null;
    this.state = ack;
    if (!isStillHere()) return ack;
    // After the event nobody can join a camp any more, but everybody can see the ranking.
    const canJoin = ActivityDataMgr.instance.isStillOpen(EActivityType.ZodiacActivity);
    if (ack.selectZodiac || !canJoin) openDialog(this.popRes.race, { data: ack });
    else openDialog(this.popRes.select, { index: ack.recommendZodiac });
    return ack;
  });

  /** Gives the server's code, which is 0 when the player has joined, or undefined without an answer. */
  async reqJoin(camp: number): Promise<number | undefined> {
    const reply = await post({ url: `${PATH}/game_join`, data: { type: camp } }).catch((error) => {
      Log.Error('选择阵营失败', error);
    });
    if (reply?.err_code === 0) this.setSelect(camp);
    return reply?.err_code;
  }

  setSelect(camp: number): void {
    this.state ??= new SS2C_ZodiacModeInfo();
    this.state.selectZodiac = camp;
  }

  async reqRanking(): Promise<Answer<LS2C_GetZodiacMatchInfo_Ack>> {
    const answer = await ask(`GET ${PATH}/match_info`, null, LS2C_GetZodiacMatchInfo_Ack);
    // The server has paid these coins already, at midnight.
    if (answer.ack?.items.length) use(GuildKeeper)?.reqGetPlanetCoinNum();
    return answer;
  }

  async checkShowWelcome(): Promise<void> {
    const [activities, switches] = [ActivityDataMgr.instance, GameModelDataManager.instance];
    await Promise.all([activities.whenKnown(), switches.whenKnown()]);
    const greetings = MainAutoPopShowQueueMgr.instance;
    const key = this.popRes.welcome;
    const isOpen = activities.checkActivityOpen(EActivityType.ZodiacActivity) && switches.isOpen('zodiacOpen');
    greetings.isZodiacWelcome = isOpen && userSetting.zodiac_first === 0;
    if (!greetings.isZodiacWelcome || greetings.hasFunc(key)) return;
    greetings.addFunc({ key, func: () => openDialog(key, {}, { inTurn: true }) });
  }
}
