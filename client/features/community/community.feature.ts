/*
 * Registers the community with the game: the manager behind `GameClub`, its dialogs, and its
 * buttons in the hall. The views sit behind dynamic imports, so their modules load when first
 * asked for.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import type { FeatureFile } from '#live/feature-file';
import { WxGameClubManager } from './club/wx-game-club-manager';
import { GameClub } from './community.api';

/**
 * A function rather than a constant, so the platform is looked up when a guest's condition is
 * checked and not while this module loads.
 */
const when = () => isPlatform(Platform.wx);

/** The game's community in WeChat: the game circle with missions, the club's timeline, and the maker's accounts. */
export const community: FeatureFile = {
  start() {
    GameClub.manager = WxGameClubManager.instance;
  },
  prefabs: {
    miboCommunityPop: () => import('./board/mibo-community-pop.prefab'),
    wxPublicAccount: () => import('./board/wx-public-account.prefab'),
    gameCircleTaskAuthGuidePop: () => import('./circle/auth-guide-pop.prefab'),
    wxClubAuthPop: () => import('./club/wx-club-auth-pop.prefab'),
  },
  guests: [
    { at: 'hall/menu', order: 80, when, res: () => import('./board/mibo-community-btn.prefab') },
    { at: 'hall/top-left', order: 40, when, res: () => import('./circle/circle-btn.prefab') },
    { at: 'hall/bottom-right', order: 50, when, res: () => import('./board/wx-video-account-btn.prefab') },
  ],
};
