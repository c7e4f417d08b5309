import { TestMode } from '#core/test-mode';
import { assets, Component, Node } from '#engine';
import { ItemId } from '#schema/items';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { backdrop, pill } from '#ui/kit';
import { fontTipsLayer } from '#ui/layers/font-tips-layer';
import { MASCOT, singles } from '#ui/mascot/wardrobe';

const PLANET_COINS = 4000;

/** The root of a scene in which a developer tries something by itself. It brings what views expect of the game. */
export class TestSceneBase extends Component {
  static get isTest(): boolean {
    return TestMode.isTest;
  }

  protected override onStart(): void {
    TestMode.isTest = true;
    void this.init();
  }

  protected async init(): Promise<void> {
    PopManagerNew.instance.setParent(this.node.find('popManager')!);
    this.initItemDataMgr();
    registerHeadImgLoader();
    await this.wait(assets.load(MASCOT, singles.mascot));
    this.doInitFinish();
  }

  /** Gives the player coins that the server knows nothing of. */
  protected initItemDataMgr(): void {
    ItemDataManager.instance.updateItem(ItemId.PlanetCoin, PLANET_COINS);
  }

  /** Hook: all is ready for the test. */
  protected doInitFinish(): void {}
}

/** The nodes of a test scene. `node` takes its component, and `content` what is tried, beneath dialogs and toasts. */
export function testScene(name: string): { node: Node; content: Node } {
  const node = new Node(name);
  backdrop(node, 'mint', -420);
  pill(node, name, { y: -590, width: 460 });
  const content = node.addChild(new Node('content'));
  node.addChild(new Node('popManager'));
  fontTipsLayer(node);
  return { node, content };
}
