import { assets, Component, type Label, type Sprite } from '#engine';
import type { PlanetBaseInfo } from '#messages/planet-join';
import { SECOND } from '#schema/times';
import type { CoolDown } from '#ui/button/cool-down';
import type { Button } from '#ui/kit';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { hasJoined } from '../manager/planet-joining';
import { CancelApplyPlanetEndEvent, JoinPlanetEndEvent } from '../planet.api';

/** Seconds for which the buttons are disabled after a tap. */
const PAUSE = 5;
/** How many pictures of little planets there are. */
const LOOKS = 17;

const guilds = PlanetDataMgr.instance;

/** A guild in the list or in the search, with the button that joins it, or takes the application back. */
export class PlanetJoinItem extends Component {
  look!: Sprite;
  labels!: Record<'name' | 'id' | 'members' | 'notice' | 'level', Label>;
  joinBtn!: Button;
  pendingBtn!: Button;
  coolDown!: CoolDown;

  private _info?: PlanetBaseInfo;
  private sucCb: () => void = () => {};
  /** The guild that this row has asked for. Empty when no request is on its way. */
  private askedId = '';

  /** Without a guild the row is hidden. */
  init(info: PlanetBaseInfo | undefined, sucCb: () => void): void {
    this._info = info;
    this.sucCb = sucCb;
    if (!info) {
      this.defaultFunc();
      return;
    }
    const { labels } = this;
    const level = info.level || 1;
    labels.name.text = info.name;
    labels.id.text = `ID:${info.planetId}`;
    labels.members.text = `${info.memberCount}/${guilds.getMemberCapacity(level)}`;
    labels.notice.text = info.notice;
    labels.level.text = `${level}级`;
    this.look.picture = assets.picture(`planet-join/little-${Number(info.planetId) % LOOKS}`);
    this.node.active = true;
    this.showButton();
  }

  defaultFunc(): void {
    this._info = undefined;
    this.coolDown.set(0);
    this.node.active = false;
  }

  protected override onLoad(): void {
    const join = async (info: PlanetBaseInfo) => hasJoined(await guilds.joinPlanet(info));
    const cancel = ({ planetId }: PlanetBaseInfo) => guilds.cancelJoinPlanet(planetId).then(() => false);
    this.joinBtn.button.onClick(() => void this.request(join), 2 * SECOND);
    this.pendingBtn.button.onClick(() => void this.request(cancel), 2 * SECOND);
    // The same guild may stand on another page too.
    for (const event of [JoinPlanetEndEvent, CancelApplyPlanetEndEvent]) event.on(() => this.showButton(), this);
  }

  private async request(send: (info: PlanetBaseInfo) => Promise<boolean>): Promise<void> {
    const { _info: info } = this;
    if (!info || this.askedId === info.planetId || this.coolDown.isOn) return;
    this.askedId = info.planetId;
    this.coolDown.set(PAUSE);
    const isMember = await this.wait(send(info));
    if (this.askedId === info.planetId) this.askedId = '';
    if (guilds.enterOwn(isMember, 'planet', { join: 3 })) this.sucCb();
  }

  private showButton(): void {
    const isPending = guilds.joiningId === this._info?.planetId;
    this.pendingBtn.node.active = isPending;
    this.joinBtn.node.active = !isPending;
  }
}
