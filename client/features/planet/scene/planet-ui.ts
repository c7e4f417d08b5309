import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Component, type Node, tween } from '#engine';
import { EChatChannelT } from '#messages/chat';
import { EJob } from '#messages/planet';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { GuideStep } from '#ui/guide/guide-hand-manager';
import { Chat } from '../../chat/chat.api';
import { SetupType } from '../../hall/hall.api';
import { completeStep } from '../guide-step.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { PlanetInfoInitEvent, PlanetTasks } from '../planet.api';
import { countRequests, judgeRequestRed } from './request-red';

const guild = PlanetDataMgr.instance;

/** The steps of hand guides that a tap on the info button completes. */
export const infoSteps: readonly GuideStep[] = ['planetDressUp_planetInfoBtn', 'autoKickOut_planetInfoBtnKick'];

/** The two bars of buttons over the lobby. */
export class PlanetUi extends Component {
  backBtn!: UiButton;
  setBtn!: UiButton;
  chatBtn!: UiButton;
  infoBtn!: UiButton;
  startBtn!: UiButton;
  /** The bars wait outside the screen until `showUIs`. */
  topUIContentNode!: Node;
  bottomUIContentNode!: Node;
  /** Other features' buttons, which come with the bars. */
  sidesNode!: Node;

  protected override onLoad(): void {
    this.backBtn.onClick(leave, SECOND);
    this.setBtn.onClick(() => openDialog(ResConfig.setupPop, { setupType: SetupType.Planet }), SECOND);
    this.chatBtn.onClick(openChat, SECOND);
    this.infoBtn.onClick(openInfo, SECOND);
    this.startBtn.onClick(() => openDialog(ResConfig.planetQuickPlayPop), SECOND);
  }

  protected override onEnable(): void {
    this.chatBtn.node.active = guild.chatOpenStatus;
    PlanetInfoInitEvent.on(this.init, this);
  }

  protected override onDisable(): void {
    PlanetInfoInitEvent.off(this.init, this);
  }

  /** Runs at each snapshot of the guild. */
  init(): void {
    this.judgeManagersDots();
    use(PlanetTasks)?.judgeHasRedTag();
    const own = guild.getPlanetOwnInfo();
    if (own?.LastUpdateJobTime && own.lastLoginTime) this.showJobChangeTip();
  }

  /** Managers get red dots for applicants and furniture. Other members, former managers too, get neither. */
  judgeManagersDots(): void {
    if (guild.isSelfHasAdmin()) void judgeRequestRed();
    else countRequests();
    guild.setNoCheckedFurnitureRedDot();
  }

  showUIs(): void {
    for (const bar of [this.topUIContentNode, this.bottomUIContentNode]) {
      bar.active = true;
      tween(bar).to(0.5, { y: 0 }, { easing: 'sineOut' }).start();
    }
    this.sidesNode.active = true;
    tween(this.sidesNode).to(0.5, { opacity: 255 }).start();
  }

  showJobChangeTip(): void {
    const own = guild.getPlanetOwnInfo();
    if (own) tell(own.job === EJob.Chief ? `您已成为${guild.getJobLanguage(own.job)}` : '您的身份已发生变化');
  }
}

function openChat(): void {
  reportTACommon('planet', { button: 1 });
  openDialog(ResConfig.planetChatPop);
}

function openInfo(): void {
  reportTACommon('planet', { button: 2 });
  openDialog(ResConfig.planetMessagePop);
  infoSteps.some(completeStep);
}

function leave(): void {
  // Before `exitPlanet`, which leaves the chat channel.
  use(Chat)?.reqSeenMsg(EChatChannelT.Planet);
  guild.exitPlanet();
}
