import { AssetHandler } from '#core/assets/asset-handler';
import { EMITKEY } from '#core/events/emit-key';
import { Audio } from '#core/sound/audio';
import { Component, events, Node, Skeleton, SkeletonData, TouchBlocker } from '#engine';

/** Covers the screen with a mascot for as long as it takes to put something else there. */
class TransitionsLayer extends Component {
  mibo!: Skeleton;
  private whenCovered: () => void = () => {};

  protected override onLoad(): void {
    this.mibo.node.active = false;
    this.mibo.events.on('event', () => this.whenCovered(), this);
    this.mibo.events.on('complete', () => this.show(false), this);
    new AssetHandler('mibo/Interlude', SkeletonData, this).loadOnComplete((data) => {
      this.mibo.data = data;
    });
    events.on(EMITKEY.SHOWTRANSITLAYER, this.play, this);
  }

  private readonly play = (whenCovered: () => void): void => {
    // Until the mascot has loaded, the change comes without it.
    if (!this.mibo.data) {
      whenCovered();
      return;
    }
    this.whenCovered = whenCovered;
    this.show(true);
    this.mibo.play('Interlude');
    Audio.playAudioMusic('audio/sound/transitFont.mp3');
  };

  private show(active: boolean): void {
    this.mibo.node.active = active;
  }
}

/** Lies over all that changes. */
export function transitionsLayer(parent: Node): Node {
  const node = parent.addChild(new Node('transitions-layer'));
  const stand = node.addChild(new Node({ name: 'mibo', width: 4000, height: 4000 }));
  stand.add(TouchBlocker);
  node.add(TransitionsLayer, { mibo: stand.add(Skeleton) });
  return node;
}
