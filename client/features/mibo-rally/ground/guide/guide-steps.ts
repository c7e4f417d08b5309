import { ResConfig, type ResStruct } from '#core/res-config';
import type { Node } from '#engine';
import type { UiButton } from '#ui/button/ui-button';
import { PopManagerNew } from '#ui/dialog';
import type { GiftDialog } from '#ui/reward/gift-dialog';
import type { DialogMiboRallyAward } from '../../dialogs/award/dialog-mibo-rally-award';
import type { DialogMiboRallyTrackInfo } from '../../dialogs/track-info/dialog-mibo-rally-track-info';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewGuideStepE as Step } from '../../manager/rally-knowledge';
import { getRallyCache } from '../../rally-cache';
import { resConfig } from '../../rally-res';
import { chineseConfig } from '../../rally-texts';
import type { MiboRallyBattleItem } from '../track/mibo-rally-battle-item';

/** What the guide points at on the rally's screen. */
export interface GuideTargets {
  tracks: readonly MiboRallyBattleItem[];
  exchangeBtn: UiButton;
  refreshBtn: UiButton;
}

export interface GuideStep {
  /** The control to tap, once it stands on the screen. */
  control(screen: GuideTargets): UiButton | undefined;
  /** Where the hand points, if not at the control, and how far above it. */
  spot?(screen: GuideTargets): Node;
  offsetY?: number;
  /** The hand comes half a second later. */
  isLate?: boolean;
  /** If undefined, the last tip stays. An empty one hides the box. */
  tip?: string;
  tipY?: number;
  /** The size of the area to tap. If undefined, the last size stays. */
  size?: readonly [width: number, height: number];
  /** This step and the next one share their number of polls. */
  keepsCount?: boolean;
  /** What the tap does besides using the control and beginning the next step. */
  afterTap?(): void;
}

const { itemName } = chineseConfig;
const TRACK = 2;
const BUTTON = [230, 80] as const;

/** The dialogs that the guide opens. */
export const guideDialogs: readonly ResStruct[] = [
  resConfig.trackInfoPop,
  resConfig.itemNewPop,
  resConfig.award,
  ResConfig.itemNewPop,
];

const standing = <Dialog>(res: ResStruct) => PopManagerNew.instance.getStanding(res) as Dialog | undefined;

/** The button of a gift, once it is there. It pops up a moment after its dialog has opened. */
function confirmOf(res: ResStruct): UiButton | undefined {
  const confirm = standing<GiftDialog>(res)?.confirm;
  return confirm?.node.scale === 1 ? confirm.button : undefined;
}

export const guideSteps: Partial<Record<Step, GuideStep>> = {
  [Step.touch_track]: {
    control: ({ tracks }) => tracks[TRACK]?.itemBtn,
    spot: ({ tracks }) => tracks[TRACK]!.moveNode,
    offsetY: 70,
    isLate: true,
    tip: `点击拉取${itemName}`,
  },
  [Step.touch_add_btn]: {
    control: () => standing<DialogMiboRallyTrackInfo>(resConfig.trackInfoPop)?.addWorkerBtn,
    tip: '派遣小咪波数量越多，拉取速度越快哦～',
    // The tip takes the place of the raiders, who are missing here. Higher up it would hide the worker that is sent.
    tipY: 52,
    size: [90, 90],
  },
  [Step.touch_confirm_btn]: {
    control: () => standing<DialogMiboRallyTrackInfo>(resConfig.trackInfoPop)?.confirmBtnArray[0],
    isLate: true,
    size: BUTTON,
  },
  [Step.touch_gold_reward_btn]: {
    control: () => confirmOf(resConfig.itemNewPop),
    isLate: true,
    tip: '',
    size: BUTTON,
  },
  [Step.touch_exchange_btn]: {
    control: ({ exchangeBtn }) => exchangeBtn,
    tip: '前往兑换大奖！',
    afterTap() {
      if (getRallyCache().taskStarAmount < 1) return;
      for (let skipped = 0; skipped < 2; skipped++) MiboRallyNewManager.instance.addGuideStep();
    },
  },
  [Step.touch_receive_btn]: {
    control: () => standing<DialogMiboRallyAward>(resConfig.award)?.firstClaimBtn,
    isLate: true,
    tip: '点击领取奖励吧～',
    tipY: -440,
    size: [230, 180],
    keepsCount: true,
  },
  [Step.touch_exchange_close_btn]: {
    control: () => confirmOf(ResConfig.itemNewPop),
    isLate: true,
    tip: '',
    keepsCount: true,
    afterTap: () => PopManagerNew.instance.close(resConfig.award),
  },
  [Step.touch_refresh_btn]: {
    control: ({ refreshBtn }) => refreshBtn,
    tip: `点击刷新可以刷新场景内${itemName}！`,
    tipY: 0,
  },
};
