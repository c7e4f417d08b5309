import type { ResStruct } from '#core/res-config';
import type { Node } from '#engine';
import { OpenDialogDataMgr } from './open-dialog-data-mgr';
import { PopManagerNew } from './pop-manager-new';
import { PopMask, type PopOption } from './pop-mask';

export interface Turn {
  /** The queue to wait in; without a name the main one. */
  queue?: string | undefined;
  /** The dialog comes before all that wait in that queue. */
  jumpQueue?: boolean | undefined;
}

interface InTurn extends Turn {
  /** The dialog opens when those before it have closed. Without this it opens now. */
  inTurn: true;
  /** The dialog comes next, and completes the open one. Callers who wait for that one wait for both. */
  isSequel?: boolean;
  /** Called when the turn has come. */
  onTurn?: () => unknown;
}

type Outcomes = Pick<PopOption, 'retryLoadPopName' | 'onLost' | 'onSeen'>;
type Now = Outcomes & { [Key in keyof InTurn]?: never };
export type OpenOptions = Now | (Outcomes & InTurn);

/** A dialog that needs data can't be opened without. */
type Wish<Data extends object, Options = OpenOptions> =
  Record<never, never> extends Data ? [data?: Data, options?: Options] : [data: Data, options?: Options];

export interface Opened {
  /** Resolves however the dialog ends, also when it never loads. */
  readonly closed: Promise<void>;
}

/**
 * Opens a dialog, or shows the open one of the same path with other data. Only questions don't replace each other.
 * Callers can take a dialog back by destroying its `node`.
 */
export function openDialog<Data extends object>(
  res: ResStruct<Data>,
  ...wish: Wish<NoInfer<Data>, Now>
): Opened & { readonly node: Node };
export function openDialog<Data extends object>(res: ResStruct<Data>, ...wish: Wish<NoInfer<Data>>): Opened;
export function openDialog<Data extends object>(
  res: ResStruct<Data>,
  ...[showPopData, options = {}]: Wish<NoInfer<Data>>
): Opened {
  const { inTurn, queue, isSequel, jumpQueue = isSequel, onTurn, ...outcomes } = options;
  const option = { ...outcomes, showPopData, independentQueue: queue, inTurn };
  const open = () => PopManagerNew.instance.open(res, option);
  if (!inTurn) return open().get(PopMask)!;
  const func = () => {
    onTurn?.();
    open();
  };
  const queues = OpenDialogDataMgr.instance;
  const join = jumpQueue ? 'jumpQueueOpenDialog' : 'sequentialOpenDialog';
  return { closed: queues.whenClosed(() => queues[join]({ key: res.path, independentQueue: queue, isSequel, func })) };
}
