import { Playing } from '#engine';

/** An animation that may have to wait for its figure. */
export class Performance extends Playing {
  private play: Playing | null = null;
  private fate: 'stop' | 'finish' | null = null;

  /** The figure has loaded, and plays. */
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

  /** Lets callers go on. If the figure loads after all, it still plays. */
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
