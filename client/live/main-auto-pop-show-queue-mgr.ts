import { sleep } from '#core/calls';
import { checkIsTest } from '#core/environment/data-env';
import { TEvent } from '#core/events/t-event';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { ResConfig, ResStruct } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { ActivityDataMgr } from './activity-data-mgr';

/** The queue has shown its last dialog. */
export const AutoPopQueueFinishEvent = new TEvent();

/** A dialog, and what opens it. */
interface AutoPop {
  key: ResStruct;
  func(): void;
}

interface QueuedPop {
  dialog: AutoPop;
  /** The dialog waits until the player comes back to the hall. */
  isNeedNextBackMain: boolean;
  alreadyShow: boolean;
}

/** Whether each dialog is due. Null is not decided yet. */
class AutoPopFlags {
  isExitNotWatchRaceResult: boolean | null = null;
  hasGetCarrot2: boolean | null = null;
  isExitNotWatchRaceFinish: boolean | null = null;
  isFennixFree: boolean | null = null;
  isPopDragonBoatWelcome: boolean | null = null;
  isSettlementDragonBoat: boolean | null = null;
  isMoonSign: boolean | null = null;
  isZodiacWelcome: boolean | null = null;
  isMiboRallyWelcome: boolean | null = null;
  isRaceCarWelcome: boolean | null = null;
  isJumpToOtherGamePop: boolean | null = null;
  isStackCardFreePop: boolean | null = null;
  isAnniversaryStartPop: boolean | null = null;
  isAnniversaryProceedEventVirtualPop: boolean | null = null;
  isTakeawayLinkagePop: boolean | null = null;
  isSpringFortuneWelcome: boolean | null = null;
  isSpringFortuneProceedEventVirtualPop: boolean | null = null;
}

type Flag = keyof AutoPopFlags;

const flags = Object.keys(new AutoPopFlags()) as Flag[];

/** Flags that a reset leaves as they are. */
const lasting: readonly Flag[] = [
  'isFennixFree',
  'isZodiacWelcome',
  'isStackCardFreePop',
  'isSpringFortuneWelcome',
  'isSpringFortuneProceedEventVirtualPop',
];

/** Flags that no feature decides while the server doesn't list the activity. They are false then. */
const flagsOfActivities: [EActivityType, ...Flag[]][] = [
  [EActivityType.RaceCarActivity, 'isRaceCarWelcome'],
  [EActivityType.DragonBoatActivity, 'isPopDragonBoatWelcome', 'isSettlementDragonBoat'],
  [EActivityType.StackCardActivity, 'isStackCardFreePop'],
  [EActivityType.TakeawayActivity, 'isTakeawayLinkagePop'],
  [EActivityType.CelebrationActivity, 'isAnniversaryStartPop', 'isAnniversaryProceedEventVirtualPop'],
  [EActivityType.AllServerCardCollectActivity, 'isSpringFortuneProceedEventVirtualPop', 'isSpringFortuneWelcome'],
  [EActivityType.LoginActivity, 'isMoonSign'],
];

const order: [Flag, ResStruct][] = [
  ['isExitNotWatchRaceResult', ResConfig.raceRankPop],
  ['hasGetCarrot2', ResConfig.raceStartPop2],
  ['isExitNotWatchRaceFinish', ResConfig.raceRankEndPop],
  ['isMoonSign', ResConfig.moonSignPop],
  ['isSettlementDragonBoat', new ResStruct('pop-dialog/dialog-dragon-boat-race/prefab/dialog-dragon-boat-race')],
  ['isPopDragonBoatWelcome', new ResStruct('pop-dialog/dialog-dragon-boat-race/prefab/dialog-dragon-boat-welcome')],
  ['isRaceCarWelcome', new ResStruct('race-car/prefab/dialog-race-car-welcome')],
  ['isStackCardFreePop', new ResStruct('stack-card/pop/prefab/stack-card-free-pop')],
  ['isSpringFortuneWelcome', new ResStruct('spring-fortune/prefab/dialog-spring-fortune-welcome')],
  ['isSpringFortuneProceedEventVirtualPop', new ResStruct('spring-fortune/prefab/dialog-spring-fortune-proceed-pop')],
];

