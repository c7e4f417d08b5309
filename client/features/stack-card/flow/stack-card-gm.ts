/*
 * Forces the running level to its end from two translucent buttons at the top right of the screen.
 * `gmPanel` builds the panel unconditionally, and on load it destroys itself unless the test check
 * passes. A press goes through the manager, which ignores it while `isPlaying` is false.
 */
import { checkIsTest } from '#core/environment/data-env';
import { Align, Component, Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { tag } from '#ui/kit';
import type { StackCardMgr } from './stack-card-mgr';

/** Lets testers win or lose a level at once. Players never have it. */
export class StackCardGm extends Component {
  mgr!: StackCardMgr;
  winBtn!: UiButton;
  failBtn!: UiButton;

  protected override onLoad(): void {
    this.winBtn.onClick(() => this.mgr.GMWin());
    this.failBtn.onClick(() => this.mgr.GMFail());
    if (!checkIsTest()) this.node.destroy();
  }
}

export function gmPanel(parent: Node, mgr: StackCardMgr): void {
  const node = parent.addChild(new Node({ name: 'gm', width: 160, height: 40, opacity: 150 }));
  node.add(Align, { to: 'screen', right: 6, top: 4 });
  const winBtn = tag(node, '胜', 'white', { name: 'gm-win', x: -44 }).node.add(UiButton);
  const failBtn = tag(node, '负', 'white', { name: 'gm-fail', x: 44 }).node.add(UiButton);
  node.add(StackCardGm, { mgr, winBtn, failBtn });
}
