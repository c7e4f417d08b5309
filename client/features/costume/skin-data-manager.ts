/*
 * Keeps what the player owns, wears and likes, and answers questions about it from memory. `owned`
 * and `worn` are the shared state: answers of the server are merged into them, and events tell the
 * pages. Changes go to the server first and are made here when it agrees, while `lists` keeps
 * older answers from undoing them. Names and rows come from `table`, so `loadSkinCfg` has to be
 * done before lists of costumes make sense.
 */
import { addPublicInfo, reportTACommon } from '#core/analytics/analytics';
import { Latest, shared, sleep } from '#core/calls';
import { encodePb } from '#core/encodings';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { ReviewPrompt } from '#core/player/review';
import { rnd } from '#core/random';
import { ResConfig } from '#core/res-config';
import { getItem, timeIsToday } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { events } from '#engine';
import { ActMaster } from '#live/act/act-master';
import { GameTypeChangeEvent } from '#live/game-type-base';
import { HomePageMiboAck, CollectSkin as Operations, SkinIdsAck, SkinListAck } from '#messages/costume';
import { ask } from '#net/ask';
import { getPublicSKin, getSkinInfo, updateUserSkin, uploadSkinInfo } from '#net/game-calls';
import { mustKnow } from '#net/must-know';
import { post } from '#net/server';
import { UpToDate } from '#net/up-to-date';
import { ItemId } from '#schema/items';
import type { MessageClass } from '#schema/message';
import { openDialog } from '#ui/dialog';
import { MASCOT } from '#ui/mascot/wardrobe';
import { TopicNewType } from '#ui/reward/dialog-data';
import {
  CollectOrderChanged,
  CollectSkin,
  type CostumeManager,
  EquipmentSkin,
  EventServerSkinUpdated,
  FIRST_SKIN,
  type MiboClothesData,
  type SeverSkinInfo,
  type SkinCfg,
  WORLD_GIFT_MIBO,
} from './costume.api';
import { isForLogin, SkinTable } from './skin-table';

type SkinInfo = SkinListAck['skins'][number];

/** The figure of a gift isn't a costume. Everybody owns it, so that nobody can win it. */
const isCostume = (id: number): boolean => id !== WORLD_GIFT_MIBO;

/** The costumes, and which of them the player owns, wears and likes best. */
export class SkinDataManager implements CostumeManager {
  /** The costume that players get for coming from Kuaishou. */
  static readonly KsPlatSkin = 235;

  /** All costumes are skins of one skeleton. */
  static getSkinPath(): string {
    return MASCOT;
  }

  private readonly table = new SkinTable();
  /**
   * Records by id of the costume. The figure of a gift is in it from the start, and the first
   * costume may be missing, so ask `getHaveSkin` whether something is owned.
   */
  private readonly owned = new Map<number, SeverSkinInfo>();
  /**
   * Never 0: where an answer names no costume, the first one or the present one is taken.
   */
  private worn = FIRST_SKIN;
  /** Asks anew when the player has changed costume or favourites before the answer came. */
  private readonly lists = new UpToDate();
  /**
   * Tells a choice, once its answer is here, whether the player has made another one since.
   */
  private readonly choices = new Latest();
  /** Whether all records are here. False again after a change that got no answer: the server may have made it. */
  private isAllKnown = false;
  private hasNewSkin = false;
  /**
   * Whether a list of ids has come. Until then an unknown id is old property, afterwards it is a
   * new costume.
   */
  private areIdsKnown = false;

  constructor() {
    // This must come before any answer. Since the record is never replaced by `addNewSkin`, a gift
    // that is won later doesn't become new.
    this.setSeverSkinInfoOnce(WORLD_GIFT_MIBO);
    addPublicInfo(() => ({ skin: this.getHaveSkinCount() }));
  }

  loadSkinCfg(): Promise<void> {
    return this.table.load();
  }

  getOnceSkinOriginalData(id?: number): SkinCfg {
    return this.table.get(id);
  }

  getGroupSkin(spSkin: string): string {
    return this.table.groupedName(spSkin);
  }

