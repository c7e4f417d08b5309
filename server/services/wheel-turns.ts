import type { Gift } from './gifts';

type Listener = (uid: string, prize: Required<Gift>) => void;

/** The notice "a player has turned the lucky wheel". */
export class WheelTurns {
  private readonly listeners: Listener[] = [];

  /** The listener runs in the transaction of the turn. */
  on(listener: Listener): void {
    this.listeners.push(listener);
  }

  tell(uid: string, prize: Required<Gift>): void {
    for (const hear of this.listeners) hear(uid, prize);
  }
}
