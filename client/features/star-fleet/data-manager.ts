/*
 * Keeps the client's picture of the fleet's tasks and of the capsule machine in step with the
 * server. A request goes out through ask, its answer is stored or merged into taskInfo, and then
 * an event tells the views; most failures are also announced by an event, with less data, so that
 * a waiting view can go on. Changes made by the player are reported to console, which then knows
 * that task answers still under way are outdated. The player's own task is kept separately in
 * ownTask, and prizes won elsewhere are counted towards it locally.
 */
import { bringJsonData } from '#core/assets/load-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { getItem, removeUserDataOnce, setItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import {
  PS2C_AbandonSpaceshipTask_Ack as AbandonAck,
  PS2C_AcceptSpaceshipTask_Ack as AcceptAck,
  C2LS_GachaMachine,
  C2LS_GachaMachineInfo,
  C2PS_AbandonSpaceshipTask,
  C2PS_AcceptSpaceshipTask,
  C2PS_AdminRevokeSpaceshipTask,
  C2PS_GetRefreshSlotInfo,
  C2PS_GetSpaceshipMemberContributeList,
  C2PS_GetSpaceshipTaskInfo,
  LS2C_GachaMachineInfo_Ack as CoinsAck,
  LS2C_GachaMachine_Ack as DrawAck,
  ESpaceshipTaskType,
  PS2C_GetSpaceshipMemberContributeList_Ack as MembersAck,
  PS2C_AdminRevokeSpaceshipTask_Ack as RevokeAck,
  PS2C_GetRefreshSlotInfo_Ack as SlotAck,
  PS2C_GetSpaceshipTaskInfo_Ack as Snapshot,
  type SpaceshipContribution,
  SpaceshipTask,
  SpaceshipTaskAckCode,
  TaskConfig,
} from '#messages/star-fleet';
import { type AckClass, type Answer, ask, type Failure } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { ItemId } from '#schema/items';
import { fleetTables, GACHA_DRAWS, type GachaSkinConfig } from '#schema/star-fleet';
import { ItemDataManager, ItemDataUpdate } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim } from '#ui/reward/claim';
import type { Reward } from '#ui/reward/keepers';
import { CardCollection } from '../card/card.api';
import { Costume } from '../costume/costume.api';
import { onSlotExitEvent } from '../planet-wheel/planet-wheel.api';
import {
  GachaTurnKnobEvent,
  StarAbandonTaskEvent,
  StarAcceptTaskEvent,
  StarGetMemberContributeLisEvent,
  StarGetSpaceshipTaskInfoEvent,
  StarRevokeTaskEvent,
  StarUpdateTaskEvent,
  SyncGachaCoinEvent,
} from './events';
import { FLEET_DOT, StarFleetRankDataManager } from './rank-data-manager';
import type { StarFleetManager } from './star-fleet.api';

const { Success, CountLimit, TaskLimit, AbandonLimit } = SpaceshipTaskAckCode;
const { ESpaceshipCard, ESpaceshipCardBox } = ESpaceshipTaskType;

/**
 * A number and not a boolean, so that the sort of the tasks can subtract two of them; find takes 1
 * as true.
 */
const isOwn = ({ ReceiveUserId }: SpaceshipTask) => Number(ReceiveUserId === getUserData().userID);

/**
 * A refusal is a proper answer from the server and not worth an error, so only the other kinds of
 * failure are logged. Without a failure nothing happens.
 */
function logUnanswered(what: string, failure?: Failure<unknown>): void {
  if (failure && failure.kind !== 'refused') Log.Error(` req ${what} err `, failure.kind);
}

/** Players see a toast only for the codes in `toasts`. */
async function askTasks<Ack>(what: string, message: object, Kind: AckClass<Ack, unknown>, toasts = {}) {
  // `unanswered` comes after the spread, so an entry of that name in the caller's `toasts` would
  // have no effect.
  const terms = { success: [Success], toasts: { ...toasts, unanswered: '' } };
  const answer = await ask('planet', message, Kind, terms);
  logUnanswered(`Spaceship ${what}`, answer.failure);
  return answer;
}

/** The fleet's tasks and the capsule machine. Asks the server, keeps the answers, and tells the views by events. */
export class StarFleetDataManager implements StarFleetManager {
  static readonly instance = new StarFleetDataManager();

  readonly RankNameMap = StarFleetRankDataManager.RankNameMap;
  readonly newGachaCoinKey = 'star-fleet-gacha-new-coin';
  taskInfo: Snapshot | undefined;

  private ownTask: SpaceshipTask | undefined;
  /** The task that the player has just finished. The server tells of it only once, perhaps while no console is open. */
  private finishedTask: SpaceshipTask | undefined;
  /** Asks for the tasks again if the player has changed them meanwhile: the answer may be older than the change. */
  private readonly console = new UpToDate();
  /** For each slot, the last offer that a toast has announced. A slot may ask twice for the same offer. */
  private readonly toldOffers: number[] = [];
  private memberList: SpaceshipContribution[] | undefined;
  private gachaSkinList: GachaSkinConfig[] = [];

