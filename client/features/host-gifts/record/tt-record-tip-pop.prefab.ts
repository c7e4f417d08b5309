/*
 * Tells players that their games are filmed, and sends them into a daily game. The parcel supplies
 * the look and its only button, which the class below takes over on loading. No film is handled
 * here.
 */
import { GAMETYPE } from '#core/game/game-type';
import { prefab } from '#engine';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { onCushion, PARCEL, parcel } from '../parcel';

/** Tells players that games are filmed, and begins one. */
class TtRecordTipPop extends UiDialogCloseable {
  playBtn!: UiButton;

  protected override onLoad(): void {
    this.playBtn.onClick(() => {
      // The dialog only asks for the game by an event, and then gets out of the way.
      GoToGameTypeEvent.emit(GAMETYPE.GAMEDAILY);
      this.close();
    }, 2 * SECOND);
  }
}

export default prefab(() => {
  const { node, panel, close, go, cushion } = parcel('tt-record-tip', {
    title: '录屏分享',
    phone: 'record',
    words: '游戏过程将会自动录屏，可以\n将精彩瞬间分享给好友哦～',
    action: '开始游戏',
  });
  onCushion(cushion, 'clapper');
  return node.add(TtRecordTipPop, { popNode: panel, closeBtnArray: [close], playBtn: go.button }).node;
}, PARCEL);
