import { loadJsonData } from '#core/assets/load-utils';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { EJob } from '#messages/planet';
import {
  C2SS_GetPlanetOffers,
  C2SS_SendPlanetOfferRecruitment,
  type OfferInfo,
  SS2C_GetPlanetOfferInfoAck,
  SS2C_GetPlanetOfferUserInfoAck,
  SS2C_SendPlanetOfferRecruitmentAck,
} from '#messages/planet-offer';
import { ask } from '#net/ask';
import { OFFER_PATH, OfferSendType, type OfferWordsCfg, PlanetOfferCfg } from '#schema/planet-offer';
import { Planet } from '../planet/planet.api';

/** Why the player may not make a post of this type. */
export const roleToasts = {
  [OfferSendType.other]: '您为星球管理者，不能发送求职信息哦～',
  [OfferSendType.leader]: '您不是星球管理者，不能发招募',
};

/** The newest posts of the recruiting board, its wordings, and what the player can say there. */
export class PlanetOfferDataMgr {
  static readonly instance = new PlanetOfferDataMgr();
  /** Brings new posts, the oldest first. */
  static readonly MsgUpdateEvent = new TEvent<[posts: OfferInfo[]]>();

  /** Its list begins with the oldest post. */
  readonly offerInfo = new SS2C_GetPlanetOfferInfoAck();
  userInfo = new SS2C_GetPlanetOfferUserInfoAck();

  private words: readonly OfferWordsCfg[] = [];
  /** The time of the latest post from a poll. The player's own doesn't count: others may have posted just before. */
  private cursor = 0;

  /** Chiefs and administrators recruit, all others look for a guild. */
  get ownType(): OfferSendType {
    return [EJob.Chief, EJob.Admin].some((job) => job === this.userInfo.job)
      ? OfferSendType.leader
      : OfferSendType.other;
  }

  /** False when the wordings can't be loaded. */
  async loadCfg(): Promise<boolean> {
    if (this.words.length === 0) this.words = await loadJsonData<OfferWordsCfg>('data/gd_offer_words_data');
    return this.words.length > 0;
  }

  getCfg(id?: number): OfferWordsCfg | undefined {
    return this.words.find((row) => row.id === id);
  }

  getCfgList(type: OfferSendType): OfferWordsCfg[] {
    return this.words.filter((row) => row.type === type);
  }

  /** False when no answer came. */
  async reqUserInfo(): Promise<boolean> {
    const { ack, failure } = await ask(`GET ${OFFER_PATH}/user_info`, null, SS2C_GetPlanetOfferUserInfoAck);
    if (ack) this.userInfo = ack;
    else if (failure.kind === 'refused') Log.Warn('获取招募资料失败', failure.code);
    else return false;
    // Wordings say how many costumes a guild asks for, and the guilds' tables have that number.
    await use(Planet)?.loadCfg();
    return true;
  }

  async reqOfferInfo(): Promise<void> {
    if (!GameModelDataManager.instance.isOpen('planetOfferOpen')) return;
    const poll = new C2SS_GetPlanetOffers({ timestamps: this.cursor });
    const { ack, failure } = await ask(`POST ${OFFER_PATH}/info`, poll, SS2C_GetPlanetOfferInfoAck);
    if (failure?.kind === 'refused') Log.Warn('获取招募信息失败', failure.code);
    if (!ack) return;
    const { offerInfo } = this;
    const posts = [...ack.list].reverse().slice(offerInfo.list.length > 0 ? 0 : -PlanetOfferCfg.MaxInfoNum);
    // Another poll may have brought these posts already. They may even have left the list again since.
    const fresh = posts.filter((post) => post.timestamps > this.cursor && this.isNew(post));
    this.cursor = Math.max(this.cursor, posts.at(-1)?.timestamps ?? 0);
    offerInfo.list = [...offerInfo.list, ...fresh].sort((one, other) => one.timestamps - other.timestamps);
    offerInfo.list = offerInfo.list.slice(-PlanetOfferCfg.MaxInfoNum);
    // The answer may not know the player's latest post yet.
    offerInfo.lastTime = Math.max(offerInfo.lastTime, ack.lastTime);
    PlanetOfferDataMgr.MsgUpdateEvent.emit(fresh);
  }

  /** Makes a post. False when that failed. */
  async sendRecruitment(type: OfferSendType, id: number): Promise<boolean> {
    const wish = new C2SS_SendPlanetOfferRecruitment({ type, wordsId: [id] });
    const { ack } = await ask(`POST ${OFFER_PATH}/send_recruitment`, wish, SS2C_SendPlanetOfferRecruitmentAck, {
      single: true,
      toasts: {
        InCD: '发送冷却中',
        IsManager: roleToasts[OfferSendType.other],
        IsNotManager: roleToasts[OfferSendType.leader],
        Fail: '发送失败',
        refused: '发送失败{code}',
        else: '',
      },
    });
    if (ack?.info) this.addOfferInfo(ack.info, ack.lastTime);
    return Boolean(ack);
  }

  /** Adds the player's own post, unless a poll has brought it already. */
  addOfferInfo(offer: OfferInfo, lastTime: number): void {
    this.offerInfo.lastTime = lastTime;
    if (!this.isNew(offer)) return;
    this.offerInfo.list.push(offer);
    PlanetOfferDataMgr.MsgUpdateEvent.emit([offer]);
  }

  private isNew({ OfferId }: OfferInfo): boolean {
    return !this.offerInfo.list.some((known) => known.OfferId === OfferId);
  }
}
