/*
 * Fills the labels, stamps and sprites of a card from one `PersonalInfo`. `show` draws everything,
 * while its public helpers can also redraw a single field. Area and title wait for configuration,
 * so their methods ask a `Latest` before the wait and afterwards write only if their call is still
 * the wanted one. The remaining fields are written at once.
 */
import { Latest } from '#core/calls';
import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { formatTs } from '#core/time/dates';
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { setAvatar } from '#ui/atlas/set-avatar';
import { showDefaultHead } from '#ui/avatar/default-head';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { Race } from '../race/race.api';
import type { PersonalInfo } from './personal-info.api';
import { PersonalInfoMgr } from './personal-info-mgr';

export const UNSET = { words: '未设置', colour: 0xa1a1a1 };
const TITLE_COLOUR = 0xc333e2;
const AVATAR_SIZE = 132;

/** What is written and stamped in a player's card. */
export class Passport extends Component {
  head!: Node;
  mibo!: ScatteredSpineSetter;
  /**
   * `showProfile` writes `name`, and `showFacts` the rest.
   */
  lines!: Record<'name' | 'uid' | 'number' | 'costumes' | 'division' | 'planet' | 'registered', Label>;
  stars!: { node: Node; label: Label };
  /** `unset` is shown in place of a stamp until the player has chosen one. */
  area!: { stamp: Node; label: Label; unset: Node };
  gender!: { stamp: Sprite; mark: Sprite; unset: Node };
  title!: { banner: Node; bannerLabel: Label; line: Label };

  /**
   * Area and title are counted apart, so that a new title doesn't cancel an area that is still
   * loading.
   */
  private readonly areas = new Latest();
  private readonly titles = new Latest();

  /** Without a card all is blank. */
  show(info: PersonalInfo | null): void {
    // A code counts only together with `ad_code_expire_at`. With an expiry of 0 the area is shown
    // as unset, even if the card has a code.
    void this.showArea(info?.ad_code_expire_at ? info.ad_code : '');
    void this.showTitle(info?.title ?? 0);
    this.showGender(info?.gender ?? 0);
    this.showProfile(info?.name ?? '', info?.avatar ?? '');
    if (info) this.showFacts(info);
    else {
      // `showFacts` doesn't run without a card, so the facts of the card shown before must be
      // cleared here.
      for (const line of Object.values(this.lines)) line.text = '';
      this.stars.node.active = false;
      this.mibo.reset();
    }
  }

  showProfile(name: string, avatar: string): void {
    this.lines.name.text = name;
    showDefaultHead(this.head, () => avatar && void setAvatar(this.head, avatar, AVATAR_SIZE));
  }

  /** An empty code means that the player hasn't chosen an area. */
  async showArea(adCode: string): Promise<void> {
    const { stamp, label, unset } = this.area;
    // Asked before the early return, so that clearing the area also cancels a call that is still
    // waiting.
    const isWanted = this.areas.ask();
    stamp.active = adCode !== '';
    unset.active = !stamp.active;
    if (!adCode) return;
    await this.wait(AddressDataManager.instance.loadCfg());
    // `replace` with a string changes the first space only: '河北 石家庄市' becomes two lines.
    if (isWanted()) label.text = AddressDataManager.instance.getAreaNameOfAdCode(adCode, 2).trim().replace(' ', '\n');
  }

  showGender(gender: number): void {
    const { stamp, mark, unset } = this.gender;
    const isTold = gender === 1 || gender === 2;
    stamp.node.active = isTold;
    unset.active = !isTold;
    stamp.picture = isTold ? assets.picture(`passport/gender-${gender}`) : null;
    mark.picture = isTold ? assets.picture(`passport/mark-${gender}`) : null;
  }

  async showTitle(titleId: number): Promise<void> {
    const isWanted = this.titles.ask();
    const badge = titleId > 0 ? await this.wait(PersonalInfoMgr.instance.badges.getBadgeConfig(titleId)) : undefined;
    // Nothing was changed before this point, so the former title stays visible while the badge
    // loads.
    if (!isWanted()) return;
    const { banner, bannerLabel, line } = this.title;
    banner.active = badge !== undefined;
    bannerLabel.text = badge?.desc ?? '';
    line.text = badge?.desc ?? UNSET.words;
    line.node.tint = badge ? TITLE_COLOUR : UNSET.colour;
  }

  private showFacts(info: PersonalInfo): void {
    const { uid, number, costumes, division, planet, registered } = this.lines;
    const [year, month, day] = formatTs(info.register_time);
    const rank = use(Race)?.getOnceRankCfg(info.race_rank);
    this.mibo.wear(info.skin || 1, 'Jump1');
    uid.text = `uid:${info.uid}`;
    number.text = info.serial_number;
    costumes.text = `${info.skin_num}咪波`;
    planet.text = info.planet_id ? info.planet_name : '暂无星球';
    registered.text = `注册日期: ${year}年${month}月${day}日`;
    // '黄金咪波咪波Ⅱ' becomes '黄金Ⅱ'. The lowest fallback text appears without a race manager, without a
    // rank, or if nothing is left of the name.
    division.text = rank?.rankName.replaceAll('咪波咪波', '') || '青铜Ⅰ';
    this.stars.node.active = Boolean(rank && rank.level > 0);
    this.stars.label.text = `\uFE0Fx${rank?.level ?? 0}`;
  }
}
