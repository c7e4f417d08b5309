import { Playing } from '#engine';

/** An animation that may have to wait for its figure. */
export class Performance extends Playing {
  private play: Playing | null = null;
  private fate: 'stop' | 'finish' | null = null;

  /** The figure is here, and plays. */
  begin(play: Playing): void {
    this.play = play;
    play.whenOver(() => this.end());
    if (this.fate) play[this.fate]();
  }

  stop(): void {
    this.hand('stop');
  }

  finish(): void {
    this.hand('finish');
  }

  /** Nobody waits any longer. Should the figure come after all, it plays. */
  giveUp(): void {
    this.end();
  }

  private hand(fate: 'stop' | 'finish'): void {
    if (this.play) this.play[fate]();
    else {
      this.fate = fate;
      this.end();
    }
  }
}
