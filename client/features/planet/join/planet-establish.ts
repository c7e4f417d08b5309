import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { DateManager } from '#core/time/date-manager';
import type { Label } from '#engine';
import type { Button } from '#ui/kit';
import { greyOut } from '../forms/cool-down';
import type { JoinSelectors } from '../forms/join-selectors';
import type { LimitedText } from '../forms/limited-text';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { EstablishPlanetEndEvent, MainPlanetClickEvent } from '../planet.api';
import { JoinPage } from './join-page';

const COOLING = '创建冷却中';

/** The form with which a player founds a guild. */
export class PlanetEstablish extends JoinPage {
  field!: LimitedText;
  /** Shows the name as it is typed. */
  flag!: Label;
  selectors!: JoinSelectors;
  createBtn!: Button;

  private isCreationCD = false;
  private btnLock = false;

  protected begin(): void {
    const unnamed = this.flag.text;
    this.field.onText = (name) => {
      this.flag.text = name.trim() || unnamed;
    };
    this.selectors.init();
    this.isCreationCD = DateManager.instance.serverSeconds < (PlanetDataMgr.instance.creationCD ?? 0);
    this.createBtn.label.text = this.isCreationCD ? COOLING : '创建';
    greyOut(this.createBtn, this.isCreationCD, 'coral', 'medium');
    this.createBtn.button.onClick(() => this.create(), 1000);
  }

  private create(): void {
    const name = this.field.myString.trim();
    if (this.btnLock) return;
    if (this.isCreationCD || !name) {
      tell(this.isCreationCD ? COOLING : '请输入星球名');
      return;
    }
    this.btnLock = true;
    EstablishPlanetEndEvent.once(this.onEnd, this);
    void PlanetDataMgr.instance.createPlanet({ name, ...this.selectors.chosen });
  }

  private onEnd(success: boolean): void {
    this.btnLock = false;
    if (!success) return;
    reportTACommon('planet_join', { action: 4 });
    MainPlanetClickEvent.emit();
    this.sucCb();
  }
}
