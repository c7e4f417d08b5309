import { Platform } from '#core/environment/platform-utils';
import { playIn } from '#host/testing';
import { guestOfHall } from '#live/testing';
import { scene } from '#testing';
import button from './debug-wx-status-share-btn.prefab';

export default {
  'status-share': scene({ plugIns: [guestOfHall(button)] }, async ({ taps, sees }) => {
    // Must come before the tap, since the button opens the dialog only when the platform is
    // WeChat.
    playIn(Platform.wx);
    await taps('测试分享');
    await sees('dialog-challenge-succ-share');
  }),
};
