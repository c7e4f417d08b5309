/*
 * Registers what the host apps add to the game: an act, the dialogs under their keys, and the
 * guests that take places in the hall and in the end dialogs. The prefabs are behind import
 * functions, so their code loads only when one of them is called. Each guest has a platform test
 * in `when`, and some of the prefabs ask the app further questions themselves before they show.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { getItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { ActivityInfoUpdateEvent } from '#live/activity-data-mgr';
import type { FeatureFile } from '#live/feature-file';
import { UserDataManager } from '#net/user-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { KS_DESKTOP_ENTRANCE, KsAddDesktopAct } from './kuaishou/ks-add-desktop-act';

const inDouyin = () => isPlatform(Platform.tt);
const hasSidebar = () => inDouyin() || isPlatform(Platform.ks);
/**
 * Douyin isn't in the list: its end dialogs get a prefab of their own, at order 20.
 */
const canShare = () => [Platform.wx, Platform.qq, Platform.ios, Platform.android].some((each) => isPlatform(each));

async function pointToGameStation(): Promise<void> {
  if (!inDouyin()) return;
  // The system info must be there before `checkIsDouyin` is asked, as several apps run on the same
  // platform.
  await UserDataManager.instance.getSystemInfo();
  const isNew = UserDataManager.instance.checkIsDouyin() && !getItem(STORAGEKEY.TtGameStationClick);
  // Writes 0 as well as 1, so a later update clears the dot once the click is saved.
  RedDotManager.instance.setRedDotCount('game,menu,ttGameStation', Number(isNew));
}

/** What single apps offer around the game, mostly for a gift: their sidebar, feed, recordings, desktop and shares. */
export const hostGifts: FeatureFile = {
  start() {
    // By then the hall has its data, and the player is known.
    ActivityInfoUpdateEvent.on(pointToGameStation);
  },
  acts: [KsAddDesktopAct],
  prefabs: {
    // Both keys lead to one prefab, which takes what differs between the two apps from
    // `sidebar()`.
    ttSidebarPop: () => import('./sidebar/sidebar-pop.prefab'),
    ksSidebarPop: () => import('./sidebar/sidebar-pop.prefab'),
    ttFeedPushPop: () => import('./douyin/dialog-tt-feedpush.prefab'),
    ttFollowPop: () => import('./douyin/dialog-tt-follow-pop.prefab'),
    ttFriendCoin: () => import('./douyin/dialog-tt-friend-coin.prefab'),
    ttRecordTipPop: () => import('./record/tt-record-tip-pop.prefab'),
    ttRecordPop: () => import('./record/tt-record-pop.prefab'),
    shareNodePop: () => import('./share/share-node-pop.prefab'),
    [KS_DESKTOP_ENTRANCE]: () => import('./kuaishou/add-desktop-btn.prefab'),
  },
  guests: [
    { at: 'hall/menu', order: 110, when: hasSidebar, res: () => import('./sidebar/menu-entry.prefab') },
    { at: 'hall/menu', order: 120, when: inDouyin, res: () => import('./douyin/tt-gamestation-btn.prefab') },
    { at: 'hall/menu', order: 130, when: inDouyin, res: () => import('./record/main-tt-record-btn.prefab') },
    { at: 'hall/top-left', order: 13, when: inDouyin, res: () => import('./douyin/tt-feedpush-btn.prefab') },
    { at: 'hall/top-right', order: 40, when: inDouyin, res: () => import('./douyin/tt-video-account-btn.prefab') },
    { at: 'match/end-edges', order: 20, when: inDouyin, res: () => import('./douyin/game-end.prefab') },
    { at: 'match/end-edges', order: 21, when: canShare, res: () => import('./share/game-end.prefab') },
  ],
};
