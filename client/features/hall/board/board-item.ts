/*
 * Fills a poster with one announcement and handles its button for reminders. `BoardPop` calls
 * `setData` right after building the poster; the picture arrives later, and nothing waits for it.
 * A tap on the button leads to `WXSubscribe`, which keeps an acceptance in the user's data, so
 * that later taps are answered without asking WeChat again.
 */
import { getEnvConfig } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { Component, type Node, type RichText, tween } from '#engine';
import { requestSubscribeMessage } from '#host/sdk';
import { UserDataManager } from '#net/user-data-manager';
import type { UiButton } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import type { BoardEntry } from './board';

/** One poster on the wall. */
export class BoardItem extends Component {
  /** Stays blank if the entry's picture can't be loaded. */
  sp!: Node;
  descTxt!: RichText;
  detailTxt!: RichText;
  newTag!: Node;
  subscriptionBtn!: UiButton;

  setData({ boardId, desc, detail, subscriptionId = '' }: BoardEntry, isNew: boolean): void {
    this.descTxt.text = desc;
    this.detailTxt.text = detail;
    this.newTag.active = isNew;
    if (isNew) {
      // A beat takes 0.2 seconds. Two beats and a rest of one second make a cycle of 1.4 seconds.
      const beat = tween(this.newTag).to(0.1, { scale: 1.4 }).to(0.1, { scale: 1 });
      tween(this.newTag).forever(tween(this.newTag).repeat(2, beat).delay(1)).start();
    }
    void showPicture(this.sp, `${getEnvConfig().cfgHost}images/board/${boardId}.png`);
    // An entry without a `subscriptionId` gets the default '', which hides the button in WeChat
    // too.
    this.subscriptionBtn.node.active = subscriptionId !== '' && getPlatform() === Platform.wx;
    this.subscriptionBtn.onClick(() => void this.WXSubscribe(subscriptionId));
  }

  async WXSubscribe(templateId: string): Promise<void> {
    const user = UserDataManager.instance;
    if (user.getSubscriptionsSettingOnce(templateId) === 'accept') return tell('您已成功订阅游戏更新提醒');
    const isAccepted = await requestSubscribeMessage([templateId]);
    // Only an acceptance is stored. After a refusal, the next tap asks again.
    if (isAccepted) user.setSubscriptionsSettingOnce(templateId, 'accept');
    tell(isAccepted ? '订阅成功' : '订阅失败');
  }
}