  getSkinName(id?: number): string {
    return this.getGroupSkin(this.table.get(id).spSkin);
  }

  getSkinNameAndMiboName(id: number): { skinName: string; miboName: string } | undefined {
    const row = this.table.inEdition(id);
    // Owning a costume outweighs its channel, but not the edition: a row of another edition is
    // gone by here.
    if (!row || !(this.getHaveSkin(id) || isForLogin(row))) return undefined;
    return { skinName: row.spSkin, miboName: I18n.instance.trans(row.spSkin) };
  }

  /**
   * Each call makes new objects, so changing one doesn't change the table. The figure of a gift
   * comes out locked although `getHaveSkin` is true for it, and the first costume may have the
   * time 0 because it needs no record.
   */
  getAllClothesData(): MiboClothesData[] {
    return this.table.edition().map((row) => ({
      ...row,
      name: I18n.instance.trans(row.spSkin),
      dressing: row.clothesId === this.worn,
      unlock: isCostume(row.clothesId) && this.getHaveSkin(row.clothesId),
      createdAt: this.owned.get(row.clothesId)?.created_at ?? 0,
    }));
  }

  getMiboClothesData(): MiboClothesData[] {
    return this.getAllClothesData().filter((costume) => costume.unlock || isForLogin(costume));
  }

  getMaxSkinLength(): number {
    return this.table.size;
  }

  getWorldGiftMiboId(): number {
    return WORLD_GIFT_MIBO;
  }

  getOnceSkinRandom(): number {
    return anyOf(this.table.ids);
  }

  // ---------------------------------------------------------------- worn

  getCurrentSkinId(): number {
    return this.worn;
  }

  getCurrentSkinName(): string {
    return this.getSkinName(this.worn);
  }

  setCurrentSkinId(id?: number): void {
    // An answer without an id, or with 0, leaves the costume as it is.
    if (id) this.worn = id;
  }

  /**
   * True means that the server agreed, not that the costume is worn now: a choice that was
   * overtaken by a later one gives true as well. Wearing it already gives false without a request.
   */
  async changeSkin(id: number, timeout = 0): Promise<boolean> {
    if (id === this.worn) {
      Log.Info(' 当前已经装备 ', id);
      return false;
    }
    // Taken before the request, so that a choice made while this one waits counts as later.
    const isLatest = this.choices.ask();
    if (!(await updateUserSkin(id))) return false;
    // A list that was asked for before this may still name the old costume, so it has to be asked
    // for anew.
    this.lists.changed();
    if (!isLatest()) {
      // The player has chosen another costume since. Only the server knows whether that one is worn.
      void this.getServerSkinInfoIds();
      return true;
    }
    // Set before the events, because those who hear them read the worn costume from here.
    this.setCurrentSkinId(id);
    const redraw = () => events.emit(EMITKEY.CHANGEMIBOCLOTHES);
    // Only the figures on the map wait. `EquipmentSkin` goes out at once in both cases.
    if (timeout) void sleep(timeout).then(redraw);
    else redraw();
    EquipmentSkin.emit();
    return true;
  }

  // ---------------------------------------------------------------- owned

  getHaveSkin(id: number): boolean {
    // The first costume counts without a record, so this is right even before the server has
    // answered.
    return id === FIRST_SKIN || this.owned.has(id);
  }

  getHaveSkinCount(): number {
    // The set counts the first costume once, whether it has a record or not. With records for the
    // gift, 1 and 2 the result is 2.
    return new Set([FIRST_SKIN, ...this.owned.keys()].filter(isCostume)).size;
  }

  getHaveCount(): number {
    // Unlike `getHaveSkinCount`, this leaves out owned costumes that belong to another edition.
    return this.table.edition().filter(({ clothesId }) => isCostume(clothesId) && this.getHaveSkin(clothesId)).length;
  }

  getHaveSkinId(): number {
    // Before the first answer only the gift has a record. The list is empty then, and `anyOf`
    // gives the first costume.
    return anyOf([...this.owned.keys()].filter(isCostume));
  }

