import { use } from '#core/feature';
import { Audio } from '#core/sound/audio';
import { Component, type Label, Node, TouchBlocker, tween } from '#engine';
import type { UiButton } from '#ui/dialog';
import { button, pill, ribbon, veil } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { popIn } from '#ui/motion';
import { light } from '#ui/reward/gift-views';
import type { Light } from '#ui/reward/light';
import { Costume } from '../../costume/costume.api';

/** The prize is shown larger here than on its page. */
const STAGE_SCALE = 1.7;

/** Covers a panel when the player has all cards. The mibo that is the prize jumps out of the album into the light. */
export class FullSetShow extends Component {
  bg!: Node;
  light!: Light;
  /** Where the mibo lands. */
  stage!: Node;
  tag!: { node: Node; label: Label };
  tip!: { node: Node; label: Label };
  getBtn!: UiButton;

  /** Takes all touches, and shows nothing yet. */
  cover(): void {
    this.node.active = true;
    for (const part of [this.bg, this.light.node, this.tag.node, this.tip.node, this.getBtn.node]) part.active = false;
  }

  /** Ends when the player has taken the prize, and the mibo is back on its page. */
  async play(mibo: ScatteredSpineSetter, costume: number, slogan = this.tip.label.text): Promise<void> {
    const { node } = mibo;
    const { parent, x, y, scale, siblingIndex } = node;
    const movement = mibo.playingName;
    this.bg.set({ active: true, opacity: 0 });
    tween(this.bg).to(0.5, { opacity: 191 }).start();
    await this.wait(0.2);

    node.moveTo(this.stage, { keepPlace: true });
    mibo.play('Jump2', 0);
    await tween(node)
      .to(0.2, { scale: 1.5 * scale, y: node.y + 20 })
      .to(0.2, { scale, x: 0, y: 0 })
      .start();

    Audio.playAudioMusic('audio/sound/Unlock_Tufflo.mp3');
    this.light.node.active = true;
    this.light.shine();
    this.tag.label.text = use(Costume)?.getSkinNameAndMiboName(costume)?.miboName ?? '获得咪波皮肤';
    this.tip.label.text = slogan;
    for (const part of [this.tag.node, this.getBtn.node]) popIn(part);
    if (slogan) popIn(this.tip.node);
    await this.wait(new Promise<void>((taken) => this.getBtn.onClick(taken)));

    node.moveTo(parent!);
    node.set({ x, y, scale, siblingIndex });
    mibo.play(movement, 0);
    this.node.active = false;
  }
}

/** It needs the atlas of gifts. */
export function fullSetShow(parent: Node): FullSetShow {
  const node = parent.addChild(new Node({ name: 'full-set', width: 4000, height: 4000, active: false }));
  node.add(TouchBlocker);
  const bg = veil(node);
  // Two veils, because the album beneath is as bright as the show.
  veil(bg);
  return node.add(FullSetShow, {
    bg,
    light: light(node, { y: 110 }),
    stage: node.addChild(new Node({ name: 'stage', y: -90, scale: STAGE_SCALE })),
    tag: ribbon(node, '', { name: 'tag', paint: 'sun', y: 460, width: 460 }),
    tip: pill(node, '蹦蹦跳跳，活力满格！', { y: -200, width: 440 }),
    getBtn: button(node, '领取奖励', { name: 'get-btn', size: 'large', y: -380 }).button,
  });
}
