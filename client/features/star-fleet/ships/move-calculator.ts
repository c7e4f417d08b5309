export interface Stage {
  totalTime: number;
  distance: number;
}

export const easeInOutCubic = (t: number): number => (t < 0.5 ? 4 * t ** 3 : 1 - (2 - 2 * t) ** 3 / 2);

/** How far a fleet has come. In each stage it picks up speed and slows down again. */
export class StarFleetRaceMoveCalculator {
  private currentStageIndex = 0;
  private currentStageElapsedTime = 0;
  /** The distance of the stages that are done. */
  private currentPosition = 0;
  private curStageDistance = 0;

  constructor(private readonly stages: readonly Stage[]) {}

  /** Gives the distance in the present stage. Time beyond a stage's end is dropped. */
  update(seconds: number): number {
    const stage = this.stages[this.currentStageIndex];
    if (!stage) return 0;
    this.currentStageElapsedTime += seconds;
    const share = this.currentStageElapsedTime / stage.totalTime;
    if (share < 1) this.curStageDistance = easeInOutCubic(share) * stage.distance;
    else this.endStage();
    return this.curStageDistance;
  }

  immediateFinish(): void {
    while (!this.getIsArrived()) this.endStage();
  }

  getPosition(): number {
    return this.currentPosition + this.curStageDistance;
  }

  getStageIndex(): number {
    return this.currentStageIndex;
  }

  getIsArrived(): boolean {
    return this.currentStageIndex >= this.stages.length;
  }

  private endStage(): void {
    this.currentPosition += this.stages[this.currentStageIndex++]!.distance;
    this.currentStageElapsedTime = this.curStageDistance = 0;
  }
}
