/*
 * Once a second while enabled, asks the master which acts belong to the scene and brings the
 * screen in line: a visible act without an entrance gets one loaded into the slot of its container
 * type, and an invisible act loses its own. Loads under way and finished entrances are both kept
 * by act type, so ticks during a load don't start it again. Flying items that have no target yet
 * go back into the list they came from.
 */
import { AssetHandler } from '#core/assets/asset-handler';
import { Log } from '#core/log';
import { Component, Node, Prefab } from '#engine';
import { flyInto } from '#ui/fly/fly-into';
import { FlyItemActResource } from '#ui/fly/fly-item-base';
import {
  type ActEntranceConfig,
  type EActEntranceContainerType,
  EActSceneType,
  type EActType,
} from '../act/act-config';
import { type ActFlyItemParam, ActMaster } from '../act/act-master';
import type { BaseAct } from '../act/base-act';
import { ActEntranceComp } from './act-entrance-comp';

export interface EntranceContainerConf {
  cType: EActEntranceContainerType;
  cNode: Node;
}

const master = ActMaster.instance;

/** Runs the acts of a scene while it is shown: ticks them, keeps their entrances in its slots, lets them pop up. */
export class ActEntranceLoader extends Component {
  actSceneType = EActSceneType.MainScene;
  entranceContainer: readonly EntranceContainerConf[] = [];
  /** Holds what flies into entrances. */
  flyContainer: Node | null = null;

  private readonly loading = new Set<EActType>();
  private readonly entrances = new Map<EActType, ActEntranceComp>();
  private isReady = false;

  protected override onEnable(): void {
    this.schedule(this.tickEntrance, 1);
    if (this.isReady) this.enterScene();
    else void this.begin();
  }

  protected override onDisable(): void {
    this.unschedule(this.tickEntrance);
    // Until `init` has finished no scene was entered, so there is none to leave. Entrances stay in
    // place for the next time.
    if (this.isReady) master.onExitScene(this.actSceneType);
  }

  private async begin(): Promise<void> {
    await master.init();
    // Disabling and enabling again during `init` starts a second `begin`. The first to finish
    // enters the scene, and the other stops here.
    if (!this.isValid || this.isReady) return;
    this.isReady = true;
    this.enterScene();
  }

  private enterScene(): void {
    master.onEnterScene(this.actSceneType);
    this.tickEntrance();
  }

  private readonly tickEntrance = (): void => {
    if (!this.isReady) return;
    const scene = this.actSceneType;
    master.updateBySecond(scene);
    for (const act of master.getSceneActList(scene)) this.refresh(act);
    master.focusEntrance(scene);
    const flights = master.getFlyItemParams(scene);
    // Empties the array and puts back, in order, the flights that couldn't start. If only the
    // second of three has its entrance, the first and third remain for the next tick.
    flights.push(...flights.splice(0).filter((flight) => !this.fly(flight)));
  };

  private refresh(act: BaseAct): void {
    const shown = this.entrances.get(act.actType);
    if (!act.getActEntranceVisible()) {
      shown?.node.destroy();
      this.entrances.delete(act.actType);
    } else if (shown) shown.updateEntranceDisplay();
    else {
      const config = act.getActEntranceContainerConfig(this.actSceneType);
      if (config) void this.load(act, config);
    }
  }

  /** After a failure the next tick tries again. */
  private async load(act: BaseAct, { ECType, PrefabPath, ZOrder }: ActEntranceConfig): Promise<void> {
    const slot = this.entranceContainer.find(({ cType }) => cType === ECType)?.cNode;
    if (!slot) return Log.Error("load prefab error, can't find parent node for ", ECType);
    if (this.loading.has(act.actType)) return;
    this.loading.add(act.actType);
    const handler = new AssetHandler(PrefabPath, Prefab, this);
    let root: Node | undefined;
    try {
      const prefab = await handler.loadAsync();
      // The loader may be gone or the act invisible after the wait. No entrance has taken over the
      // handler yet, so it is released here.
      if (!this.isValid || !act.getActEntranceVisible()) {
        const why = this.isValid ? 'actImp is null or actImp is not visible' : 'prefab is null or node is destroyed';
        Log.Info(`load prefab error, ${why}`);
        return handler.release();
      }
      root = prefab.instantiate();
      // Without a `ZOrder`, or with 0, the place follows from the count: beside three children the
      // root gets 4, as it isn't among them yet.
      root.zIndex = ZOrder || slot.children.length + 1;
      const entrance = slot.addChild(root).get(ActEntranceComp)!;
      entrance.init(this.actSceneType, act, handler);
      this.entrances.set(act.actType, entrance);
    } catch (error) {
      Log.Error(`load ${PrefabPath} error: `, error);
      root?.destroy();
      handler.release();
    } finally {
      // Runs after the early return and after a failure, too. Otherwise the act would count as
      // loading forever and never get an entrance.
      this.loading.delete(act.actType);
    }
  }

  /** Returns false while the entrance isn't there. */
  private fly({ actType, itemIconUrls, fromNode }: ActFlyItemParam): boolean {
    const target = this.entrances.get(actType)?.node;
    if (!this.flyContainer || !target) return false;
    void flyInto(this.flyContainer, itemIconUrls.map(flyingIcon), target, fromNode);
    return true;
  }
}

function flyingIcon(path: string): Node {
  const itemIcon = new Node({ name: 'fly-item', width: 80, height: 80 });
  // The component gets its own node as `itemIcon`, so no child is needed.
  itemIcon.add(FlyItemActResource, { itemIcon }).setData(path);
  return itemIcon;
}
