import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { I18n } from '#core/text/i18n';
import { assets, events, type Label, type Sprite } from '#engine';
import { TtSdk } from '#host/douyin/tt-sdk';
import { Share } from '#host/share';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';

export enum SharePage {
  /** Only Douyin has it. */
  video = 1,
  link = 2,
}

interface ShareNodeData {
  type: SharePage;
  /** Called in Douyin with whether the player has shared, even if the dialog was closed meanwhile. */
  shareCb?: (isShared: boolean) => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    shareNodePop: ShareNodeData;
  }
}

const inWorld = (): boolean => GameManager.instance.gameType === GAMETYPE.GAME_WORLD;

/** Asks a player who is stuck to share the game, or a film of their last moves. */
export class ShareNodePop extends UiDialogCloseable<ShareNodeData> {
  title!: Label;
  words!: Label;
  shareSprite!: Sprite;
  shareBtn!: Button;

  override init({ type, shareCb }: ShareNodeData): void {
    const trans = (key: string) => I18n.instance.trans(key);
    const isVideo = isPlatform(Platform.tt) && type === SharePage.video;
    // In Douyin there is no page for any other type. A tap on the veil still closes the dialog.
    this.popNode!.active = !isPlatform(Platform.tt) || type in SharePage;
    const help = ['请好友帮忙', '干不过？没关系，可以让已经通关的朋友过来帮你过关哦～', 'help'];
    const link = inWorld() ? help : [trans('share'), trans('share_pop1'), 'share'];
    const [title, words, picture] = isVideo ? [trans('share_pop3'), trans('share_pop4'), 'film'] : link;
    this.title.text = title!;
    this.words.text = words!;
    this.shareSprite.picture = assets.picture(`share-pop/${picture}`);
    this.shareBtn.label.text = trans(isVideo ? 'share_pop5' : 'share_pop2');
    this.shareBtn.button.onClick(() => (isVideo ? shareVideo() : this.shareLink(shareCb)));
  }

  private shareLink(shareCb?: (isShared: boolean) => void): void {
    if (isPlatform(Platform.tt)) void TtSdk.shareTemplate().then(shareCb);
    else Share.shareMethod();
    this.close();
  }
}

function shareVideo(): void {
  if (inWorld()) reportTACommon('world_click', { action: 9 });
  events.emit(EMITKEY.TT_RECORD_CLIP_NEAR_SHARE);
}
