import { I18n } from '#core/text/i18n';
import { Component, type Label } from '#engine';
import type { UiButton } from '#ui/dialog';
import { fadeIn } from '#ui/motion';

const KEYS = { loading: 'man_loading_layer1', fail: 'man_loading_layer2' };
/** A page that loads within this time shows no tip, in seconds. */
const SOON = 0.6;

/** Tells players that the flocks are loading, or that loading has failed. Then a tap tries again. */
export class LoadingTip extends Component {
  label!: Label;
  retry!: UiButton;

  get hasFailed(): boolean {
    return this.node.active && this.retry.node.active;
  }

  showLoadingTip(state: keyof typeof KEYS | 'success'): void {
    this.node.active = state !== 'success';
    if (state === 'success') return;
    this.label.text = I18n.instance.trans(KEYS[state]);
    this.retry.node.active = state === 'fail';
    fadeIn(this.node, { delay: state === 'loading' ? SOON : 0 });
  }
}
