import { reportTACommon } from '#core/analytics/analytics';
import { assets, Component, type Label, type Sprite } from '#engine';
import type { CancelApplyAck, JoinPlanetAck, PlanetBaseInfo } from '#messages/planet-join';
import type { Button } from '#ui/kit';
import type { CoolDown } from '../forms/cool-down';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { hasJoined } from '../manager/planet-joining';
import { CancelApplyPlanetEndEvent, JoinPlanetEndEvent, MainPlanetClickEvent } from '../planet.api';

/** Seconds for which the buttons rest after a tap. */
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
  /** A request of this row is on its way. */
  private joinLock = false;

  /** Without a guild the row is hidden. */
  init(info: PlanetBaseInfo | undefined, sucCb: () => void): void {
    if (info?.planetId !== this._info?.planetId) this.joinLock = false;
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
    this.joinLock = false;
    this.coolDown.set(0);
    this.node.active = false;
  }

  protected override onLoad(): void {
    this.joinBtn.button.onClick(() => this.request((info) => guilds.joinPlanet(info)), 2000);
    this.pendingBtn.button.onClick(() => this.request(({ planetId }) => guilds.cancelJoinPlanet(planetId)), 2000);
    JoinPlanetEndEvent.on(this.onJoinEnd, this);
    CancelApplyPlanetEndEvent.on(this.onCancelEnd, this);
  }

  private request(send: (info: PlanetBaseInfo) => Promise<void>): void {
    if (!this._info || this.joinLock || this.coolDown.isOn) return;
    this.joinLock = true;
    this.coolDown.set(PAUSE);
    void send(this._info);
  }

  private onJoinEnd(ack?: JoinPlanetAck, planetId?: string): void {
    if (!this.ends(planetId) || !hasJoined(ack)) return;
    reportTACommon('planet', { join: 3 });
    MainPlanetClickEvent.emit();
    this.sucCb();
  }

  private onCancelEnd(_: CancelApplyAck | undefined, planetId: string): void {
    this.ends(planetId);
  }

  /** A request has ended; true when it was this row's. The same guild may stand on another page too. */
  private ends(planetId?: string): boolean {
    this.showButton();
    if (!this.joinLock || planetId !== this._info?.planetId) return false;
    this.joinLock = false;
    return true;
  }

  private showButton(): void {
    const isPending = guilds.joiningId === this._info?.planetId;
    this.pendingBtn.node.active = isPending;
    this.joinBtn.node.active = !isPending;
  }
}
