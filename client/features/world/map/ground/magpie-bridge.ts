import { Component } from '#engine';
import type { MapFigure } from '../figures';

/** The bridge of birds over a large clearing on which the lovers' title stands. */
export class MagpieBridge extends Component {
  qixiSp!: MapFigure;

  /** One that is still closing isn't opened. */
  open(): void {
    if (!this.qixiSp.node.active) this.scheduleOnce(this.gather, 1);
  }

  close(): void {
    this.unschedule(this.gather);
    if (this.qixiSp.node.active) this.qixiSp.play('5Birds1_3', 1, () => this.drop());
  }

  drop(): void {
    this.unschedule(this.gather);
    this.qixiSp.clear();
    this.qixiSp.node.active = false;
  }

  private gather(): void {
    this.qixiSp.node.active = true;
    this.qixiSp.playInto('5Birds1_1', '5Birds1_2');
  }
}
