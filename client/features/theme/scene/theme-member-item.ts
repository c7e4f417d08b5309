/*
 * Turns the next player from `ThemeDataMgr` into a walker of the parade. `init` sets the avatar,
 * the skin and the path, but the walk starts only when the scheduled `begin` runs, and the body
 * stays hidden until then.
 */
import { use } from '#core/feature';
import { Component, type Node } from '#engine';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { ThemeDataMgr } from '../theme-data-mgr';
import { EMoveType, type ThemeMemberMove } from './theme-member-move';

/** Seconds from one dancer to the next. */
const TURN = 2.9;

/** A player in the parade. A tap opens their card. */
export class ThemeMemberItem extends Component {
  miboSpineComp!: Mibo;
  headNode!: Node;
  touchZoonBtn!: UiButton;
  moveComp!: ThemeMemberMove;

  /** Takes the next player. False when there is nobody. */
  init(heads: HeadAtlasDialogBase, type: EMoveType, pathIndex: number): boolean {
    const { fid, avatar = '', skin = 0 } = ThemeDataMgr.instance.getOneMibo();
    // The node is left as it is, and the caller has to destroy it.
    if (!fid) return false;
    const { miboSpineComp: mibo, moveComp } = this;
    heads.setAvatar(this.headNode, avatar);
    this.touchZoonBtn.onClick(() => use(PersonalInfo)?.showInfo({ fid }), SECOND);
    mibo.wear(skin, 'Run');
    moveComp.setMoveType(type);
    moveComp.setPathIndex(pathIndex);
    const begin = (): void => {
      this.touchZoonBtn.node.active = true;
      moveComp.beginMove(mibo);
    };
    // The dancers on paths 0 to 3 set out after 0, 2.9, 5.8 and 8.7 seconds, so they pass the gate
    // one by one. Walkers along the street need no delay, as `ThemeMibo` adds them at intervals.
    this.scheduleOnce(begin, type === EMoveType.DanceType ? TURN * pathIndex : 0);
    return true;
  }
}
