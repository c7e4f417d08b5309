// Nothing in the game uses this.

import { Component } from '#engine';
import { Spine } from './spine';

/** Starts one movement of its node's figure by itself. */
export class SpinePlayer extends Component {
  skinName = '';
  animName = '';
  /** 0 is for ever. */
  playCount = 0;

  protected override onStart(): void {
    const spine = this.node.get(Spine) ?? this.node.add(Spine);
    if (this.skinName) spine.setNewSkin(this.skinName);
    this.scheduleOnce(() => spine.play(this.animName, this.playCount));
  }
}
