import { LatestAsset } from '#core/assets/latest-asset';
import { Log } from '#core/log';
import { type Node, Prefab } from '#engine';
import { type Flight, FlightDialog } from './flight-dialog';
import { flyInto } from './fly-into';
import { FlyItemBase } from './fly-item-base';

export interface FlyItemData extends Flight {
  /** The prefab of a flying thing, whose root has a `FlyItemBase`. */
  pfName: 'fly-block' | 'fly-card';
  /** The blocks or cards by their numbers. */
  dataList: readonly number[];
  /** Where they come from: the middle of the screen when left out. */
  startNode?: Node;
  tarNode: Node | null | undefined;
}

declare module '#core/res-config' {
  interface Dialogs {
    flyItemPop: FlyItemData;
  }
}

/** Lets new blocks or cards fly to the button behind which players find them. A tap ends the flight. */
export class FlyItemPop extends FlightDialog<FlyItemData> {
  private readonly item = new LatestAsset<Prefab>(this);

  protected override onLoad(): void {
    this.popNode.on('touchend', () => this.close(), this);
  }

  override async animAfter({ pfName, dataList, startNode, tarNode }: FlyItemData): Promise<void> {
    try {
      const item = await this.item.load(`pop-dialog/dialog-fly-item/prefab/${pfName}`, Prefab);
      if (!item) return;
      if (!tarNode?.isValid) return this.close();
      const things = dataList.map((data) => {
        const thing = item.instantiate();
        thing.get(FlyItemBase)!.setData(data);
        return thing;
      });
      flyInto(this.popNode, things, tarNode, startNode);
      this.scheduleOnce(() => this.close(), 1.7 + 0.03 * (things.length - 1));
    } catch (error) {
      Log.Error('飞行道具加载失败', pfName, error);
      this.close();
    }
  }
}
