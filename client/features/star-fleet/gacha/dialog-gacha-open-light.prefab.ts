/*
 * Shows a capsule animation once and closes itself when it ends, so nobody has to dismiss it. The
 * prefab builds a hidden backdrop first and the capsule's two halves after it; `onLoad` sizes the
 * picture, and `init` then drives the rest. The capsule's own frame events time the sound and the
 * fade-out, so the light follows the animation and not a separate clock.
 */
import { Audio } from '#core/sound/audio';
import { Node, prefab, stage, tween } from '#engine';
import { UiDialog } from '#ui/dialog';
import { picture } from '#ui/kit';
import { MACHINE_SKINS, TwoHalves } from './two-halves';

/** A capsule that bursts open and fills the screen with light. It closes itself. */
class DialogGachaOpenLight extends UiDialog<{ skin?: string }> {
  capsule!: TwoHalves;
  bgRoot!: Node;
  bg!: Node;

  protected override onLoad(): void {
    const { bg } = this;
    // The larger ratio covers both sides of the screen. On a stage of 750 × 1624, a picture of
    // 1500 × 1000 gives 0.5 and 1.624, hence a scale of 1.824, with 0.2 to spare.
    bg.scale = Math.max(stage.root.width / bg.width, stage.root.height / bg.height) + 0.2;
  }

  override async init({ skin = MACHINE_SKINS[0] }: { skin?: string }): Promise<void> {
    const { capsule, bgRoot } = this;
    // Stays above dialogs that open meanwhile.
    if (this.holder) this.holder.zIndex = 1000;
    tween(bgRoot).set({ opacity: 0 }).delay(0.2).to(0.3, { opacity: 255 }).start();
    capsule.down.setFrameEventCb('white', () => Audio.playAudioMusic('audio/sound/gacha/capsule-open.mp3'));
    capsule.down.setFrameEventCb('fade', () => tween(bgRoot).to(0.3, { opacity: 0 }).start());
    await capsule.play('active_02', skin);
    this.close();
  }
}

export default prefab(() => {
  const node = new Node('dialog-gacha-open-light');
  const bgRoot = node.addChild(new Node({ name: 'bg-root', opacity: 0 }));
  const bg = picture(bgRoot, 'star-fleet/gacha/dawn').node;
  return node.add(DialogGachaOpenLight, { bgRoot, bg, capsule: new TwoHalves(node, 'capsule') }).node;
}, 'fleet-gacha');
