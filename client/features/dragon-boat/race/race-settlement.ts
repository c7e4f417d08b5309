import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { getItem } from '#core/save/items';
import { assets, Component, Node, Sprite, tween } from '#engine';
import { openDialog } from '#ui/dialog';
import { picture, tag } from '#ui/kit';
import { EPlanetTipType, Planet } from '../../planet/planet.api';
import { PlanetDressUpPopConfig } from '../../planet-furniture/planet-furniture.api';
import { DragonBoatDataMgr, EDragonBoatActivityMaskValue } from '../dragon-boat-data-mgr';
import { DragonBoatBaseConfig as config, PRIMARY_BOAT_WIDTH } from '../room/base-config';
import type { DragonBoatRace } from './dragon-boat-race';
import type { DragonBoatRaceFlyRewardManager } from './fly-reward';
import { closeRace } from './race-controls';
import { orderAt } from './scenery';

/** The zongzi for the three places. Each has a picture of its own. */
const REWARDS = [5, 3, 1];
export const MARKER_WIDTH = 160;

const race = DragonBoatDataMgr.instance;
const { noFirstVoucherAward } = EDragonBoatActivityMaskValue;

/** What follows the finish of a settled room: each team reaches its prize, and the player's flies to its button. */
export class RaceSettlement extends Component {
  scene!: DragonBoatRace;
  rewardFlyMgr!: DragonBoatRaceFlyRewardManager;
  /** True if the markers fade in while they rise. Otherwise they are visible at once. */
  fadesMarkers = false;

  /** The markers, by lane. */
  private rewardItemArray: Node[] = [];
  private isJumpToFinish = false;

  cloneRewardNode(): void {
    const { boats, camera, curBoatsData, curMaxSumMoveDistance } = this.scene;
    const x = MARKER_WIDTH + PRIMARY_BOAT_WIDTH / 2 + curMaxSumMoveDistance + 100;
    this.rewardItemArray = curBoatsData.map(({ rewardAmount }, lane) => {
      const { y } = boats[lane]!.node;
      const marker = camera.track.addChild(new Node({ name: 'marker', x, y: y - 180, opacity: 0, zIndex: orderAt(y) }));
      const place = REWARDS.indexOf(rewardAmount);
      if (place < 0) return marker;
      picture(marker, `dragon-boat/marker-${place}`, { name: 'pic-1', y: 100 });
      tag(marker, `x${rewardAmount}`, 'sun', { x: 56, y: 48 });
      return marker;
    });
  }

  /** Puts all vehicles at the line at once, each before its prize. */
  skip(): void {
    const { scene } = this;
    this.isJumpToFinish = true;
    scene.endLineNode.height = 0;
    for (const [lane, boat] of scene.boats.entries()) {
      this.showRewardItem(lane);
      boat.immediatelyToFinishPos(true, scene.curMaxSumMoveDistance);
    }
    scene.moveCameraTo(scene.curMaxSumMoveDistance);
  }

  async excuteSettlement(): Promise<void> {
    const { camera, curMaxSumMoveDistance: distance, endLineNode, curBoatsData } = this.scene;
    camera.moveTo(config.userBoatOffsetInScreen - distance - 250, config.runtimeSetting.onceMoveDuration / 4);
    await tween(endLineNode).to(0.5, { height: 5 }, { easing: 'sineIn' }).start();
    endLineNode.get(Sprite)!.enabled = false;
    this.showRewardItem(curBoatsData.findIndex(({ rank }) => rank === 0));
    if (!this.isJumpToFinish) await this.keepMoveOtherBoats();
    void this.actSettlementGetReward();
  }

  private async keepMoveOtherBoats(): Promise<void> {
    await this.wait(config.delayTimeOfKeepMoving);
    for (const [lane, boat] of this.scene.boats.entries()) {
      const seconds = boat.keepMovingToFinishLine(this.scene.curMaxSumMoveDistance);
      if (seconds > 0) this.scheduleOnce(() => this.showRewardItem(lane), seconds + 0.5);
    }
    await this.wait(3);
  }

  private showRewardItem(lane: number): void {
    const marker = this.rewardItemArray[lane]!;
    const { y } = this.scene.boats[lane]!.node;
    // The rewards have flown already, so the marker of a team that arrives late doesn't show.
    if (marker.scale < 1) return;
    if (!this.fadesMarkers) marker.opacity = 255;
    tween(marker)
      .to(0.4, { y, opacity: 255 }, { easing: 'sineIn' })
      .to(0.2, { y: y + 10 })
      .to(0.2, { y })
      .start();
  }

  private async actSettlementGetReward(): Promise<void> {
    const { scene } = this;
    scene.controls.showBottomNode();
    await this.wait(0.6);
    this.rewardFlyMgr.node.active = true;
    await this.wait(0.5);
    await this.flyRewards();
    if (this.judgeShowBeKickedTip()) return;
    scene.camera.moveTo(scene.selfOffset - scene.ownBoat.node.x, 0.8, 'linear');
    if (scene.activityIsSettle) {
      openDialog(race.resConfig.DragonBoatAwardPop, { activityIsSettle: true });
      return;
    }
    scene.controls.showRedTag();
    scene.ownBoat.showLikeBtn();
  }

  private async flyRewards(): Promise<void> {
    const { rewardAmount, voucherAmount } = this.scene.activityData!;
    if (rewardAmount === 0 && voucherAmount === 0) return;
    for (const marker of this.rewardItemArray) tween(marker).to(0.3, { scale: 0 }).start();
    const mask = race.maskValueMgr;
    const isFirst =
      !this.scene.activityIsSettle && voucherAmount > 0 && mask?.getValueAt(noFirstVoucherAward) === false;
    await this.rewardFlyMgr.startFly(rewardAmount, voucherAmount, isFirst);
    if (!isFirst) return;
    mask.changeMaskValueAt(true, noFirstVoucherAward);
    await this.wait(showFirstVoucherPop());
    await this.rewardFlyMgr.resumeItems();
  }

  /** Tells players that they were removed from their guild. Those who left by choice have no stored `planetLevel`. */
  private judgeShowBeKickedTip(): boolean {
    const planet = use(Planet);
    if (!planet || planet.inPlanet || getItem('planetLevel') === null) return false;
    planet.openJoinPop({ isForce: true, tipType: EPlanetTipType.beKicked });
    closeRace();
    return true;
  }
}

/** Resolves even if the dialog can't open. It has a queue of its own, because the race may hold the main one. */
function showFirstVoucherPop(): Promise<void> {
  const data = {
    title: '获得奖励',
    itemName: '限定星球装扮兑换券',
    desc: '星球奖励，用于兑换星球装扮',
    sp: assets.picture('dragon-boat/voucher'),
    closeCb: () => reportTACommon('dragon_click', { action: 25 }),
  };
  const turn = { inTurn: true, queue: 'obtainNewFurniture' } as const;
  return openDialog(PlanetDressUpPopConfig.obtainNewFurniture, data, turn).closed;
}
