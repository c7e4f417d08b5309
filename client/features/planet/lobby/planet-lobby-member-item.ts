/*
 * Turns a figure built by `member` in lobby.ts into one particular member's mibo and dresses it.
 * `init` has to run first, because it stores the user id by which `setMemberSkin` looks up the
 * costume and queues the jump. Taps on other members go out through the static `TouchEvent`, so a
 * listener needs no reference to the item.
 */
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { Component, type Node, type Particles, type Point } from '#engine';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { type Mibo, PLAIN_SKIN } from '#ui/mascot/mibo';
import { CostumeKeeper } from '#ui/reward/keepers';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { depthAt } from '../room/seats';
import type { PlanetLobbyState } from './planet-lobby-state';

const guild = PlanetDataMgr.instance;

/** One member's mibo in the lobby. */
export class PlanetLobbyMemberItem extends Component {
  /** Another member's mibo was tapped. */
  static readonly TouchEvent = new TEvent<[userId: string]>();

  state!: PlanetLobbyState;
  miboSpine!: Mibo;
  headNode!: Node;
  touchZoonBtn!: UiButton;
  /** Only the player's own mibo has `ownMark` and `moveEff`, only the others have `changeSKinEff`. */
  ownMark!: Node;
  moveEff: Particles | null = null;
  changeSKinEff: Particles | null = null;

  private userId = '';
  private lastSkinName = '';

  getUserId(): string {
    return this.userId;
  }

  init(userId: string, heads: HeadAtlasDialogBase): void {
    this.userId = userId;
    const isOwn = userId === this.state.selfUserId;
    // The player's own mibo must keep `moveEff`, because `clientMoveMibo` uses it without a null
    // check. `arrive` also serves the others, for whom it is null.
    const unused = isOwn ? 'changeSKinEff' : 'moveEff';
    this[unused]?.node.destroy();
    this[unused] = null;
    this.ownMark.active = isOwn;
    this.headNode.active = !isOwn;
    this.touchZoonBtn.node.active = !isOwn;
    if (isOwn) return;
    heads.setAvatar(this.headNode, guild.getPlanetMember(userId)?.avatar ?? '');
    this.touchZoonBtn.onClick(() => PlanetLobbyMemberItem.TouchEvent.emit(userId), SECOND);
  }

  standAt({ x, y }: Point): void {
    this.node.set({ x, y, zIndex: depthAt(y) });
  }

  /** Puts on the member's costume. Resolves when it is seen. */
  setMemberSkin(withEffect = false): Promise<void> {
    const { state, miboSpine, changeSKinEff } = this;
    // A member who isn't found counts as skin 0, and `PLAIN_SKIN` steps in when there is no
    // `CostumeKeeper` or it returns no name.
    const name = use(CostumeKeeper)?.getSkinName(guild.getPlanetMember(this.userId)?.skin ?? 0) ?? PLAIN_SKIN;
    if (name === this.lastSkinName) return Promise.resolve();
    this.lastSkinName = name;
    if (withEffect && changeSKinEff) {
      changeSKinEff.node.active = true;
      changeSKinEff.restart();
      this.scheduleOnce(this.hideSkinEffect, 1);
    }
    return new Promise((resolve) =>
      miboSpine.setSkin(name, () => {
        // The idle jump starts at once, then again at the next beat, when `waitingJump` brings it
        // in time with the others.
        miboSpine.play(state.miboIdleAni, 0);
        state.pushWaitingJump(this.userId);
        resolve();
      }),
    );
  }

  private hideSkinEffect(): void {
    this.changeSKinEff!.node.active = false;
  }
}
