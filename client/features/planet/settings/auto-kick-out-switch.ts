import { reportTACommon } from '#core/analytics/analytics';
import { noReenter } from '#core/calls';
import { ResConfig } from '#core/res-config';
import { Component, type Node } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { completeStep } from '../guide-step.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { PlanetInfoInitEvent, PlanetInfoUpdateEvent, PlanetMemberUpdateEvent } from '../planet.api';

const guild = PlanetDataMgr.instance;
const isOn = (): boolean => guild.getPlanetInfo().baseInfo?.automaticKickOpen ?? false;

/** The server only flips the switch. If another manager was faster, a request would flip it back. */
const change = noReenter(async (isWanted: boolean) => {
  if (isOn() !== isWanted) await guild.reqChangeMembersAutoOptSwitch();
});

/** Lets managers choose whether members who stay away are removed. It shows only what the server has said. */
export class AutoKickOutSwitch extends Component {
  area!: Node;
  /** The list of members above the switch. It is longer for members who have no switch. */
  rows!: Node;
  on!: Node;
  btn!: UiButton;

  private fullHeight = 0;

  protected override onLoad(): void {
    this.fullHeight = this.rows.height;
    this.btn.onClick(flip, SECOND);
    for (const event of [PlanetInfoUpdateEvent, PlanetInfoInitEvent]) event.on(this.refresh, this);
    PlanetMemberUpdateEvent.on(this.refresh, this);
    this.refresh();
  }

  private refresh(): void {
    const { area, rows } = this;
    area.active = guild.isSelfHasAdmin();
    rows.height = this.fullHeight - (area.active ? area.height + 10 : 0);
    this.on.opacity = isOn() ? 255 : 0;
  }
}

function flip(): void {
  completeStep('autoKickOut_autoToggle');
  if (isOn()) {
    void change(false);
    reportTACommon('clear_click', { action: 4 });
    return;
  }
  const confirmCallback = (): void => {
    void change(true);
    reportTACommon('clear_click', { action: 2 });
  };
  openDialog(ResConfig.autoKickOutConfirmPop, { confirmCallback });
  reportTACommon('clear_click', { action: 1 });
}
