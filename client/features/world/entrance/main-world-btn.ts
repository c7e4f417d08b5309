/*
 * Shows the hall's entry to the world when the server's present model is the world, and takes the
 * player in. A tap, EventGoWorld and news of a changed challenge run through one guarded check,
 * which waits for the server's model before it sets the node's visibility. Its argument tells a
 * request to enter from a mere refresh, so a refresh never moves the player.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { noReenter } from '#core/calls';
import { GAMETYPE } from '#core/game/game-type';
import { removeUserDataOnce } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { getWorldMode, WorldModel } from '#core/switches/base-config';
import { ChallengeInfoEvent, GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, type Node } from '#engine';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { watchPlace } from '#live/watch-place';
import type { UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { EventGoWorld } from '../world.api';

/** The little globe, and the saucer that visits it. */
export const BUTTON_FIGURE = 'mibo-move/spine/Button';

/** The hall's button to the map. It shows while the world is the server's present challenge. */
export class MainWorldBtn extends Component {
  button!: UiButton;
  red!: Node;
  sp!: Spine;

  private readonly getChallengeSwitch = noReenter(async (open: boolean) => {
    const switches = GameModelDataManager.instance;
    // Taken before the wait and asked after it: a player who has moved on meanwhile isn't pulled
    // into the world.
    const isStillHere = watchPlace();
    await this.wait(switches.whenKnown());
    this.node.active = switches.getCurrentModel() === 'world';
    // A mere refresh drops these three saved entries, whichever model is current.
    if (!open) {
      for (const key of [STORAGEKEY.BlockGuide, STORAGEKEY.CollectGuide, STORAGEKEY.WorldRefreshMibo])
        removeUserDataOnce(key);
    } else if (this.node.active && isStillHere()) {
      this.click();
      reportTACommon('world_click', { action: 1 });
      GoToGameTypeEvent.emit(GAMETYPE.GAME_WORLD);
    }
  });

  click(): void {
    this.red.active = false;
  }

  protected override onLoad(): void {
    this.red.active = false;
    this.button.onClick(() => {
      void this.getChallengeSwitch(true);
      reportTACommon('icon_click', { icon_id: 2 });
    });
    EventGoWorld.on(() => void this.getChallengeSwitch(true), this);
    // The server may have switched to another challenge.
    ChallengeInfoEvent.on(() => void this.getChallengeSwitch(false), this);
    // Stays hidden until the check below has its answer, so the button doesn't flash up under
    // another challenge.
    this.node.active = false;
    void this.getChallengeSwitch(false);
  }

  protected override onStart(): void {
    void this.sp.loadSpine(BUTTON_FIGURE);
    this.sp.play(getWorldMode() === WorldModel.UFO ? '10Button2' : '10Button1', 0);
  }
}
