import type { GameManager } from '#core/game/game-manager';
import { PropType } from '#rules/operation';
import type { GameBoard } from '../board/game-board';

/** The props that players use themselves. */
export type PropKind = PropType.remove | PropType.cancel | PropType.random;

interface Prop {
  /** The fields that count how many the player has, and how many were used in this game. Each is one at the most. */
  owned: 'prop_remove' | 'prop_cancel' | 'prop_random';
  used: keyof GameManager['miboMark'];
  /** Uses the prop. False when there is nothing for it to do. */
  apply(board: GameBoard): boolean | Promise<boolean>;
  /** A file of "audio/sound/". */
  sound: string;
  /** The keys of two messages: the player got the prop, and there is nothing for it to do. */
  claimed: string;
  useless: string | null;
  /** Its name in reports. */
  report: string;
}

export const props: Record<PropKind, Prop> = {
  [PropType.remove]: {
    owned: 'prop_remove',
    used: 'propRemoveCount',
    apply: (board) => board.moveOutBlock(),
    sound: 'moveOut',
    claimed: 'props_remove_claim',
    useless: 'no_zandor',
    report: 'remove',
  },
  [PropType.cancel]: {
    owned: 'prop_cancel',
    used: 'propCancelCount',
    apply: (board) => board.cancelOneStep(),
    sound: 'moveOut',
    claimed: 'props_cancel_claim',
    useless: 'no_cancel_block',
    report: 'revocation',
  },
  [PropType.random]: {
    owned: 'prop_random',
    used: 'propRandomCount',
    apply: (board) => board.updateBlockArea(),
    sound: 'random',
    claimed: 'props_random_claim',
    useless: null,
    report: 'random',
  },
};

export const propKinds = Object.keys(props).map(Number) as PropKind[];
