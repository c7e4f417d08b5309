/*
 * Shows a chest that shakes and then opens, over a veil and a glow. Whoever opens the dialog
 * passes a `callback`, which runs once the first animation is over.
 */
import { Audio } from '#core/sound/audio';
import { Node, prefab } from '#engine';
import { UiDialog } from '#ui/dialog';
import { picture, veil } from '#ui/kit';
import type { Spine } from '#ui/mascot/spine';
import { CHEST, figure } from '../figures';

/** The chest of a stage bursts open. */
class DialogSpringFortuneBoxRewardPop extends UiDialog<{ callback(): void }> {
  boxSpine!: Spine;

  override async init({ callback }: { callback(): void }): Promise<void> {
    await this.boxSpine.play('Chest2');
    Audio.playAudioMusic('audio/sound/Open2.mp3');
    // This one isn't awaited, so the callback runs and the dialog starts to close while the chest
    // is opening.
    this.boxSpine.play('Open');
    callback();
    this.close();
  }
}

export default prefab(() => {
  const node = new Node('dialog-spring-fortune-box-reward-pop');
  veil(node);
  picture(node, 'spring-fortune/image/glow', { y: 40, width: 720, height: 720 });
  const boxSpine = figure(node, CHEST, { y: -120, scale: 1.5 });
  return node.add(DialogSpringFortuneBoxRewardPop, { boxSpine }).node;
}, 'spring-fortune');
