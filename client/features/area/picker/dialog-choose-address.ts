/*
 * Walks the player down from the provinces to a final area and then asks the server for the
 * change. `AddressSteps` keeps the trail and the current level. This dialog copies that level's
 * entries, remembers the tapped code in `chosen` and redraws its tiles after each tap. One button
 * goes back, goes on or confirms, depending on `chosen` and on whether that code completes the
 * trail. The request is sent only from the callback that is handed to the confirmation dialog.
 */
import { tell } from '#core/events/tell';
import { AddressDataManager, type DistrictConfig } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import type { ScrollView } from '#engine';
import { NO_ANSWER } from '#net/ask';
import { SECOND } from '#schema/times';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import type { Rows } from '#ui/rows';
import { AddressError, AddressPickLevel, AddressSteps } from './address-steps';
import { reqChangeAreaChangeInfo } from './change-area';

/** An area on offer, as its tile shows it. */
export interface AddressItem extends DistrictConfig {
  level: AddressPickLevel;
  isChosen: boolean;
  choose(): void;
}

/** A step on the way. `name` is the area that was chosen there. */
export interface AddressStep {
  name: string | undefined;
  isHere: boolean;
}

/** Lets the player choose a home, step by step. */
export class DialogChooseAddress extends UiDialogCloseable {
  changeBtn!: Button;
  scroll!: ScrollView;
  items!: Rows<AddressItem>;
  signposts!: Rows<AddressStep>;

  private readonly steps = new AddressSteps();
  private entries: DistrictConfig[] = [];
  private chosen: string | undefined;

  protected override onLoad(): void {
    // Hidden until there is a list, because a tap before that would already move the steps.
    this.changeBtn.node.active = false;
    this.changeBtn.button.onClick(() => this.onTouchChangeBtn(), 0.2 * SECOND);
  }

  override async init(): Promise<void> {
    if (await this.wait(AddressDataManager.instance.loadCfg())) this.updateAddressItem();
    else this.showErrorTip(NO_ANSWER);
  }

  private updateAddressItem(): void {
    try {
      this.entries = this.steps.entries;
    } catch (error) {
      // Reading the entries can fail with an `AddressError`, whose message is meant for the
      // player. Other errors are passed on.
      if (!(error instanceof AddressError)) throw error;
      this.showErrorTip(error.message);
      return;
    }
    const { trail, currentLevel } = this.steps;
    // Levels without a choice have no name in the trail. At level 1 the first signpost carries a
    // name and the second one is marked as here.
    this.signposts.show([0, 1, 2].map((level) => ({ name: trail[level], isHere: level === currentLevel })));
    this.scroll.scrollTo({ y: 0 });
    // Drops the code that was chosen on the level just left, and draws the new entries and the
    // button.
    this.onTouchAddressItem(undefined);
  }

  /** Without a choice the button leads back. */
  private onTouchAddressItem(chosen: string | undefined): void {
    const level = this.steps.currentLevel;
    this.chosen = chosen;
    this.items.show(
      this.entries.map(({ name, code }) => ({
        name,
        code,
        level,
        isChosen: code === chosen,
        choose: () => this.onTouchAddressItem(code),
      })),
    );
    const isLast = chosen !== undefined && this.steps.completes(chosen);
    // On the first level there is nothing to go back to, so the button shows up only with a
    // choice.
    this.changeBtn.node.active = chosen !== undefined || level !== AddressPickLevel.province;
    this.changeBtn.label.text = chosen === undefined ? '返回' : isLast ? '更换咪波队' : '下一步';
    paintButton(this.changeBtn, isLast ? 'coral' : 'white');
  }

  private onTouchChangeBtn(): void {
    const { chosen, steps } = this;
    // The last choice isn't entered as a step, so the same tiles and choice remain behind the
    // confirmation.
    if (chosen !== undefined && steps.completes(chosen)) {
      this.confirm(chosen);
      return;
    }
    if (chosen === undefined) steps.back();
    else steps.enter(chosen);
    this.updateAddressItem();
  }

  private confirm(adCode: string): void {
    const area = AddressDataManager.instance.getAreaDataOfAdCode(adCode);
    if (!area) {
      this.showErrorTip('地域数据错误');
      return;
    }
    const data = { provinceName: area.province, confrimCb: () => void this.send(adCode) };
    openDialog(ResConfig.chooseAddressConfirmPop, data);
  }

  private async send(adCode: string): Promise<void> {
    // Stays off, since the dialog closes after the wait.
    this.changeBtn.button.setState(false);
    await this.wait(reqChangeAreaChangeInfo(adCode));
    this.close();
  }

  private showErrorTip(text: string): void {
    tell(text);
    this.close();
  }
}
