import { AssetHandler } from '#core/assets/asset-handler';
import { ResConfig, type ResStruct } from '#core/res-config';
import { Component, SkeletonData } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';

const { nextLevelPop, setupPop, loseLovePop, getPropPop, failPop, abnormalPop, winPop, mapUpdate } = ResConfig;
const DIALOGS = [nextLevelPop, setupPop, loseLovePop, getPropPop, failPop, abnormalPop, winPop, mapUpdate];
/** Those that stand in the middle of these dialogs. */
const FIGURES = ['match/prop-show', 'mibo/Dead1'];

/** Fetches with the board all that a game needs to go on and to end, for the network may be gone by then. */
export class Provisions extends Component {
  /** Is never seen: it keeps the player's costume at hand for the dialogs. */
  double!: Mibo;
  /** Dialogs that only this way of playing needs. */
  more: readonly ResStruct[] = [];

  protected override onEnable(): void {
    this.double.wear('own');
  }

  protected override onStart(): void {
    for (const res of [...DIALOGS, ...this.more]) void PopManagerNew.instance.instantiationPreload(res);
    for (const path of FIGURES) new AssetHandler(path, SkeletonData, this).loadOnComplete(() => {});
  }
}
