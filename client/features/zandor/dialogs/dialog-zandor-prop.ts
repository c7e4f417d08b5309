/*
 * Fills one dialog for two kinds of prop and trades the prop for a video. init picks the words and
 * the picture by type, then hands the grant a callback that gives the prop through `cb` and closes
 * the dialog. If no video succeeds, `cb` isn't called.
 */
import type { Dialogs } from '#core/res-config';
import type { Label, Node } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import type { Grant } from '../../small-games/small-games.api';
import { ZandorPropType } from '../board/zandor-prop';

/**
 * Each type that can be offered needs an entry, since init takes the entry apart without a check.
 */
const props = {
  [ZandorPropType.cue]: { title: '提示道具', line: '提示一张可以消除的牌', picture: 'rewardIcon/prop_cue' },
  [ZandorPropType.random]: { title: '洗牌道具', line: '随机打乱所有的牌', picture: 'rewardIcon/prop_random' },
};

/** Offers hints or a shuffle. It stays open while a video is loading. */
export class DialogZandorProp extends UiDialog<Dialogs['zandorPropPop']> {
  closeBtn!: UiButton;
  thanksBtn!: UiButton;
  grant!: Grant;
  itemSprite!: Node;
  titleLabel!: Label;
  textLabel!: Label;

  override init({ type, cb }: Dialogs['zandorPropPop']): void {
    const { title, line, picture } = props[type];
    this.titleLabel.text = title;
    this.textLabel.text = line;
    void showPicture(this.itemSprite, picture);
    // Both ways out do nothing while isAdOut is true, so the dialog is still there when the
    // video's result arrives.
    for (const button of [this.closeBtn, this.thanksBtn]) button.onClick(() => this.grant.isAdOut || this.close());
    const grant = (): void => {
      cb();
      this.close();
    };
    this.grant.init({ game: 'zandor', name: 'Zandor道具', grant });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    /** `cb` gives the player the prop. */
    zandorPropPop: { type: ZandorPropType; cb(): void };
  }
}