  getNotSkinList(): number[] {
    const ids = this.table.edition().map(({ clothesId }) => clothesId);
    // The gift needs no filter here, since it is owned from the start.
    return ids.filter((id) => !this.getHaveSkin(id)).slice(0, 12);
  }

  getSeverSkinMap(): ReadonlyMap<number, SeverSkinInfo> {
    return this.owned;
  }

  getSeverSkinInfoOnce(id: number): SeverSkinInfo | undefined {
    return this.owned.get(id);
  }

  /**
   * Three things make a costume new: a reason, a time that is today, and no mark that the player
   * has looked at it. Records from the first list of ids have an empty reason and fail at once.
   */
  getSkinNew(id: number): boolean {
    const costume = this.owned.get(id);
    if (!costume?.reason || !timeIsToday(costume.created_at)) return false;
    return !getItem<Record<number, 1>>(STORAGEKEY.SkinNewChecked)?.[id];
  }

  checkHaveNew(): boolean {
    return this.table.edition().some(({ clothesId }) => this.getSkinNew(clothesId));
  }

  /** Adds an owned costume. If it has a record already, that stays. */
  setSeverSkinInfoOnce(id: number, fromClient = false): void {
    // Keeping the old record saves its time and its place among the favourites, and a costume that
    // is won twice doesn't become new again.
    if (!this.owned.has(id)) this.owned.set(id, getClientFormat(id, fromClient));
  }

  addNewSkin(id: number): void {
    // The first costume gets neither time nor reason, so it never shows as new.
    this.setSeverSkinInfoOnce(id, id !== FIRST_SKIN);
    EventServerSkinUpdated.emit(id);
  }

  signNewSkinFlag(): void {
    this.hasNewSkin = true;
    ReviewPrompt.instance.signNeedRequestReview();
  }

  /**
   * Reading clears the flag: after one win the first caller gets true and the next gets false.
   */
  getAndClearNewSkinFlag(): boolean {
    const { hasNewSkin } = this;
    this.hasNewSkin = false;
    return hasNewSkin;
  }

  showAwardSkin(id: number, limitItemId = 0, independentQueue?: string): void {
    // Owned before the dialogs open, so they already find the costume among the player's own.
    this.addNewSkin(id);
    // Both dialogs use the same queue, which keeps the card ahead of the costume.
    const turn = { inTurn: true, queue: independentQueue } as const;
    if (limitItemId === ItemId.LimitSkinCard) {
      openDialog(ResConfig.topicLimitPop, { limitId: limitItemId }, turn);
    }
    const costume = { type: TopicNewType.costume, data: this.table.get(id) } as const;
    openDialog(ResConfig.topicNewPop, costume, turn);
  }

  getPublicSKin(plat: string): Promise<void> {
    // The player may never come from that app again, so this asks until there is an answer.
    const claim = mustKnow(async () => {
      const id = await getPublicSKin(plat);
      // Undefined means no answer, so the claim is repeated. With 0 there was an answer but no
      // costume, and the claim is over.
      if (!id) return id !== undefined;
      this.addNewSkin(id);
      // Not awaited: the claim is done once the costume is owned. Waiting here would hold up
      // `getServerSkinInfoIds` until the player is in the hall.
      void whenInHall().then(() =>
        openDialog(ResConfig.topicNewPop, { type: TopicNewType.fromApp, data: { reward_id: id }, plat_reward: plat }),
      );
      return true;
    });
    return claim();
  }

  // ---------------------------------------------------------------- server

  readonly getServerSkinInfoIds = mustKnow(async () => {
    const question = () => askFor('ids', SkinIdsAck);
    if (!(await this.lists.ask(question, (answer) => this.setSeverSkinInfoIds(answer)))) return false;
    // Only after the list is it known whether the player has this costume. Checked earlier, it
    // would be claimed again in each run.
    if (isPlatform(Platform.ks) && !this.getHaveSkin(SkinDataManager.KsPlatSkin)) await this.getPublicSKin('ks');
    return true;
  });

