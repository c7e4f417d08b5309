import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { ServerStatus } from '#core/switches/server-status';
import { I18n } from '#core/text/i18n';
import { assets, type Node, scenes } from '#engine';
import { levelMapHooks } from '#net/level-maps';
import { openDialog, PopManagerNew } from '#ui/dialog';
import type { ConfirmTipData } from './dialog-confirm-tip';

/** Lets the floors below ask the player. The game calls this before anything else. */
export function askPlayers(): void {
  assets.onCodeLost = () => PopManagerNew.instance.offerRestart();

  let notice: Node | undefined;
  ServerStatus.instance.showClosed = (content) => {
    const showPopData: ConfirmTipData = {
      content,
      ok_str: I18n.instance.trans('common_confirm'),
      ok_action: () => scenes.end(),
      hideCancel: true,
      hideClose: true,
      isNotCloseWindow: true,
    };
    const option = { showPopData, onLost: () => tell(content) };
    // Players can't close this dialog, so a newer one replaces it.
    notice = PopManagerNew.instance.open(ResConfig.confirmTipPop, option, notice);
  };

  // Resolves also when the question doesn't load. Players can touch nothing until the game begins.
  levelMapHooks.showDeviceChange = () =>
    openDialog(ResConfig.commonSecondaryPop2, {
      title: I18n.instance.trans('common_hint'),
      substanceStr: '检测到您上局游戏还未结束，继续游戏将覆盖上局游戏结果。',
      confirmStr: '继续挑战',
      hideCancel: true,
      hideClose: true,
      showMascot: true,
    }).closed;
}
