import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { playIn } from '#host/testing';
import { menuEntryPrefab } from '#live/entrance/menu-entry';
import type { FeatureFile } from '#live/feature-file';
import { scene } from '#testing';

/** Stand-ins for the entries that other features bring. No app has more than these, which are Douyin's. */
const others: FeatureFile = {
  guests: (
    [
      [100, '入口有奖', 'diamond'],
      [110, '游戏站', 'shop'],
      [120, '录屏', 'coin'],
    ] as const
  ).map(([order, name, icon]) => ({
    at: 'hall/menu',
    order,
    res: async () => ({ default: menuEntryPrefab({ name, picture: `ui/icon-${icon}` }, () => {}) }),
  })),
};

export default {
  open: scene(({ taps }) => taps('menu')),
  'every-entry': scene({ plugIns: [others] }, ({ taps }) => {
    playIn(Platform.tt);
    return taps('menu');
  }),
  'in-qq': scene(({ taps }) => {
    playIn(Platform.qq);
    return taps('menu');
  }),
  board: scene(({ open }) => open(ResConfig.boardPop)),
  'board-in-wechat': scene(async ({ open, drags }) => {
    playIn(Platform.wx);
    await open(ResConfig.boardPop);
    await drags('list', 0, 450);
  }),
  'empty-board': scene({ failures: { '/datas_test/gd_board_data.json': { body: [] } } }, ({ open }) =>
    open(ResConfig.boardPop),
  ),
  code: scene(({ open }) => open(ResConfig.exchangePop)),
  community: scene(({ open }) => open(ResConfig.communityPop)),
};
