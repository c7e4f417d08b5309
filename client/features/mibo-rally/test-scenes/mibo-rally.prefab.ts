/*
 * Builds a scene that plays the rally against a local server instead of a connection.
 */
import { assets, type Node, Prefab, prefab } from '#engine';
import { GameTypeBase } from '#live/game-type-base';
import { TestSceneBase, testScene } from '#live/test-scenes/test-scene-base';
import { MiboRallyLocalServer } from '../local/mibo-rally-local-server';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';
import { rallyView } from '../rally-res';

/** The rally without its server: an enemy and a friend do what the developer's panel tells them. */
class MiboRallyTest extends TestSceneBase {
  content!: Node;

  protected override async doInitFinish(): Promise<void> {
    const rally = MiboRallyNewManager.instance;
    const view = await this.wait(assets.load(rallyView.mainRes.path, Prefab));
    rally.standIn = MiboRallyLocalServer.instance;
    this.whenGone(() => {
      rally.clear();
      rally.standIn = null;
    });
    this.content.addChild(view.instantiate()).get(GameTypeBase)!.init(undefined);
  }
}

export default prefab(() => {
  const { node, content } = testScene('mibo-rally');
  return node.add(MiboRallyTest, { content }).node;
});