  setSeverSkinInfoIds({ Ids, CurrentID }: Pick<SkinIdsAck, 'Ids' | 'CurrentID'>): void {
    // A costume that only a later list has was just won: its own answer was lost, or is still to come.
    for (const id of Ids) this.setSeverSkinInfoOnce(id, this.areIdsKnown);
    this.areIdsKnown = true;
    const before = this.worn;
    this.worn = CurrentID || FIRST_SKIN;
    // Figures are redrawn only for a real change, while the event for owned costumes goes out
    // after each list.
    if (this.worn !== before) events.emit(EMITKEY.CHANGEMIBOCLOTHES);
    EventServerSkinUpdated.emit();
  }

  readonly getServerSkinInfo = shared(async () => {
    if (this.isAllKnown) return;
    const question = () => askFor('info_new', SkinListAck);
    // Without an answer this stays false, and the next call asks again.
    this.isAllKnown = Boolean(await this.lists.askPart(question, (answer) => this.setSeverSkinInfo(answer)));
  });

  /**
   * Records of the server replace those made here from a bare id. Costumes that it doesn't list
   * stay owned but stop being favourites: if 5 was one and the answer names only 9, then 9 is
   * left.
   */
  setSeverSkinInfo({ skins }: Pick<SkinListAck, 'skins'>): void {
    const records = skins.map((skin) => getClientFormat(skin));
    for (const record of records) this.owned.set(record.id, record);
    this.setCollectList(records.filter(({ is_collect }) => is_collect));
  }

  /** For developers: a list of all costumes. With it `setSeverSkinInfo` gives the player everything. */
  unlockAllSkin(): SkinInfo[] {
    const skins = this.table.edition(false).map(({ id }) => ({ ID: id, CreatedAt: 1684217843, Reason: 'admin:' }));
    return new SkinListAck({ skins }).skins;
  }

  async updateNetworkSkin(): Promise<void> {
    const answer = await getSkinInfo<SeverSkinInfo>();
    // Without a list the whole answer is dropped, the worn costume included.
    if (!answer?.skin_list) return;
    this.worn = answer.current_id || FIRST_SKIN;
    // The empty record below fills the fields that the answer leaves out.
    for (const skin of answer.skin_list) this.owned.set(skin.id, { ...getClientFormat(skin.id), ...skin });
    EventServerSkinUpdated.emit();
  }

  uploadData(): Promise<boolean> {
    // `unlock` is false for the figure of a gift, so it is never sent.
    const unlocked = this.getMiboClothesData().filter(({ unlock }) => unlock);
    return uploadSkinInfo(unlocked.map(({ clothesId }) => ({ id: clothesId })));
  }

  async reqMiboHouseIds(): Promise<number[] | undefined> {
    return (await askFor('homepage_ids', HomePageMiboAck))?.Ids;
  }

  // ---------------------------------------------------------------- favourites

  getCollectList(): SeverSkinInfo[] {
    // Filtering makes a new array, so sorting it leaves the order of `owned` alone.
    const favourites = [...this.owned.values()].filter(({ is_collect }) => is_collect === 1);
    return favourites.sort((one, other) => one.collect_order - other.collect_order);
  }

  /** Makes these costumes the favourites, and no others. */
  setCollectList(list: readonly SeverSkinInfo[]): void {
    // All are cleared first, then the list is set. The other way round, the new favourites would
    // be cleared, too.
    for (const record of this.getCollectList()) this.owned.set(record.id, { ...record, is_collect: 0 });
    for (const record of list) this.owned.set(record.id, { ...record, is_collect: 1 });
  }

  getCollectMap(): Map<number, SeverSkinInfo> {
    return new Map(this.getCollectList().map((favourite) => [favourite.id, favourite]));
  }

  getCollectOnce(id: number): SeverSkinInfo | undefined {
    const costume = this.owned.get(id);
    return costume?.is_collect ? costume : undefined;
  }

  getOnceCollectRandom(): number {
    const favourites = this.getCollectList();
    // Without favourites any owned costume will do.
    return favourites.length > 0 ? anyOf(favourites.map(({ id }) => id)) : this.getHaveSkinId();
  }