  /** Runs once, when the game starts. */
  init(): void {
    // Calling init a second time would add these listeners again, and each prize of the wheel
    // would then count twice.
    ItemDataUpdate.on((id) => id === ItemId.GachaCoin && this.signNewGachaCoin());
    // Waits for all other listeners, because they add the prizes to the task's progress themselves.
    onSlotExitEvent.on((prizes) => void Promise.resolve().then(() => this.countPrizes(prizes)));
  }

  get hasReqTaskInfo(): boolean {
    return this.taskInfo !== undefined;
  }

  get isTeamManager(): boolean {
    return this.taskInfo?.isTeamManager ?? false;
  }

  get taskCfg(): TaskConfig {
    // Before the first answer this is a new object on each call, so whatever is written to it then
    // is lost.
    return this.taskInfo?.info ?? new TaskConfig();
  }

  /** What each slot offers. */
  get refreshTasks(): SpaceshipTask[] {
    return this.taskInfo?.refreshTasks ?? [];
  }

  /** The tasks that members have taken, the player's own first. */
  get teamTasks(): SpaceshipTask[] {
    return this.taskInfo?.tasks ?? [];
  }

  /** Undefined once the task has run out: it pays nothing any more, so the wheel must not announce it. */
  get myTask(): SpaceshipTask | undefined {
    const { TaskId, ExpireTime } = this.ownTask ?? {};
    // An ExpireTime of 0 or none means that the task does not run out. With an ExpireTime of 500
    // it is over as soon as the server's clock shows 500.
    const isOver = ExpireTime && ExpireTime <= DateManager.instance.serverSeconds;
    return TaskId && !isOver ? this.ownTask : undefined;
  }

  get memberContributeList(): SpaceshipContribution[] {
    return this.memberList ?? [];
  }

  setMyTask(task: SpaceshipTask | undefined): void {
    // Marks the task as the player's own. isOwn goes by this id, so leaveOutOwn can find the task
    // later on.
    if (task) task.ReceiveUserId = getUserData().userID;
    this.ownTask = task;
  }

  async reqGetSpaceshipTaskInfo(): Promise<Answer<Snapshot>> {
    const question = async () => {
      const answer = await askTasks('获取任务数据', new C2PS_GetSpaceshipTaskInfo(), Snapshot);
      // Kept as soon as it arrives and not in the callback below: an answer may be dropped as
      // outdated, but the server will not tell of the finished task again.
      if (answer.ack?.finishedTask?.TaskId) this.finishedTask = answer.ack.finishedTask;
      return answer;
    };
    const answer = await this.console.ask(question, ({ ack }) => {
      // The player's own task comes first, the rest by ascending RefreshTime. If `one` is the own
      // task, 0 - 1 puts it in front, and the times are not compared.
      ack.tasks.sort((one, other) => isOwn(other) - isOwn(one) || one.RefreshTime - other.RefreshTime);
      this.setMyTask(ack.tasks.find(isOwn));
      this.taskInfo = ack;
    });
    const { ack } = answer;
    // Puts in the kept task, which may stem from an earlier answer than this one.
    if (ack) ack.finishedTask = this.finishedTask;
    // The event is emitted even without an answer. The finished task is forgotten only if there
    // was an answer and emit returns true; otherwise the next request brings it up again.
    if (StarGetSpaceshipTaskInfoEvent.emit(ack) && ack) this.finishedTask = undefined;
    return answer;
  }

  async reqAcceptSpaceshipTask(slotIndex: number, taskId: number): Promise<void> {
    const { ack } = await askTasks('领取任务', new C2PS_AcceptSpaceshipTask({ taskId }), AcceptAck, {
      [CountLimit]: '您的任务次数已用完，无法再次接取任务！',
      [TaskLimit]: '星球领取任务次数已达上限！',
      [AbandonLimit]: '您今日放弃次数已达上限，无法再次接取！',
    });
    const task = ack?.personalTask;
    // The slot alone, without a task, tells the views that accepting has failed.
    if (!task) return void StarAcceptTaskEvent.emit(slotIndex);
    // A task may be finished the moment it is accepted. The player then has no current task, and
    // it does not join the team's list either.
    this.setMyTask(ack.isFinished ? undefined : task);
    // Must run before the new task is put in front: by then that task bears the player's id and
    // would be removed as well.
    this.leaveOutOwn();
    if (!ack.isFinished) this.teamTasks.unshift(task);
    const slot = this.refreshTasks[slotIndex];
    // Empties the slot in place and keeps the time of its next offer, so whoever holds this object
    // sees the change.
    if (slot) Object.assign(slot, { RefreshTime: ack.refreshTime, TaskType: 0, TaskId: 0 });
    // Called even if no counter has changed, because it also marks the task answers under way as
    // outdated.
    this.takeStep(ack.counterInfo, ack.isFinished ? ['FinishCount', 'SingleTaskCount'] : []);
    StarAcceptTaskEvent.emit(slotIndex, task, slot, ack.isFinished);
    tell('领取任务成功');
  }

