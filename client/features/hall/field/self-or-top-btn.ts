/*
 * One button is switched here between two errands and hiding, from the rows on screen and the row
 * of the player's own flock. updateSelfOrTopBtnState chooses the state, and show applies it only
 * when it differs from the last one, so repeated calls don't replay the pop-in.
 */
import { AddressDataManager, UndefinedAreaId } from '#core/player/address-data-manager';
import { I18n } from '#core/text/i18n';
import { assets, Component } from '#engine';
import { AreaLevel } from '#net/area-rankings';
import type { iconButton } from '#ui/kit';
import { popIn } from '#ui/motion';
import type { Whereabouts } from './whereabouts';

const NAMES = { self: '找自己', top: '回顶部' };

/** Leads to the player's own flock, or back to the top. The page of the whole country doesn't have it. */
export class SelfOrTopBtn extends Component {
  view!: ReturnType<typeof iconButton>;
  state: keyof typeof NAMES | undefined;

  updateSelfOrTopBtnState(where: Whereabouts, onScreen: readonly number[]): void {
    const own = where.getSelfFlockIndex();
    const isHomeless = AddressDataManager.instance.getSelfAdCode(true) === UndefinedAreaId;
    const isFarDown = !onScreen.includes(0) && !onScreen.includes(1);
    // With own at 12 and rows 3 to 6 on screen, the state is 'self', or 'top' for a player without
    // a known area.
    if (where.level === AreaLevel.provincesRank) this.show(undefined);
    else if (own >= 0 && !onScreen.includes(own)) this.show(isHomeless && isFarDown ? 'top' : 'self');
    else if (onScreen.length > 0) this.show(onScreen.includes(0) ? undefined : 'top');
  }

  show(state: SelfOrTopBtn['state']): void {
    if (state === this.state) return;
    this.state = state;
    this.view.node.active = state !== undefined;
    if (!state) return;
    this.view.icon.picture = assets.picture(`field/${state}`);
    this.view.label.text = I18n.instance.word(NAMES[state]);
    popIn(this.node);
  }
}