  async collectOrCancel(ids: readonly number[]): Promise<boolean> {
    if (ids.length === 0) return false;
    // Each costume is switched by itself: if 5 is a favourite and 9 is not, `[5, 9]` removes 5 and
    // adds 9.
    const operates = ids.map((SkinId) => ({ SkinId, Operate: this.owned.get(SkinId)?.is_collect ? 0 : 1 }));
    const changed = await this.change<{ skin_list?: SeverSkinInfo[] }>('collect', {
      info: encodePb(new Operations({ operates })),
    });
    if (!changed) return false;
    // The server decides the time and the order, so its records replace the ones here whole.
    for (const skin of changed.skin_list ?? []) this.owned.set(skin.id, skin);
    CollectSkin.emit();
    return true;
  }

  async exchangeCollect(one: number, other: number): Promise<boolean> {
    const [first, second] = [this.getCollectOnce(one), this.getCollectOnce(other)];
    // Both must be favourites; otherwise nothing is sent.
    if (!first || !second) return false;
    // Noted before the request, because the records may be replaced while it runs. For costumes
    // with the places 1 and 3, the goal of the first is 3.
    const goal = second.collect_order;
    const isDone = await this.change('exchange', { skin_id_1: one, skin_id_2: other });
    // The right side is read before anything is written, so 1 and 3 become 3 and 1 without a
    // helper variable.
    if (isDone) [first.collect_order, second.collect_order] = [goal, first.collect_order];
    // After a lost answer the server's list tells whether the two were swapped. A second request would swap them back.
    await this.getServerSkinInfo();
    // Reaching the goal counts as success even when the answer was lost. After a refusal the place
    // is unchanged, and this gives false.
    if (!isDone && this.getCollectOnce(one)?.collect_order !== goal) return false;
    CollectOrderChanged.emit();
    return true;
  }

  /** Changes the favourites. Gives nothing when the server doesn't agree. */
  private async change<Data extends object>(
    what: 'collect' | 'exchange',
    data: Record<string, unknown>,
  ): Promise<Data | undefined> {
    const url = `/mibo/v1/game/skin/${what}`;
    const reply = await post<Data>({ url, data }).catch(() => null);
    // Also after a lost answer, since the server may have made the change, and a list from before
    // it would be out of date.
    this.lists.changed();
    if (reply) reportTACommon(`${what}_skin`);
    else this.isAllKnown = false;
    // An agreement without data gives an empty object, which callers can tell from the undefined
    // of a refusal.
    return reply?.err_code === 0 ? (reply.data ?? ({} as Data)) : undefined;
  }
}

/** The record of a costume, from what the server told of it, or from its number alone. */
function getClientFormat(source: SkinInfo | number, fromClient = false): SeverSkinInfo {
  if (typeof source === 'number') {
    // Numbers from the server's first list get no time, so that costumes won later come before them.
    const gain = fromClient && { created_at: DateManager.instance.serverSeconds, reason: 'client' };
    return { id: source, created_at: 0, reason: '', is_collect: 0, collect_at: 0, collect_order: 0, ...gain };
  }
  return {
    id: source.ID,
    created_at: source.CreatedAt,
    reason: source.Reason,
    is_collect: source.IsCollect,
    collect_at: source.CollectAt,
    collect_order: source.CollectOrder,
  };
}

/**
 * An empty list has nothing at any index, so the result is the first costume.
 */
const anyOf = (ids: readonly number[]): number => ids[rnd(ids.length - 1)] ?? FIRST_SKIN;

/** Waits for the hall, so that a late answer doesn't cover a game. */
async function whenInHall(): Promise<void> {
  // A loop, because the next change may lead to another game instead of the hall. In the hall
  // already, it doesn't wait.
  while (ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN) await GameTypeChangeEvent.once();
}

/** Gives nothing when there is no answer, or the server refuses. */
const askFor = async <Ack>(question: string, Kind: MessageClass<Ack>) =>
  (await ask(`GET /mibo/v1/game/skin/${question}`, null, Kind)).ack;
