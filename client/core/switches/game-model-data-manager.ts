import { machine } from '#engine';
import { MINUTE } from '#schema/times';
import { hasPassed, shared } from '../calls';
import { checkIsTest } from '../environment/data-env';
import { TEvent } from '../events/t-event';
import { Log } from '../log';

/** The switches as the server sent them, by its own names. */
export type SwitchRecord = Record<string, unknown>;

/** Our name of each switch, the server's name, and its value while the server says nothing. */
const rows = {
  raceOpen: ['race_open', false],
  blockOpen: ['block_open', false],
  outterGameCircleOpen: ['outter_game_circle_task_btn', false],
  isDirectionGameCircleJump: ['is_direction_game_circle_jump', true],
  bigMiboCircle: ['big_mibo_circle', true],
  fennixRankOpen: ['eat_rank_open', false],
  hidePlanetJoinClose: ['hide_planet_join_close', false],
  ttSidebarOpen: ['tt_sidebar_open', false],
  ksSidebarOpen: ['ks_sidebar_open', false],
  friendOpen: ['friend_open', false],
  planetOfferOpen: ['planet_offer_open', false],
  zodiacOpen: ['zodiac_open', false],
  springSignOpen: ['spring_sign_open', false],
  wxToZandor: ['wx_to_zandor', false],
  ttToZandor: ['tt_to_zandor', false],
  wxVideoLinkOpen: ['wx_video_link_open', false],
  ttVideoLinkOpen: ['tt_follow_link_open', false],
  chatPrivateOpen: ['chat_private', false],
  annualSummaryOpen: ['annual_summary_2024_open', false],
  cardPlanetShare: ['card_planet_share', false],
  payOpenByClientVer: ['pay_open_by_client_ver', false],
  isOpenFarmShop: ['farm_shop_open', false],
  isOpenHwLogin: ['hw_login_reward_open', false],
  isOpenJdDataReport: ['jd_mission_report_open', false],
  isWxWelfareWeekOpen: ['wx_welfare_week', false],
  serverRandomItemOpen: ['server_random_item_open', false],
  sleepGameOpen: ['sleep_game_open', false],
  linkageGame: ['link_age_game', false],
  drawSkinVoteMainBtn: ['draw_skin_vote_main_btn', false],
  recordScreenOpen: ['record_screen_open', true],
  miboRallyOpen: ['mibo_rally_open', false],
  wxToFennix: ['wx_to_fennix', false],
  wxShopOpen: ['wx_shop_open', false],
  gachaMachineOpen: ['gacha_machine_open', false],
  worldChatOpen: ['world_chat_open', false],
  miboShearingOpen: ['mibo_shearing_open', false],
} as const satisfies Record<string, readonly [string, boolean]>;
type SwitchName = keyof typeof rows;

/** Which challenge the hall offers. */
export type ChallengeModel = 'none' | 'topic' | 'tag' | 'world';

/** Why the server doesn't begin a challenge. */
export enum ChallengeErrCode {
  GameChallengeAlreadyPassTodayErr = 32000,
  GameChallengeModeChangeErr = 32001,
  GameChallengeModeNotOpenErr = 32002,
}

/** What may be paid in place of watching a video at some point of the game. */
interface SmallPay {
  point: string;
  price: number;
}

/** The server sent its switches. */
export const ChallengeInfoEvent = new TEvent();

/** Which features the server lets the client show. */
export class GameModelDataManager {
  static readonly instance = new GameModelDataManager();

  /** Hook: asks the server for its switches. `net/` fills it. */
  askServer: () => Promise<SwitchRecord | null> = async () => null;
  /** The prices of small payments, by their points. */
  readonly smallPayPrices = new Map<string, number>();
  /** The server has told its switches in this run. */
  isKnown = false;
  /** Before the server has answered, the screen may not be recorded. */
  private record: SwitchRecord = { record_screen_open: false };
  private model: ChallengeModel = 'none';
  private loading: Promise<boolean> | undefined;
  private forced = Number.NEGATIVE_INFINITY;

  /**
   * Resolves with true when the switches are there, and with false when the server has no answer: then its last one
   * counts. The switches are loaded once. `force` loads them again, at most once a minute, or at once after a failure.
   * An answer that is on its way is new enough for all callers.
   */
  getServerGameModel(force = false): Promise<boolean> {
    const isDue = force && hasPassed(MINUTE, this.forced);
    if (isDue) this.forced = machine().date();
    if (isDue || !this.loading) this.loading = this.load();
    return this.loading;
  }

  /** Resolves when the server has told the switches once, however late that is. It doesn't wait for newer ones. */
  async whenKnown(): Promise<void> {
    if (!this.isKnown) await this.getServerGameModel();
    if (!this.isKnown) await ChallengeInfoEvent.once();
  }

  isOpen(name: SwitchName): boolean {
    const [key, absent] = rows[name];
    return Boolean(this.record[key] ?? absent);
  }

  /** What the server said under one of its own names. */
  getActivityServerInfo(key: string): unknown {
    return this.record[key];
  }

  getCurrentModel(): ChallengeModel {
    return this.model;
  }

  setCurrentModel(model: ChallengeModel): void {
    this.model = model;
  }

  /** Adds prices to the known ones. An empty list removes them all. */
  setSeeTTSmallPay(offers?: readonly SmallPay[] | null): void {
    if (!offers?.length) this.smallPayPrices.clear();
    for (const { point, price } of offers ?? []) this.smallPayPrices.set(point, price);
  }

  /** The hours at which the make-ten game is free. */
  get fennixFreeHours(): number[] {
    return listIn(this.record.eat_free_time).map(Number);
  }

  /** Whether players of a channel may not redeem codes. */
  redeemForbid(channel: string): boolean {
    return listIn(this.record.redeem_forbid_channel_c).includes(channel);
  }

  private readonly load = shared(async (): Promise<boolean> => {
    try {
      const record = await this.askServer();
      if (record) return this.take(record);
    } catch (error) {
      Log.Error('请求模式失败', error);
    }
    this.forced = Number.NEGATIVE_INFINITY;
    return false;
  });

  private take(record: SwitchRecord): true {
    this.record = record;
    this.isKnown = true;
    if (record.is_open) this.model = record.mode as ChallengeModel;
    this.setSeeTTSmallPay(record.tt_mini_pay as SmallPay[] | undefined);
    if (checkIsTest()) Log.Info('服务器开关', record);
    ChallengeInfoEvent.emit();
    return true;
  }
}

const listIn = (text: unknown): string[] => (text ? String(text).split(',') : []);
