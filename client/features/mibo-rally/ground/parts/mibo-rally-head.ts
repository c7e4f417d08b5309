/*
 * Builds a round face that opens its player's card when tapped, and picks the frame by how that
 * player relates to the user. The name board uses the same way to the card.
 */
import { use } from '#core/feature';
import { Component, type Node, type NodeFields, type Picture, type Sprite } from '#engine';
import type { PlayerInfo } from '#messages/rally';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/button/ui-button';
import { picture } from '#ui/kit';
import { PersonalInfo } from '../../../personal-info/personal-info.api';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { headGrounds, image } from './pictures';

/** Lets a button open a player's card. */
export function leadToCard(button: UiButton, fid: string | undefined, throttle = 0): void {
  // The handler keeps the `fid` it was given, so call this again when the player changes. Without
  // a `fid` a tap does nothing.
  button.onClick(() => fid && use(PersonalInfo)?.showInfo({ fid }), throttle);
}

/** A face on a ground. Its frame tells the player, guild mates and others apart. */
export class MiboRallyHead extends Component {
  headNode!: Node;
  headBgSF: Picture[] = [];
  headBgSp!: Sprite;
  headBtn!: UiButton;

  setPlayerInfo(player: PlayerInfo | undefined, headAtlas: HeadAtlasDialogBase): void {
    const { selfFid, selfPlanetId } = MiboRallyNewManager.instance;
    // This order must match that of `headGrounds`.
    const [own, mate, other] = this.headBgSF;
    headAtlas.setAvatar(this.headNode, player?.avatar ?? '');
    leadToCard(this.headBtn, player?.fid);
    // The player's own face is tested first, as it would pass the planet test, too. Without a
    // player the frame for others is used.
    if (player && player.fid === selfFid) this.headBgSp.picture = own!;
    else this.headBgSp.picture = player && player.planetId === selfPlanetId ? mate! : other!;
  }
}

/**
 * Frame 2 shows until `setPlayerInfo` picks one. The face takes 74% of the frame, so a size of 100
 * gives 74.
 */
export function rallyHead(parent: Node, size: number, fields?: NodeFields): MiboRallyHead {
  const headBgSp = picture(parent, image('head-ground-2'), { name: 'head', width: size, height: size, ...fields });
  const { node } = headBgSp;
  const headNode = avatar(node, size * 0.74);
  return node.add(MiboRallyHead, { headNode, headBgSp, headBgSF: headGrounds(), headBtn: node.add(UiButton) });
}
