import { reportTACommon } from '#core/analytics/analytics';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { ChangeSelfAreaAdCodeEvent } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { DateManager } from '#core/time/date-manager';
import { TtSdk } from '#host/douyin/tt-sdk';
import { watchPlace } from '#live/watch-place';
import { C2LS_SetPlayerGender, LS2C_SetPlayerGender_Ack } from '#messages/personal-info';
import { RedDotType } from '#messages/player';
import { ask } from '#net/ask';
import { dataOf, get } from '#net/server';
import { ChangeRedDotInfo, GetRedDotInfo } from '#net/server-red-dots';
import { UpToDate } from '#net/up-to-date';
import { openDialog } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { Costume, EventServerSkinUpdated } from '../costume/costume.api';
import { Planet } from '../planet/planet.api';
import { Badges } from './badges';
import type { CardQuery, PersonalInfo, PersonalInfoManager, VisitData } from './personal-info.api';

export enum PersonalInfoRedDotType {
  Gender = 0,
  Area = 1,
  Title = 2,
}

/** The red dots by their type. Each invites the player to fill in a field, until the server lists its bit as seen. */
const dots = [
  { field: 'gender', path: 'game,menu,personalInfo,changeGender', bit: 1 },
  { field: 'ad_code_expire_at', path: 'game,menu,personalInfo,changeArea', bit: 2 },
  { field: 'title', path: 'game,menu,personalInfo,changeTitle', bit: 3 },
] as const;

/** Another player's card is fetched again after this many seconds. */
const CARD_LIFE = 1800;
/** How many cards of other players are kept. */
const MOST_CARDS = 100;

/** Keeps the player's own card with its red dots, and for a while the cards of other players. */
export class PersonalInfoMgr implements PersonalInfoManager {
  static readonly instance = new PersonalInfoMgr();

  readonly eventMap = {
    genderChangeEvent: new TEvent<[gender: number]>(),
    titleChangeEvent: new TEvent<[titleId: number]>(),
  };
  readonly badges = new Badges();
  serialNumber = '';

  private selfInfo: PersonalInfo | undefined;
  private readonly ownCards = new UpToDate();
  /** The cards of other players, in the order of their last use. */
  private readonly cards = new Map<string, { card: PersonalInfo; expiry: number }>();
  private visitData: VisitData | undefined;

  constructor() {
    EventServerSkinUpdated.on(this.countCostumes, this);
    ChangeSelfAreaAdCodeEvent.on(this.moveTo, this);
  }

  getSerialNumber(): string {
    return this.serialNumber;
  }

  showInfo(who: CardQuery, force = false, independentQueue?: string): void {
    const isOpen = force || GameModelDataManager.instance.getActivityServerInfo('player_card_open');
    if (isOpen) openDialog(ResConfig.personalPop, who, { inTurn: true, queue: independentQueue });
    else tell('暂时无法查看名片');
  }

  async getPersonalInfo({ fid, uid }: CardQuery): Promise<PersonalInfo | null> {
    const key = fid || uid;
    if (!key) {
      Log.Warn('getPersonalInfo fid and uid are null');
      return null;
    }
    if (this.selfInfo?.[fid ? 'fid' : 'uid'] === key) return this.selfInfo;
    const now = DateManager.instance.serverSeconds;
    const kept = this.cards.get(key);
    const isFresh = kept && kept.expiry >= now;
    const card = isFresh ? kept.card : await fetchCard({ fid, uid });
    this.cards.delete(key);
    if (card) this.cards.set(key, isFresh ? kept : { card, expiry: now + CARD_LIFE });
    if (this.cards.size > MOST_CARDS) this.cards.delete([...this.cards.keys()][0]!);
    return card;
  }

  async reqSelfInfo(force = false): Promise<PersonalInfo | null> {
    if (this.selfInfo && !force) return this.selfInfo;
    const uid = getUserData().userID;
    if (!uid) Log.Warn('reqSelfInfo uid is null');
    const question = async () => (uid ? fetchCard({ uid }) : null);
    const answer = await this.ownCards.ask(question, (card) => {
      this.selfInfo = card;
      handleSelfRedDot(card);
      TtSdk.setScore(card.win_count);
    });
    return answer && this.selfInfo!;
  }

