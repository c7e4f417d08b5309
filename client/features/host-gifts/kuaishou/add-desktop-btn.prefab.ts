/*
 * Offers Kuaishou's players a shortcut on their desktop. On loading it asks the app about the
 * shortcut, and then either folds itself away or, before the first tap ever, shows a pointing
 * hand. The tap saves a user setting, and the update of the settings removes the hand.
 */
import { settings, setUserSetting, userSetting } from '#core/player/user-setting';
import { KsSdk } from '#host/kuaishou/ks-sdk';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { pointingHand } from '#ui/guide/guide-hand-ui';

/** The entrance for players who have no shortcut yet. A hand points to it until the first tap. */
class AddAddDesktopBtn extends ActEntranceComp {
  override onTouchMainBtn(): void {
    void setUserSetting('has_request_ks_add_desktop', 1);
    super.onTouchMainBtn();
  }

  protected override async onLoad(): Promise<void> {
    if (await this.wait(KsSdk.checkAddDesktopPermission())) {
      this.mainBtn.node.active = false;
      // Hiding the button alone would leave the node's height as a gap.
      this.node.height = 0;
    } else if (userSetting.has_request_ks_add_desktop !== 1) {
      const hand = pointingHand(this.node, { scale: 0.6 });
      // Bound to the hand, not to the entrance. The check matters because updates of other
      // settings arrive here too.
      settings.UpdateEvent.on(() => void (userSetting.has_request_ks_add_desktop && hand.destroy()), hand);
    }
  }
}

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '加到桌面', picture: 'host-entrances/desktop', paint: 'mint' });
  return node.add(AddAddDesktopBtn, { mainBtn }).node;
}, 'host-entrances');
