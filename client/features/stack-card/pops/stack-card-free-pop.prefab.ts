/*
 * Shows how long the free games last and offers two ways into the pool: directly, or by way of the
 * planet. `init` looks up the activity and starts the countdown, and `end` closes the dialog with
 * a message when the activity is over or was not found. Both buttons close the dialog after
 * sending the player on.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { formatTimeLeft } from '#core/text/time-texts';
import { type Label, prefab } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { button, dialog, picture, pill, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { EPlanetTipType, MainPlanetClickEvent, Planet } from '../../planet/planet.api';
import type { StackCardLaunch } from '../stack-card.api';
import { LimitFreeCode, StackCardDataMgr } from '../stack-card-data-mgr';

const go = (launch: StackCardLaunch) => GoToGameTypeEvent.emit(GAMETYPE.GAME_StackCard, launch);
/**
 * Returns a function instead of reporting at once, so the code is sent only when the planet's
 * callback is called.
 */
const track = (code: LimitFreeCode) => () => StackCardDataMgr.instance.trackLimitFreeActCode(code);

/** Invites the player to the pool while games are free. */
class StackCardFreePop extends UiDialogCloseable {
  timeTxt!: Label;
  freeBtn!: UiButton;
  planetBtn!: UiButton;

  override init(): void {
    this.freeBtn.onClick(() => this.freePlay(), 2 * SECOND);
    this.planetBtn.onClick(() => this.gotoPlanet(), 2 * SECOND);
    // Without a status there is no end time to count down to, so the dialog closes again during
    // `init`.
    const run = ActivityDataMgr.instance.getActivityStatus(EActivityType.StackCardActivity);
    if (run) countdown(this.timeTxt, run.endTime, { format: formatTimeLeft, onEnd: () => this.end('活动已结束') });
    else this.end('活动未开启');
  }

  private freePlay(): void {
    go({ quickPlay: true });
    this.close();
  }

  private gotoPlanet(): void {
    const offer = { isForce: true, tipType: EPlanetTipType.normal, isQuickJoin: true };
    const answers = { closeCb: track(LimitFreeCode.declinedGuild), joinCb: track(LimitFreeCode.joinedGuild) };
    // A player who is already in a planet goes straight to the pool. Everyone else, also when the
    // `Planet` feature is absent, gets the planet's click event, with callbacks that report
    // whether they joined or declined.
    if (use(Planet)?.inPlanet) go({ isFromLimitFree: true });
    else MainPlanetClickEvent.emit({ ...offer, ...answers });
    this.close();
  }

  private end(why: string): void {
    tell(why);
    this.close();
  }
}

export default prefab(() => {
  const { node, panel, close } = dialog('stack-card-free-pop', '多捞点', 605, 830);
  picture(panel, 'stack-card-pops/free', { y: 190 });
  const timeTxt = pill(panel, '', { name: 'time', y: 52, width: 280 }).label;
  text(panel, '活动期间内，游玩泳池救援玩法，不收取星球币。', texts.line, { y: -52, width: 500, wrap: true });
  const freeBtn = button(panel, '免费畅玩', { size: 'large', y: -186 }).button;
  const planetBtn = button(panel, '在小星球游玩', { paint: 'mint', width: 360, y: -316 }).button;
  // `planetBtn` is not in `closeBtnArray`, because its handler has to choose a way before it
  // closes the dialog.
  return node.add(StackCardFreePop, { popNode: panel, closeBtnArray: [close], timeTxt, freeBtn, planetBtn }).node;
}, 'stack-card-pops');
