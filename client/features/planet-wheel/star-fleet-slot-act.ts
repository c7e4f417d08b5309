/*
 * Registers the wheel's entrance button for the planet scene and decides when it is active and
 * what a tap on it does.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { EActEntranceContainerType, EActSceneType, EActState, EActType } from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { Planet } from '../planet/planet.api';

export const ENTRANCE = 'pop-dialog/dialog-planet-slot/prefab/planet-slot-btn';

/** Puts the lucky wheel into the guild's lobby during the star fleet's weeks. */
export class StarFleetSlotAct extends DynamicAct {
  readonly actType = EActType.StarFleetSlot;
  readonly activityType = EActivityType.SpaceshipActivity;
  override readonly entranceShowInSettle = true;
  override readonly entranceConfigs = [
    this.entrance(ENTRANCE, EActEntranceContainerType.BottomLeft, 1, EActSceneType.Planet),
  ];

  /**
   * The stage before the start counts as inactive, so the entrance isn't offered early.
   */
  protected override onActInfoStatusToPre(): void {
    this.actState = EActState.Inactive;
  }

  override updateActState(scene: EActSceneType): EActState {
    // Other scenes get Inactive, while `actState` itself stays as it was for the next call.
    return scene === EActSceneType.Planet ? this.actState : EActState.Inactive;
  }

  /**
   * Only a player who is in a planet gets the dialog; others get a hint to join one. The result is
   * true in both cases.
   */
  override onClickEntrance(): boolean {
    if (use(Planet)?.inPlanet) openDialog(ResConfig.dialogPlanetSlot);
    else tell('加入星球才能参与哦');
    return true;
  }
}
