import { AssetHandler } from '#core/assets/asset-handler';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { Node, Prefab, prefab } from '#engine';
import { UiDialog } from '#ui/dialog';
import { lateSpinner } from '#ui/loading/spinner';
import type { RaceData } from '../dialogs';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import { DragonBoatRace } from './dragon-boat-race';

/** Seconds after which the dialog closes if the race hasn't loaded: until then the player can't leave. */
const PATIENCE = 10;

/** Loads the race in the present theme, and starts it. */
class DialogDragonBoatRace extends UiDialog<RaceData> {
  containerNode!: Node;
  private theme: AssetHandler<Prefab> | undefined;

  override async init(data: RaceData): Promise<void> {
    if (this.theme) return;
    this.theme = new AssetHandler(`${DragonBoatDataMgr.instance.resPath}/prefab/dragon-boat-race`, Prefab, this);
    const loads = this.theme.loadAsync().catch((error) => Log.Error('活动资源加载失败！', error));
    const theme = await this.wait(loads, PATIENCE);
    if (theme) return this.containerNode.addChild(theme.instantiate()).get(DragonBoatRace)!.init(data);
    tell('活动资源加载失败！');
    this.close();
  }
}

export default prefab(() => {
  const node = new Node('dialog-dragon-boat-race');
  const containerNode = new Node('container');
  // The race covers the spinner.
  lateSpinner(node);
  return node.add(DialogDragonBoatRace, { containerNode: node.addChild(containerNode) }).node;
});