  async reqAdminRevokeSpaceshipTask(slotIndex: number, taskId: number): Promise<void> {
    const toasts = { [CountLimit]: '撕毁任务次数已达上限' };
    const { ack } = await askTasks('撕毁任务', new C2PS_AdminRevokeSpaceshipTask({ taskId }), RevokeAck, toasts);
    if (!ack) return void StarRevokeTaskEvent.emit(slotIndex);
    // The counter is updated before the event, so that listeners already read the new number.
    this.takeStep(ack.counterInfo, ['DailyRipCount']);
    StarRevokeTaskEvent.emit(slotIndex, ack.newTask ?? new SpaceshipTask());
    tell('撕毁任务成功');
  }

  async reqAbandonSpaceshipTask(index: number, taskId: number): Promise<void> {
    const toasts = { [CountLimit]: '放弃任务次数已达上限' };
    const { ack } = await askTasks('放弃任务', new C2PS_AbandonSpaceshipTask({ taskId }), AbandonAck, toasts);
    if (!ack) return void StarAbandonTaskEvent.emit(index);
    // Forgetting the task takes two steps: setMyTask clears the current task, and leaveOutOwn
    // removes it from the team's list, where it is found by the player's id.
    this.takeStep(ack.counterInfo, ['FinishCount']);
    this.setMyTask(undefined);
    this.leaveOutOwn();
    StarAbandonTaskEvent.emit(index, true);
    tell('放弃任务成功');
  }

  /** Asks for the new offer of a slot when its countdown is over. */
  async reqUpdateTask(slotIndex: number): Promise<void> {
    // Hands on only the slot's offer, which is undefined if the server refused or did not answer.
    const question = async () =>
      (await askTasks('更新任务', new C2PS_GetRefreshSlotInfo({ slotIndex }), SlotAck)).ack?.taskInfo;
    await this.console.askPart(question, (slot) => {
      StarUpdateTaskEvent.emit(slotIndex, slot);
      // If offer 7 arrives twice in a row, only the first is announced. An empty slot with TaskId
      // 0 brings no toast but is remembered, so 7 would be announced again after it.
      if (slot.TaskId && slot.TaskId !== this.toldOffers[slotIndex]) tell('任务已更新');
      this.toldOffers[slotIndex] = slot.TaskId;
    });
  }

  async reqGetSpaceshipMemberContributeList(): Promise<MembersAck | undefined> {
    const { ack } = await askTasks('获取成员贡献列表', new C2PS_GetSpaceshipMemberContributeList(), MembersAck);
    // After a failure the last list stays in place, and no event is sent.
    if (!ack) return undefined;
    this.memberList = ack.members;
    StarGetMemberContributeLisEvent.emit();
    return ack;
  }

  getTaskDesc(task?: SpaceshipTask): string {
    if (!task) return '';
    // `{0}` stands for the amount and `{1}` for the item: with a MaxProgress of 5, "Win {0}"
    // becomes "Win 5".
    const values = { '{0}': `${task.MaxProgress || ''}`, '{1}': this.getItemName(task.ItemId, task.TaskType) };
    return this.replacePlaceholders(task.Desc, values);
  }

  getItemName(itemId: number, taskType: ESpaceshipTaskType): string {
    if (!itemId) return '';
    // For these two kinds of task the text shows the number itself, with no look-up of an item's
    // name.
    if (taskType === ESpaceshipCard || taskType === ESpaceshipCardBox) return `${itemId}`;
    return ItemDataManager.instance.getItemOnceCf(itemId)?.itemName ?? '';
  }

  replacePlaceholders(text: string, values: Readonly<Record<string, string>>): string {
    // A placeholder without a value, or with an empty one, stays in the text as it is.
    return text.replace(/\{\d+\}/g, (place) => values[place] || place);
  }

  checkIsTaskItem(task?: SpaceshipTask, reward?: Reward): boolean {
    if (!task || !reward) return false;
    const isCard = task.TaskType === ESpaceshipCard;
    // In a card task, ItemId holds a number of stars, so any card with that many stars counts. For
    // other tasks it is the id of the item. If the card's data cannot be found, the prize does not
    // count.
    return task.ItemId === (isCard ? use(CardCollection)?.getCardCfg(reward.ItemId)?.cardStar : reward.ItemId);
  }

