/*
 * Works out in closed form where a car is at a given time, from the length of its way alone. The
 * constructor draws a cruising speed and fixes the length and duration of the three phases;
 * stateAt() then picks the phase, and coveredAt() and throttleAt() build on it. Nothing changes
 * after construction, so any time may be asked for in any order.
 */
import { RaceCarConfig } from './race-car-config';

const { scaleOfScoreToDistance, speedScoreThreshold, speed, speedUpDuration, speedDownDuration } = RaceCarConfig.run;
const QUARTER = Math.PI / 2;

export type DriveState = 'idle' | 'up' | 'uniform' | 'down' | 'finish';

/** How a car covers a way: it speeds up, cruises and brakes. Lengths are in units, times in seconds. */
export class Drive {
  readonly upDuration: number;
  readonly uniformDuration: number;
  readonly downDuration: number;
  readonly uniformSpeed: number;
  private readonly upLength: number;
  private readonly downLength: number;

  constructor(
    private readonly length: number,
    private readonly isSoft = RaceCarConfig.run.isUseCosOutOfPI,
  ) {
    const [base, top] = speed;
    const raw = ((length / scaleOfScoreToDistance) * top) / speedScoreThreshold + base;
    // Both the cap and the factor are random, so two drives of equal length differ in speed.
    const cruise = Math.floor(Math.min(raw, top + 200 * Math.random() - 100)) * (0.9 + 0.2 * Math.random());
    // The mean speed of a ramp is chosen so that its steep end has exactly the cruising speed. A
    // sine ramp averages 2/π of it, a soft one half, and the speed does not jump between phases.
    const meanUp = cruise / QUARTER;
    const meanDown = isSoft ? cruise / 2 : meanUp;
    const [up, down] = [meanUp * speedUpDuration, meanDown * speedDownDuration];
    const half = Math.max(0, length / 2 - 1);
    // A way too short for both ramps is halved, less a unit each: 300 gives 149, 2 and 149.
    [this.upLength, this.downLength] = length < up + down ? [half, half] : [up, down];
    this.uniformSpeed = cruise;
    this.upDuration = this.upLength / meanUp;
    this.uniformDuration = (length - this.upLength - this.downLength) / cruise;
    this.downDuration = this.downLength / meanDown;
  }

  get sumDuration(): number {
    return this.upDuration + this.uniformDuration + this.downDuration;
  }

  stateAt(time: number): DriveState {
    if (time < this.upDuration) return 'up';
    if (time < this.upDuration + this.uniformDuration) return 'uniform';
    return time < this.sumDuration ? 'down' : 'finish';
  }

  coveredAt(time: number): number {
    const state = this.stateAt(time);
    if (state === 'up') return this.upLength * this.throttleAt(time);
    if (state === 'uniform') return this.upLength + this.uniformSpeed * (time - this.upDuration);
    return this.length - this.downLength * this.throttleAt(time);
  }

  /** From 0 at rest to 1 at full speed: how much of the speed-up is done, or how much of the braking is left. */
  throttleAt(time: number): number {
    const state = this.stateAt(time);
    if (state === 'up') return 1 - Math.cos((QUARTER * time) / this.upDuration);
    // A phase of no length is never entered, so neither division here meets a zero.
    if (state !== 'down') return Number(state === 'uniform');
    const part = (time - this.upDuration - this.uniformDuration) / this.downDuration;
    return 1 - (this.isSoft ? Math.sin(part * Math.PI) / Math.PI + part : Math.sin(part * QUARTER));
  }
}
