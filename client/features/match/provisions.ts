import { AssetHandler } from '#core/assets/asset-handler';
import { ResConfig, type ResStruct } from '#core/res-config';
import { Component, SkeletonData } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';

const { nextLevelPop, setupPop, loseLovePop, getPropPop, failPop, abnormalPop, winPop, mapUpdate } = ResConfig;
const DIALOGS = [nextLevelPop, setupPop, loseLovePop, getPropPop, failPop, abnormalPop, winPop, mapUpdate];
/** The figures in these dialogs. */
const FIGURES = ['match/prop-show', 'mibo/Dead1'];

/** Loads, together with the board, everything that a game needs until its end. The network may be gone by then. */
export class Provisions extends Component {
  /** An invisible figure that keeps the player's costume loaded for the dialogs. */
  double!: Mibo;
  /** Further dialogs that this kind of game needs. */
  more: readonly ResStruct[] = [];

  protected override onEnable(): void {
    this.double.wear('own');
  }

  protected override onStart(): void {
    for (const res of [...DIALOGS, ...this.more]) void PopManagerNew.instance.instantiationPreload(res);
    for (const path of FIGURES) new AssetHandler(path, SkeletonData, this).loadOnComplete(() => {});
  }
}
