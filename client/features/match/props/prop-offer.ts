import type { PropType } from '#rules/operation';

/** What `ResConfig.getPropPop` is opened with. */
export interface GetPropData {
  popType: PropType.remove | PropType.cancel | PropType.random | PropType.relive;
  /** The player wants it. Whoever gives it closes the dialog. */
  freeCallBack: () => void;
  /** The player doesn't. */
  exitCallBack?: () => void;
}
