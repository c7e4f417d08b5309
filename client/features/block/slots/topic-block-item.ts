/*
 * Shows the block that a slot holds and opens the dialog for choosing another. That dialog gets a
 * callback which looks the slot up anew, so a change reaches this item without a detour through
 * the panel.
 */
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { Component, type Node, type Sprite, stopTweens, tween } from '#engine';
import { ESlotType } from '#messages/costume';
import { openDialog, type UiButton } from '#ui/dialog';
import { showFace } from '../face';
import { slotKinds } from './slot-kinds';

/** One slot with its block. A tap lets the player choose another. */
export class TopicBlockItem extends Component {
  button!: UiButton;
  box!: Node;
  icon!: Sprite;

  private slotType = ESlotType.Normal;
  private path: string | undefined;

  init({ slot, slotType }: { slot: number; slotType: ESlotType }): void {
    this.slotType = slotType;
    const setIcon = (): void => {
      // The dialog can call back after this item is gone.
      if (this.isValid) this.setIcon(slot);
    };
    this.button.onClick(() => openDialog(ResConfig.blockTopicSlotPop, { slot, slotType, setIcon }));
    setIcon();
  }

  setIcon(slot: number): void {
    const path = slotKinds[this.slotType].pathOf(slot);
    showFace(this.icon, path);
    // The first call finds no earlier path, so filling the panel makes no sound.
    if (this.path && path && path !== this.path) this.wobble();
    this.path = path;
  }

  private wobble(): void {
    Audio.playAudioMusic('audio/sound/block-switch.mp3');
    // A change within the 0.28 seconds of the last wobble would otherwise leave two tweens pulling
    // at the same angle.
    stopTweens(this.box);
    tween(this.box)
      .to(0.02, { angle: 15 })
      .to(0.02, { angle: -10 })
      .to(0.04, { angle: 5 })
      .to(0.1, { angle: -3 })
      .to(0.1, { angle: 0 })
      .start();
  }
}