/** How often the queue looks at an undecided flag, and the pause after each look. */
const PATIENCE = { looks: 6, pause: 0.5 * SECOND };

/** Collects dialogs that want to greet the player in the hall, and can show them in a row. The hall doesn't run it. */
export class MainAutoPopShowQueueMgr extends AutoPopFlags {
  static readonly instance = new MainAutoPopShowQueueMgr();
  /** What is played now. The queue shows dialogs in the hall only. */
  static curGameType = GAMETYPE.GAMEMAIN;

  isFinish = false;
  /** A dialog of the queue has closed. */
  readonly finishPopEvent = new TEvent();
  private readonly dialogShowFuncArray: AutoPop[] = [];
  private dialogQueue: QueuedPop[] = [];
  private currentDialogQueueIndex = 0;

  private get isTestDebug(): boolean {
    return checkIsTest();
  }

  /** Does nothing. Callers who want to run the queue call `createDialogQueue` and `excuteDialogShow`. */
  start(): void {}

  /** Registers a dialog. Once the queue has finished, the dialog opens at once instead. */
  addFunc(dialog: AutoPop): void {
    if (!this.isFinish) {
      this.dialogShowFuncArray.push(dialog);
      return;
    }
    Log.Info('启动队列已完成，直接打开', dialog.key.path);
    dialog.func();
  }

  hasFunc(key: ResStruct): boolean {
    return this.registered(key) !== undefined;
  }

  setKeyBoolean(name: string, value: boolean | null): void {
    const flag = flags.find((each) => each === name);
    if (flag) this[flag] = value;
    else Log.Warn('设置自动弹窗队列 key not exist', name);
  }

  /** Waits a little for the feature to decide; after that the answer is no. */
  async getKeyBoolean(name: Flag): Promise<boolean> {
    for (let look = 0; look < PATIENCE.looks && this[name] === null; look++) await sleep(PATIENCE.pause);
    this[name] ??= false;
    return this[name];
  }

  preHandleAutoQueuePopKeyByActState(): void {
    for (const [type, ...its] of flagsOfActivities) {
      if (!ActivityDataMgr.instance.getActivityStatus(type)) for (const flag of its) this[flag] = false;
    }
  }

  async createDialogQueue(): Promise<void> {
    for (const [flag, key] of order) if (await this.getKeyBoolean(flag)) this.pushDialog(key);
  }

  /** A dialog that nobody has registered is left out. */
  pushDialog(key: ResStruct, isNeedNextBackMain = false): void {
    const dialog = this.registered(key);
    if (dialog) this.dialogQueue.push({ dialog, isNeedNextBackMain, alreadyShow: false });
  }

  /** Shows the next dialog, or finishes when there is none. */
  excuteDialogShow(backToMain = false): void {
    if (this.isFinish || MainAutoPopShowQueueMgr.curGameType !== GAMETYPE.GAMEMAIN) return;
    const next = this.dialogQueue[this.currentDialogQueueIndex];
    if (!next) {
      this.isFinish = true;
      AutoPopQueueFinishEvent.emit();
    } else if (!next.alreadyShow && (backToMain || !next.isNeedNextBackMain)) this.doDialogFunc(next);
  }

  /** Lets the queue collect again. Registered dialogs stay. */
  resetState(): void {
    this.isFinish = false;
    this.dialogQueue = [];
    this.currentDialogQueueIndex = 0;
    for (const flag of flags) if (!lasting.includes(flag)) this[flag] = null;
    this.finishPopEvent.offAll();
  }

  private doDialogFunc(entry: QueuedPop): void {
    if (this.isTestDebug) Log.Info('自动弹窗', entry.dialog.key.path);
    this.currentDialogQueueIndex++;
    entry.dialog.func();
    entry.alreadyShow = true;
  }

  private registered({ path }: ResStruct): AutoPop | undefined {
    return this.dialogShowFuncArray.find(({ key }) => key.path === path);
  }
}
