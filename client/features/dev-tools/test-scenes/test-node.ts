import { use } from '#core/feature';
import { Component } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { Costume } from '../../costume/costume.api';

/** Shows in the console what happens to a mibo whose skeleton is destroyed as soon as the mibo is dressed. */
export class TestNode extends Component {
  async doSome(): Promise<void> {
    console.log('测试节点 doSome', this.node.name);
    const setter = miboFigure(this.node, { name: 'testSpineNode' });
    await this.wait(0);
    console.log('testSpineNode.activeInHierarchy1', setter.node.isLive);
    setter.setSkin(use(Costume)!.getCurrentSkinName(), () => setter.spine.data?.destroy());
    console.log('testSpineNode.activeInHierarchy2', setter.isValid);
  }

  protected override onDisable(): void {
    console.log('测试节点 onDisable', this.node.name);
  }
}
