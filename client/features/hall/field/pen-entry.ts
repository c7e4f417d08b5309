import { AssetHandler } from '#core/assets/asset-handler';
import { Log } from '#core/log';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, type Node, Prefab } from '#engine';

/** Whether the first page has a pen. Waits until the server has told. */
export async function hasPen(): Promise<boolean> {
  const switches = GameModelDataManager.instance;
  await switches.whenKnown();
  return Boolean(switches.getActivityServerInfo('home_page_my_mibo'));
}

/** The room between the first banner and its flocks, where the player's own mibos live. */
export class PenEntry extends Component {
  /** The plants around the pen. */
  garden!: Node;
  /** True until the server says otherwise, so the page keeps room for the pen. */
  isOpen = true;

  /** Calls `known` when the server has told whether the pen is open. */
  async initAnniversaryEntry(known: () => void): Promise<void> {
    this.isOpen = await this.wait(hasPen());
    this.garden.active = this.isOpen;
    if (this.isOpen) this.createAnniversaryNode();
    known();
  }

  private createAnniversaryNode(): void {
    const handler = new AssetHandler('prefab/main-mibo-house', Prefab, this);
    handler.loadOnComplete((pen) => {
      try {
        this.node.addChild(pen.instantiate());
      } catch (error) {
        Log.Error('创建新春集福入口失败', error);
        handler.release();
      }
    });
  }
}
