import { inTurn, shared } from '#core/calls';
import { Log } from '#core/log';
import { C2LS_SetActivityMask, type EActivityStatus, type EActivityType } from '#messages/activity';
import { postPbWithRetry } from '#net/messages';
import { mustKnow } from '#net/must-know';
import { ActivityDataMgr } from './activity-data-mgr';

const FLAGS = 16;

/** A write waits for the one before it of its activity, whose repetition would else take its flag away again. */
const queues = new Map<EActivityType, ReturnType<typeof inTurn>>();

/** Activities whose mask the server hasn't heard. They ask an ill one together, or it would hear each of them that often. */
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

  /** What was stored for another run is forgotten. Ids from 32768 on don't fit: reduce them first. */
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

  /** Counts at once, whatever the server says. Gives the whole new value. */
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
      // Behind the others, so that one which is refused holds none up.
      unheard.add(activityType);
      throw error;
    }
  });
}

/**
 * Gives what gives the mask of an activity's present run: nothing while there is none, or it is in another phase. Runs are
 * told apart by their ids up to a number, from which these begin anew.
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
