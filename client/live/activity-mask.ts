import { inTurn, shared } from '#core/calls';
import { Log } from '#core/log';
import { C2LS_SetActivityMask, type EActivityStatus, type EActivityType } from '#messages/activity';
import { postPbWithRetry } from '#net/messages';
import { mustKnow } from '#net/must-know';
import { ActivityDataMgr } from './activity-data-mgr';

const FLAGS = 16;

/** The writes for one activity go one after the other. Else a late retry could take a newer flag away again. */
const queues = new Map<EActivityType, ReturnType<typeof inTurn>>();

/** Activities whose latest mask hasn't reached the server. They are retried together, to spare a server that is ill. */
const unheard = new Set<EActivityType>();
const tellAgain = mustKnow(
  shared(async () => {
    for (const type of unheard) await write(type);
    return true;
  }),
);

/** Sixteen flags of the player in one run of an activity. The server keeps them in one number, below the run's id. */
export class ActivityMask {
  maskValue: number;

  /** Clears flags that were stored for another run. Ids from 32768 on don't fit: reduce them first. */
  constructor(
    storedValue: number,
    readonly activityType: EActivityType,
    currentActivityId: number,
  ) {
    this.maskValue = storedValue;
    if (this.getActivityId() === currentActivityId) return;
    this.maskValue = currentActivityId << FLAGS;
    this.updateMaskValue();
  }

  /** The flags alone. */
  get maskValue16(): number {
    return this.maskValue & 0xffff;
  }

  getActivityId(): number {
    return this.maskValue >> FLAGS;
  }

  getValueAt(bit: number): boolean {
    return (this.maskValue & flag(bit)) !== 0;
  }

  /** Sets a flag at once, without waiting for the server. Returns the whole new value. */
  changeMaskValueAt(on: boolean, bit: number): number {
    this.maskValue = on ? this.maskValue | flag(bit) : this.maskValue & ~flag(bit);
    this.updateMaskValue();
    return this.maskValue;
  }

  /** Tells the server, until it has heard it. */
  updateMaskValue(): void {
    const { activityType, maskValue } = this;
    ActivityDataMgr.instance.setMask(activityType, maskValue);
    write(activityType).catch(tellAgain);
    Log.Info(`更新活动掩码:${maskValue.toString(2)}`);
  }
}

function flag(bit: number): number {
  if (bit < 0 || bit >= FLAGS) throw new RangeError('范围溢出');
  return 1 << bit;
}

/** Brings the latest mask of an activity to the server. */
function write(activityType: EActivityType): Promise<void> {
  const queue = queues.get(activityType) ?? inTurn();
  queues.set(activityType, queue);
  return queue(async () => {
    unheard.delete(activityType);
    const mask = ActivityDataMgr.instance.masks.get(activityType);
    try {
      await postPbWithRetry('/mibo/v1/game/activity/set_mask', new C2LS_SetActivityMask({ activityType, mask }));
    } catch (error) {
      // The activity goes to the end of the list, so that a mask which the server refuses doesn't hold up the others.
      unheard.add(activityType);
      throw error;
    }
  });
}

/**
 * Returns a function that gives the mask of an activity's present run. It gives undefined while there is no run, or
 * while the run isn't in one of the `phases`. The mask has the run's id modulo `ids`.
 */
export function runMask(
  type: EActivityType,
  phases?: readonly EActivityStatus[],
  ids = 2 ** (FLAGS - 1),
): () => ActivityMask | undefined {
  let mask: ActivityMask | undefined;
  return () => {
    const info = ActivityDataMgr.instance.getActivityStatus(type);
    if (!info || phases?.includes(info.status) === false) return undefined;
    const id = info.activityId % ids;
    if (mask?.getActivityId() !== id) mask = new ActivityMask(info.mask, type, id);
    return mask;
  };
}
