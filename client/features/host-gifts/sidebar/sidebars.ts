/*
 * Gathers what differs between the sidebar dialogs of two host apps into one record each, so that
 * the same code can serve both. `sidebar()` picks the record by platform: Kuaishou gets its own,
 * and every other platform gets the Douyin one. That is why Douyin's `isOffered` also asks whether
 * the player is on Douyin.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { tt } from '#host/douyin/tt';
import { ks } from '#host/kuaishou/ks-sdk';
import type { LaunchOptions } from '#host/launch-options';
import * as wire from '#messages/promotion';
import { UserDataManager } from '#net/user-data-manager';

const switches = GameModelDataManager.instance;
const isKsSidebar = ({ from }: LaunchOptions): boolean => from === 'sidebar_new';

/** `TtSidebarPop` and `KsSidebarPop` are one dialog. These are all their differences. */
const sidebars = {
  douyin: {
    app: tt,
    dialog: ResConfig.ttSidebarPop,
    dayFlag: STORAGEKEY.TtSidebarClick,
    folder: 'dy',
    Info: wire.SS2C_GetDouYinSidebarAward_Ack,
    Claim: wire.PS2C_ClaimDouYinSidebarAward_Ack,
    // Unlike Kuaishou, where `from` answers both questions, Douyin uses two separate launch
    // fields, so one check can hold without the other.
    hasLaunched: ({ scene }: LaunchOptions) => scene === '021036',
    hasBroughtBack: ({ location }: LaunchOptions) => location === 'sidebar_card',
    // The host is asked last, and not at all when an earlier condition fails. A reply without
    // `isExist` gives undefined, which counts as not offered.
    isOffered: async () =>
      UserDataManager.instance.checkIsDouyin() &&
      switches.isOpen('ttSidebarOpen') &&
      (await tt.ask<{ isExist?: boolean }>('checkScene', { scene: 'sidebar' })).isExist,
  },
  kuaishou: {
    app: ks,
    dialog: ResConfig.ksSidebarPop,
    dayFlag: STORAGEKEY.KsSidebarClick,
    folder: 'ks',
    Info: wire.SS2C_GetKuaiShouSidebarAward_Ack,
    Claim: wire.PS2C_ClaimKuaiShouSidebarAward_Ack,
    hasLaunched: isKsSidebar,
    hasBroughtBack: isKsSidebar,
    isOffered: async () =>
      switches.isOpen('ksSidebarOpen') &&
      (await ks.ask<{ available?: boolean }>('checkSliderBarIsAvailable')).available,
  },
} as const;

/** The sidebar of the app in which the game runs. */
export const sidebar = () => (isPlatform(Platform.ks) ? sidebars.kuaishou : sidebars.douyin);
