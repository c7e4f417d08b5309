import { use } from '#core/feature';
import { SeatedMibo } from '#live/guild-race/seated-mibo';
import type { MemberInfo } from '#messages/planet';
import { PLAIN_SKIN } from '#ui/mascot/mibo';
import { CostumeKeeper } from '#ui/reward/keepers';

export const SEATS_A_SIDE = 10;

/** The drawing order of a seat. On each side the seats are numbered from the front to the back. */
export function seatOrder(seat: number): number {
  const fromBack = SEATS_A_SIDE - (seat % SEATS_A_SIDE);
  return fromBack > 7 ? fromBack + 10 : fromBack;
}

/** A member's mibo at the team's table. */
export class DialogPlanetTeamMember extends SeatedMibo {
  override seatType = 2 as const;
  private playerInfo!: MemberInfo;

  init(member: MemberInfo, seat: number): void {
    this.playerInfo = member;
    this.figure.scale = 0;
    this.node.set({ scaleX: seat < SEATS_A_SIDE ? 1 : -1, zIndex: seatOrder(seat) });
    // A costume that can't be loaded must not keep all members from the table.
    this.spine.onSkinError = () => this.onDressed();
    this.dress(use(CostumeKeeper)?.getSkinName(member.skin) ?? PLAIN_SKIN);
  }

  getPlayerInfo(): MemberInfo {
    return this.playerInfo;
  }
}
