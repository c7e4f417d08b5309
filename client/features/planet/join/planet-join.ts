import { tell } from '#core/events/tell';
import type { Node } from '#engine';
import { JoinPlanetAck, type PlanetBaseInfo } from '#messages/planet-join';
import type { CoolDown } from '#ui/button/cool-down';
import type { UiButton } from '#ui/dialog';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { hasJoined } from '../manager/planet-joining';
import { JoinPage } from './join-page';
import type { PlanetJoinItem } from './planet-join-item';

const guilds = PlanetDataMgr.instance;
const serverPageSize = 30;
/** Seconds until the player can ask for the next batch. */
const PAUSE = 5;

/** The guilds that the server recommends, a batch at a time, and the quick way into one of them. */
export class PlanetJoin extends JoinPage {
  items!: PlanetJoinItem[];
  empty!: Node;
  quickBtn!: UiButton;
  nextBtn!: UiButton;
  coolDown!: CoolDown;

  /** Guilds that were loaded but not shown yet. */
  private readonly serverInfo: PlanetBaseInfo[] = [];
  private serverPageNo = 0;
  /** The server may have more guilds. */
  private isAlsoInfo = true;
  private isAsking = false;

  protected override onLoad(): void {
    this.quickBtn.onClick(() => this.quickJoin(), 0, { single: true });
    this.nextBtn.onClick(() => this.next());
    this.fetch(() => this.showBatch());
  }

  private next(): void {
    const turn = (): void => {
      this.showBatch();
      this.coolDown.set(PAUSE);
      tell('刷新成功');
    };
    if (this.coolDown.isOn || this.isAsking) return;
    if (this.serverInfo.length > 0) turn();
    else if (this.isAlsoInfo) this.fetch(turn);
    else tell('没有更多星球了');
  }

  /** Loads the next page, and calls `show` if it has guilds. After a failure the next call asks for the same page. */
  private fetch(show: () => void): void {
    this.isAsking = true;
    void guilds.getPlanetList({ pageNo: this.serverPageNo + 1, pageSize: serverPageSize }, (page) => {
      this.isAsking = false;
      if (!page || !this.isValid) return;
      this.serverPageNo++;
      this.isAlsoInfo = page.length >= serverPageSize;
      this.serverInfo.push(...page);
      this.empty.active = this.serverPageNo === 1 && page.length === 0;
      if (page.length > 0) show();
    });
  }

  private showBatch(): void {
    for (const item of this.items) item.init(this.serverInfo.shift(), this.sucCb);
  }

  private async quickJoin(): Promise<void> {
    const ack = await this.wait(guilds.quickJoinPlanet());
    if (ack?.joinStatus === JoinPlanetAck.JoinStatus.Joining) tell('已提交星球申请');
    if (guilds.enterOwn(hasJoined(ack), 'planet', { join: 2 })) this.sucCb();
  }
}