  getRedDotByType(type: PersonalInfoRedDotType): number {
    return RedDotManager.instance.getRedDotCount(dots[type].path);
  }

  setServerRedDotRead(type: PersonalInfoRedDotType): void {
    const { bit, path } = dots[type];
    if (!isSeen(bit)) void ChangeRedDotInfo(RedDotType.PlayerCard, [bit]);
    // Always needed: a new title shows the dot again, even if the bit was seen long ago.
    RedDotManager.instance.setRedDotCount(path, 0);
  }

  eraseTitleRedDot(): void {
    if (!this.selfInfo) return;
    this.change({ has_new_title: false });
    this.setServerRedDotRead(PersonalInfoRedDotType.Title);
  }

  async changeEquipBadge(titleId: number): Promise<boolean> {
    if (!(await this.badges.equip(titleId))) return false;
    reportTACommon('calling_card', { action: 1 });
    this.change({ title: titleId });
    this.eventMap.titleChangeEvent.emit(titleId);
    return true;
  }

  async changeGender(gender: number): Promise<boolean> {
    const { failure } = await ask('logic', new C2LS_SetPlayerGender({ gender }), LS2C_SetPlayerGender_Ack);
    if (failure) {
      Log.Warn(`更改性别失败, 性别: ${gender}`, failure.kind, failure.code);
      return false;
    }
    this.change({ gender });
    this.eventMap.genderChangeEvent.emit(gender);
    return true;
  }

  async visitPlanet(planetId: string): Promise<boolean> {
    if (!planetId) return false;
    const isStillHere = watchPlace();
    let { visitData } = this;
    if (visitData?.baseInfo?.id !== planetId)
      visitData = await dataOf(get<VisitData>({ url: '/mibo/v1/game/planet/get_planet_info', params: { planetId } }));
    if (!visitData) Log.Warn('visitPlanet error', planetId);
    // The player may be visiting another guild by now.
    if (!isStillHere()) return Boolean(visitData);
    this.visitData = visitData;
    if (visitData) openDialog(ResConfig.personalVisitPlanetPop, { visitData, selfInfo: this.selfInfo });
    return Boolean(visitData);
  }

  /** Whether the player can't visit this guild, because it is their own, or they are visiting one already. */
  checkIsCurVisitPlanet(planetId: string): boolean {
    return Boolean(this.visitData?.baseInfo) || planetId === use(Planet)?.planetId;
  }

  resetVisitData(): void {
    this.visitData = undefined;
  }

  /** Without a new costume nothing changes, so that a card which is just being fetched stays valid. */
  private countCostumes(won?: number): void {
    const skin_num = use(Costume)!.getHaveSkinCount();
    if (won || (this.selfInfo && this.selfInfo.skin_num !== skin_num)) this.change({ skin_num });
  }

  private moveTo(adCode: string): void {
    this.change({ ad_code: adCode, ad_code_expire_at: DateManager.instance.serverSeconds });
  }

  /** Changes the player's own card. A card that is just being fetched may lack the change, so it is asked for again. */
  private change(fields: Partial<PersonalInfo>): void {
    this.ownCards.changed();
    if (this.selfInfo) Object.assign(this.selfInfo, fields);
  }
}

async function fetchCard({ fid, uid }: CardQuery): Promise<PersonalInfo | null> {
  const params = { ...(fid && { fid }), ...(uid && { uid }) };
  const card = await dataOf(get<PersonalInfo>({ url: '/mibo/v1/game/card_info', params }));
  if (!card) Log.Warn('获取名片失败', fid, uid);
  return card ?? null;
}

const isSeen = (bit: number): boolean => GetRedDotInfo(RedDotType.PlayerCard).includes(bit);

function handleSelfRedDot(card: PersonalInfo): void {
  for (const { field, path, bit } of dots) {
    const isDue = (!card[field] && !isSeen(bit)) || (field === 'title' && card.has_new_title);
    RedDotManager.instance.setRedDotCount(path, isDue ? 1 : 0);
  }
}
