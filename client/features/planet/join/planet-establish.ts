/*
 * Takes a name and the chosen settings from the form and asks the guild manager to create a guild
 * with them. Whether founding is still blocked is worked out once, at loading, and that one answer
 * decides the button's look and what a tap does. Success ends in `sucCb`, with which the dialog
 * closes.
 */
import { tell } from '#core/events/tell';
import { DateManager } from '#core/time/date-manager';
import type { Label } from '#engine';
import { SECOND } from '#schema/times';
import { greyOut } from '#ui/button/cool-down';
import type { Button } from '#ui/kit';
import type { JoinSelectors } from '../forms/join-selectors';
import type { LimitedText } from '../forms/limited-text';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { JoinPage } from './join-page';

const guilds = PlanetDataMgr.instance;
const COOLING = '创建冷却中';

/** The form with which a player founds a guild. */
export class PlanetEstablish extends JoinPage {
  field!: LimitedText;
  /** Shows the name as it is typed. */
  flag!: Label;
  selectors!: JoinSelectors;
  createBtn!: Button;

  private isCreationCD = false;

  protected override onLoad(): void {
    // The label's first text is kept, so a field that is cleared or holds only spaces brings it
    // back.
    const unnamed = this.flag.text;
    this.field.onText = (name) => {
      this.flag.text = name.trim() || unnamed;
    };
    this.selectors.init();
    // With a `creationCD` of 500, founding is blocked at 499 server seconds and open at 500.
    // Without one, 0 is used and nothing is blocked.
    this.isCreationCD = DateManager.instance.serverSeconds < (guilds.creationCD ?? 0);
    this.createBtn.label.text = this.isCreationCD ? COOLING : '创建';
    greyOut(this.createBtn, this.isCreationCD, 'coral', 'medium');
    this.createBtn.button.onClick(() => this.create(), SECOND, { single: true });
  }

  private async create(): Promise<void> {
    const name = this.field.myString.trim();
    if (this.isCreationCD || !name) {
      tell(this.isCreationCD ? COOLING : '请输入星球名');
      return;
    }
    const isFounded = await this.wait(guilds.createPlanet({ name, ...this.selectors.chosen }));
    if (guilds.enterOwn(isFounded, 'planet_join', { action: 4 })) this.sucCb();
  }
}
