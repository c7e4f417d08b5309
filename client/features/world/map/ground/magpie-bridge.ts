import { Component } from '#engine';
import type { MapFigure } from '../figures';

/** The bridge of birds over a large clearing whose ring is that of the lovers' title. */
export class MagpieBridge extends Component {
  qixiSp!: MapFigure;

  /** Does nothing while the bridge is still closing. */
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
