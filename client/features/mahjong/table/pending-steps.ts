import { Component } from '#engine';

interface Step {
  due: number;
  run(): void;
}

/** What the table still has to play of the last record. The next record doesn't wait, but runs these steps at once. */
export class PendingSteps extends Component {
  private steps: Step[] = [];
  private time = 0;

  /** Steps that are due together run in the order in which they were added. */
  after(seconds: number, run: () => void): void {
    const due = this.time + seconds;
    this.steps.splice(this.steps.filter((step) => step.due <= due).length, 0, { due, run });
  }

  /** Runs all steps now, and those that they add. */
  finish(): void {
    this.runUntil(Number.POSITIVE_INFINITY);
  }

  cancel(): void {
    this.steps = [];
  }

  protected override onUpdate(seconds: number): void {
    this.runUntil(this.time + seconds);
  }

  private runUntil(end: number): void {
    while (this.steps[0] && this.steps[0].due <= end) {
      const { due, run } = this.steps.shift()!;
      this.time = due;
      run();
    }
    if (Number.isFinite(end)) this.time = end;
  }
}