  /** Counts prizes of the wheel or the machine towards the task, as the server does. Both need that when reopened. */
  countPrizes(prizes: readonly Reward[]): void {
    // Goes through myTask, so prizes are not counted towards a task that has run out.
    const task = this.myTask;
    if (!task) return;
    const gain = prizes.reduce((sum, each) => sum + (this.checkIsTaskItem(task, each) ? each.ItemCount : 0), 0);
    // Capped at the goal: with 8 of 10 done, matching prizes of 3 and 1 lead to 10 and not to 12.
    task.Progress = Math.min(task.MaxProgress, task.Progress + gain);
  }

  async reqSyncGachaCoin(): Promise<void> {
    const inventory = ItemDataManager.instance;
    const { ack, failure } = await inventory.counts.askPart(
      () => ask('logic', new C2LS_GachaMachineInfo(), CoinsAck),
      ({ ack }) => inventory.updateItem(ItemId.GachaCoin, ack.gachaTicketNum, true),
    );
    logUnanswered('GachaMachineInfo 同步扭蛋币', failure);
    // -1 means that the count is unknown, which keeps a failure apart from a real count of 0.
    SyncGachaCoinEvent.emit(ack?.gachaTicketNum ?? -1);
  }

  async reqGachaTurnKnob(gachaType: number): Promise<Answer<DrawAck>> {
    const toasts = { NotEnoughCoin: '扭蛋币不足', refused: '扭蛋失败', unanswered: '' };
    const terms = { pays: true, toasts };
    const coming = ask('logic', new C2LS_GachaMachine({ gachaType }), DrawAck, terms);
    const answer = await claim(coming, ({ items }) => items);
    const { ack, failure } = answer;
    logUnanswered('GachaMachine 扭蛋', failure);
    // Passes on both the count from the server and the price of this draw, which the table gives
    // for each gachaType.
    if (ack) ItemDataManager.instance.countLeft(ItemId.GachaCoin, ack.gachaTicketNum, GACHA_DRAWS[gachaType]!, true);
    // The count of coins may be wrong: a draw without an answer may have taken some.
    else if (failure.kind === 'unanswered' || failure.code === DrawAck.AckCode.NotEnoughCoin)
      void this.reqSyncGachaCoin();
    // Sent after a failure, too, with -1 and no items, so that the machine does not wait for ever.
    GachaTurnKnobEvent.emit(ack?.gachaTicketNum ?? -1, ack?.items);
    return answer;
  }

  async loadGachaSkinData(): Promise<void> {
    this.gachaSkinList = await bringJsonData(fleetTables.gachaSkins);
  }

  /** Costumes for the machine's globe: first those that the player lacks, and of these the last in the table. */
  async getGachaShowSkins(count = 2): Promise<number[]> {
    // The table is loaded at the first call and kept for later ones.
    if (this.gachaSkinList.length === 0) await this.loadGachaSkinData();
    const isOwned = (id: number) => Number(use(Costume)?.getHaveSkin(id) ?? false);
    // map has made a new array, so reversing it leaves the kept table in its order.
    const ids = this.gachaSkinList.map(({ clothesId }) => clothesId).reverse();
    // The sort is stable, so costumes of the same group stay in reversed order. From a table of 1,
    // 2, 3, 4 with 4 owned, 4, 3, 2, 1 becomes 3, 2, 1, 4, and the result is 3 and 2.
    return ids.sort((one, other) => isOwned(one) - isOwned(other)).slice(0, count);
  }

  signNewGachaCoin(): void {
    setItem(this.newGachaCoinKey, 1);
    this.checkNewGachaCoinRedDot();
  }

  clearNewGachaCoinRedDot(): void {
    removeUserDataOnce(this.newGachaCoinKey);
    this.checkNewGachaCoinRedDot();
  }

  checkNewGachaCoinRedDot(): boolean {
    // The saved mark alone decides. Setting and clearing it both end here, so the red dot cannot
    // differ from what is saved.
    const isNew = getItem(this.newGachaCoinKey) === 1;
    RedDotManager.instance.setRedDotCount(`${FLEET_DOT},gacha,newCoin`, Number(isNew));
    return isNew;
  }

  private takeStep(counters: TaskConfig | null | undefined, changed: readonly (keyof TaskConfig)[]): void {
    // Tells the console that the player has changed the tasks, so that an older answer still under
    // way does not undo the change.
    this.console.changed();
    // Copies only the counters named by the caller; whatever else differs in the answer is left
    // alone.
    if (counters) for (const name of changed) this.taskCfg[name] = counters[name];
  }

  private leaveOutOwn(): void {
    // Replaces the list with a new array instead of changing it, so a reference taken earlier
    // still shows the old tasks.
    if (this.taskInfo) this.taskInfo.tasks = this.teamTasks.filter((task) => !isOwn(task));
  }
}
