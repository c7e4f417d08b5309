import type { Node } from '#engine';
import type { RecyclerClass } from './recycler';

/** A list that goes to its top when a node, such as its title, is tapped twice. */
export function withDoubleTap<List extends RecyclerClass>(list: List) {
  abstract class WithDoubleTap extends list {
    isDoubleClickToTop = false;
    doubleClickNode: Node | null = null;
    /** Seconds in which the second tap must come. */
    doubleClickSpeed = 0.05;
    private taps = 0;
    private secondsLeft = 0;

    protected override onLoad(): void {
      super.onLoad();
      if (this.isDoubleClickToTop) this.doubleClickNode?.on('touchend', () => this.countTap(), this);
    }

    protected override onUpdate(seconds: number): void {
      if (this.taps >= 2) this.scrollToFixedPosition();
      this.secondsLeft -= seconds;
      if (this.taps >= 2 || this.secondsLeft <= 0) this.taps = 0;
    }

    private countTap(): void {
      if (this.taps++ === 0) this.secondsLeft = this.doubleClickSpeed;
    }
  }
  return WithDoubleTap;
}
