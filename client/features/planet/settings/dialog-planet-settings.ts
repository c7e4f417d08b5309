import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import type { Label, Node } from '#engine';
import { EJob } from '#messages/planet';
import { SECOND } from '#schema/times';
import type { CommonSecondaryData } from '#ui/confirm/dialog-common-secondary';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { canType } from '#ui/edit-box-ctrl';
import type { JoinSelectors } from '../forms/join-selectors';
import type { LimitedText } from '../forms/limited-text';
import { noticeText } from '../info/texts';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ExitPlanetUIEvent, QuitPlanetEndEvent } from '../planet.api';

const guild = PlanetDataMgr.instance;

const questions = {
  save: { title: '更改星球信息', confirmStr: '确认更改', substanceStr: '更改后将立即生效' },
  quit: {
    title: '退出星球',
    confirmStr: '确认退出',
    showMascot: true,
    substanceStr: '退出后将离开星球，加入新的星球后当日不可完成新星球的任务',
  },
  handOver: {
    title: '提示',
    confirmStr: '知道了',
    showMascot: true,
    hideCancel: true,
    hideClose: true,
    substanceStr: '球长在退出星球前，需在成员列表点击其他玩家将球长转让',
  },
} satisfies Record<string, CommonSecondaryData>;
const LAST_ONE = '星球仅有球长一人，退出星球后星球自动被摧毁，加入新的星球后当日不可完成新星球的任务。确认退出吗?';

/** Whether the player may change the settings. Tells them if they may not. */
function isAllowed(): boolean {
  if (!guild.isSelfPlanetChief()) tell(`只有${guild.getJobLanguage(EJob.Chief)}可以设置`);
  return guild.isSelfPlanetChief();
}

/** A guild's name, notice and terms of joining: the chief changes them, the others read them. Anybody may quit here. */
export class DialogPlanetSettings extends UiDialogCloseable {
  nameField!: LimitedText;
  /** Replaces the field for members who may only read. */
  nameLabel!: Label;
  renameBlocker!: UiButton;
  noticeLabel!: Label;
  noticeField!: LimitedText;
  noticeEditor!: Node;
  editNoticeBtn!: UiButton;
  closeEditorBtn!: UiButton;
  selectors!: JoinSelectors;
  /** They lie over the selectors' words. A tap tells members that only the chief may change them. */
  selectorBtns: UiButton[] = [];
  saveBtn!: UiButton;
  quitBtn!: UiButton;
  /** What only the chief sees. */
  chiefsParts: Node[] = [];

  /** A request is on its way. */
  private reqLock = false;

  override init(): void {
    const { baseInfo } = guild.getPlanetInfo();
    if (!baseInfo) return;
    const isChief = guild.isSelfPlanetChief();
    this.selectors.init(baseInfo.joinLimit, baseInfo.skinLimitType);
    this.selectors.activeBtn(isChief);
    this.nameField.myString = baseInfo.name;
    this.nameLabel.text = isChief ? '' : baseInfo.name;
    this.noticeField.myString = baseInfo.notice;
    this.showTexts();
    for (const part of this.chiefsParts) part.active = isChief;
    this.renameBlocker.node.active = isChief && baseInfo.nameChangeTime > DateManager.instance.serverSeconds;
    this.editNoticeBtn.node.active = isChief && canType();
  }

  protected override onLoad(): void {
    QuitPlanetEndEvent.on(this.close, this);
    ExitPlanetUIEvent.on(this.close, this);
    this.saveBtn.onClick(() => this.save(), SECOND);
    this.quitBtn.onClick(() => this.quit(), SECOND);
    this.renameBlocker.onClick(() => tell('星球名每三天可更改一次，目前冷却中。'));
    for (const button of this.selectorBtns) button.onClick(isAllowed);
    for (const field of [this.nameField, this.noticeField]) field.onText = () => this.showTexts();
    this.editNoticeBtn.onClick(() => this.showEditor(true));
    this.closeEditorBtn.onClick(() => this.showEditor(false));
    this.noticeField.inputTxt.events.on('enter', () => this.showEditor(false), this);
  }

  private showEditor(isShown: boolean): void {
    if (!isShown) this.noticeField.inputTxt.blur();
    this.noticeEditor.active = isShown;
    if (isShown) this.noticeField.inputTxt.focus();
  }

  private showTexts(): void {
    this.noticeLabel.text = noticeText(this.noticeField.myString);
    // Douyin's keyboard replaces forbidden words with asterisks.
    const isBlotted = isPlatform(Platform.tt) && (this.nameField.myString + this.noticeField.myString).includes('*');
    this.saveBtn.node.opacity = isBlotted ? 120 : 255;
  }

  private save(): void {
    // The guild may have got another chief since the page was opened.
    if (this.reqLock || !isAllowed()) return;
    const [name, notice] = [this.nameField.myString, this.noticeField.myString];
    if (!name) tell('请输入星球名');
    else if (notice.includes('*')) tell('星球公告不符合规范');
    else if (name.includes('*')) tell('星球名称不符合规范');
    else {
      this.confirm(ResConfig.commonSecondaryPop, questions.save, async () => {
        // Closes only after this answer: other members may raise the guild's level while the chief is still writing.
        if (await this.wait(guild.reqPlanetSettings({ name, notice, ...this.selectors.chosen }))) this.close();
      });
    }
  }

  private quit(): void {
    if (this.reqLock) return;
    const isChief = guild.isSelfPlanetChief();
    if (isChief && guild.getPlanetInfo().members.length > 1) {
      openDialog(ResConfig.commonSecondaryPop2, questions.handOver);
      return;
    }
    const question = isChief ? { ...questions.quit, substanceStr: LAST_ONE } : questions.quit;
    this.confirm(ResConfig.commonSecondaryPop2, question, () => {
      tell('退出星球');
      return guild.reqPlanetQuit();
    });
  }

  private confirm(
    res: typeof ResConfig.commonSecondaryPop,
    question: CommonSecondaryData,
    send: () => Promise<unknown>,
  ): void {
    const confirmCb = async (): Promise<void> => {
      if (!this.isValid) return;
      this.reqLock = true;
      await this.wait(send());
      this.reqLock = false;
    };
    openDialog(res, { ...question, cancelStr: '再想想', confirmCb });
  }
}
