/*
 * Puts the event's sticker in the hall and hangs the large display on it. The base class calls a
 * hook for each phase of the activity: before and during the run the display is shown, afterwards
 * it is hidden. The display's prefab is loaded the first time it is needed and then kept, so later
 * phases merely switch its container on or off.
 */
import { AssetHandler } from '#core/assets/asset-handler';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Node, Prefab, tween } from '#engine';
import { ActivityMainBtn } from '#live/button/activity-main-btn';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';
import { picture } from '#ui/kit';
import { CardCollection } from '../card/card.api';
import { DISPLAY, SpringFortuneMgr, SpringFortunePrePop } from './spring-fortune-mgr';

const fortune = SpringFortuneMgr.instance;

/** The fortune's sticker in the hall. It loads the display, which stands above the middle of the sticker's row. */
class SpringFortuneMainBtn extends ActivityMainBtn {
  effectNode!: Node;
  fortuneContainer!: Node;
  override activityType = fortune.activityType;

  /**
   * Set when loading starts, not when it ends, so that a second phase change in between doesn't
   * load another display.
   */
  private hasDisplay = false;

  protected override onLateUpdate(): void {
    // Cancels the sticker's own offset: at x 200 the container gets -200 and so stays in the
    // middle of the row. It is repeated in the late update because the sticker's place can change.
    this.fortuneContainer.x = -this.node.x;
  }

  protected override preActivity(): void {
    super.preActivity();
    this.showDisplay();
  }

  protected override openActivity(): void {
    super.openActivity();
    this.showDisplay();
  }

  /** An ended run has nothing to display. */
  protected override settleActivity(): void {
    super.settleActivity();
    this.fortuneContainer.active = false;
  }

  protected override noActivity(): void {
    super.noActivity();
    this.fortuneContainer.active = false;
  }

  protected override onTouchMainBtnWhenPre(): void {
    openDialog(SpringFortunePrePop);
  }

  protected override onTouchMainBtnWhenOpen(): void {
    use(CardCollection)?.openSeason();
  }

  protected override onTouchMainBtnWhenSettle(): void {
    tell('活动已结束');
  }

  private showDisplay(): void {
    // When a run ends, the manager stops following the calendar. This starts it again.
    fortune.init();
    // Undoes the hiding by an ended run, and so must come before the return for a display that
    // already exists.
    this.fortuneContainer.active = true;
    if (this.hasDisplay) return;
    this.hasDisplay = true;
    new AssetHandler(DISPLAY, Prefab, this).loadOnComplete((display) => {
      this.fortuneContainer.addChild(display.instantiate());
      // The sparkles appear together with the display, and turn once every 12 seconds.
      this.effectNode.active = true;
      tween(this.effectNode)
        .forever(tween(this.effectNode).by(12, { angle: -360 }))
        .start();
    });
  }
}

export default stickerPrefab(() => {
  const look = { name: '集五福', picture: 'spring-fortune/image/entrance', paint: 'sun' } as const;
  const { node, mainBtn, remainTimeLabel } = sticker(look);
  const glow = { name: 'effect', y: 10, zIndex: -1, active: false };
  const effectNode = picture(mainBtn.node, 'spring-fortune/image/sparkles', glow).node;
  // The negative `zIndex` places the display behind the sticker, which stays visible in front.
  const fortuneContainer = node.addChild(new Node({ name: 'display', y: 144, zIndex: -1 }));
  return node.add(SpringFortuneMainBtn, { mainBtn, remainTimeLabel, effectNode, fortuneContainer }).node;
}, 'spring-fortune-entrance');
