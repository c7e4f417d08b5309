import { use } from '#core/feature';
import { Component, type Node, tween } from '#engine';
import type { MemberInfo } from '#messages/planet';
import { type Mibo, PLAIN_SKIN } from '#ui/mascot/mibo';
import { CostumeKeeper } from '#ui/reward/keepers';

export const SEATS_A_SIDE = 10;

/** Each side's seats run from the front to the back. */
export function seatOrder(seat: number): number {
  const fromBack = SEATS_A_SIDE - (seat % SEATS_A_SIDE);
  return fromBack > 7 ? fromBack + 10 : fromBack;
}

/** A member's mibo at the team's table. It puts its costume on again by itself after it was hidden. */
export class DialogPlanetTeamMember extends Component {
  spine!: Mibo;
  /** What pops up, with the mibo in it. */
  figure!: Node;
  loadingNode!: Node;
  isLoadSpineFinish = false;

  private playerInfo!: MemberInfo;

  init(member: MemberInfo, seat: number): void {
    this.playerInfo = member;
    this.figure.scale = 0;
    Object.assign(this.node, { scaleX: seat < SEATS_A_SIDE ? 1 : -1, zIndex: seatOrder(seat) });
    // One costume that can't be had must not keep all from the table.
    this.spine.onSkinError = () => this.onLoaded();
    this.spine.setSkin(use(CostumeKeeper)?.getSkinName(member.skin) ?? PLAIN_SKIN, () => this.onLoaded());
  }

  getPlayerInfo(): MemberInfo {
    return this.playerInfo;
  }

  /** Pops up. */
  disappear(delay: number): void {
    this.loadingNode.active = this.figure.scale === 0;
    tween(this.figure)
      .delay(delay)
      .to(0.5, { scale: 1 }, { easing: 'elasticOut' })
      .call(() => Object.assign(this.loadingNode, { active: !this.isLoadSpineFinish }))
      .start();
  }

  private onLoaded(): void {
    this.isLoadSpineFinish = true;
    this.spine.play('1ACT_idle2', 0);
    this.loadingNode.active = false;
  }
}
