/*
 * Fills the guild's own page and wires its buttons. Loading binds the taps and decides which
 * buttons show, then writes the notice and hands the members to the ring if the guild's base data
 * is there. Later guild events rewrite only the notice, while the ring and the buttons stay as
 * loading left them. The helpers at the end carry out the two taps that do more than open a
 * dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { setUniversalMaskValue, UniversalMaskE } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import type { Label } from '#engine';
import { NO_ANSWER } from '#net/ask';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { LobbyDressup } from '../../planet-furniture/planet-furniture.api';
import { completeStep } from '../guide-step.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { PlanetDressUpStartEvent, PlanetInfoInitEvent, PlanetInfoUpdateEvent } from '../planet.api';
import type { MemberRing } from './member-ring';
import { noticeText } from './texts';

export const QR_CODE_DOT = 'game,planet,planetInfo,wxGroupRedDot';

const guild = PlanetDataMgr.instance;
const dialogs = PopManagerNew.instance;

/** The guild's own page: its board, its members in a ring, its notice, and buttons for the rest. */
export class PlanetMessage extends MultiTabContent {
  ring!: MemberRing;
  noticeLabel!: Label;
  settingsBtn!: UiButton;
  helpBtn!: UiButton;
  dressUpBtn!: UiButton;
  qrCodeBtn!: UiButton;

  protected override onLoad(): void {
    this.settingsBtn.onClick(() => openDialog(ResConfig.planetSettingsPop));
    this.helpBtn.onClick(() => openDialog(ResConfig.planetHelpPop), SECOND);
    this.dressUpBtn.onClick(dressUp, SECOND);
    this.qrCodeBtn.onClick(openQrCode);
    // Both conditions must hold: the feature is open and the player has admin rights. An unset
    // status counts as closed.
    this.dressUpBtn.node.active = Boolean(guild.getOpenStatus('planetDressUpStatus')) && guild.isSelfHasAdmin();
    this.qrCodeBtn.node.active = guild.checkToShowQrCode();

    const { baseInfo, members } = guild.getPlanetInfo();
    // The taps are bound above this return, so the buttons work even without base data.
    if (!baseInfo) return;
    this.showNotice();
    for (const event of [PlanetInfoUpdateEvent, PlanetInfoInitEvent]) event.on(this.showNotice, this);
    this.ring.show(members, ({ userId }) => use(PersonalInfo)?.showInfo({ uid: userId }));
  }

  private showNotice(): void {
    this.noticeLabel.text = noticeText(guild.getPlanetInfo().baseInfo?.notice);
  }
}

function dressUp(): void {
  // On a slow line the lobby's furniture may still be on its way.
  if (!use(LobbyDressup)) {
    tell(NO_ANSWER);
    return;
  }
  PlanetDressUpStartEvent.emit();
  dialogs.close(ResConfig.planetMessagePop);
  completeStep('planetDressUp_dressUpBtn');
}

function openQrCode(): void {
  const dots = RedDotManager.instance;
  reportTACommon('two_code', { action: 1 });
  // The read flag is stored only while a dot shows. With the count at 0, later taps go straight to
  // the dialog, which doesn't wait for the flag either way.
  if (dots.getRedDotCount(QR_CODE_DOT) > 0) {
    void setUniversalMaskValue(UniversalMaskE.WxGroupQrCodeRead, true);
    dots.setRedDotCount(QR_CODE_DOT, 0);
  }
  // The chief gets a different dialog from everybody else.
  openDialog(guild.isSelfPlanetChief() ? ResConfig.groupQrcodePop : ResConfig.groupQrcodeRevealPop);
}
