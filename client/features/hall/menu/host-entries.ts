import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import type { Node } from '#engine';
import { TtServer } from '#host/douyin/tt-server';
import { QqSdk } from '#host/qq/qq-sdk';
import { type MenuEntryLook, menuEntry } from '#live/entrance/menu-entry';

/** Seconds in which the menu slides in. */
const SLIDING = 0.2;

/** Adds the lines that only the app has in which the game runs. */
export function hostEntries(list: Node): void {
  const add = (zIndex: number, look: MenuEntryLook, open?: () => void): Node =>
    list.addChild(Object.assign(menuEntry(look, open).node, { zIndex }));
  if (isPlatform(Platform.qq)) {
    add(100, { name: '频道', picture: 'menu/channel' }, () => {
      QqSdk.qqOpenPage();
      reportTACommon('race_click', { action: 12 });
    });
  }
  if (isPlatform(Platform.tt))
    add(190, { name: '咪波咪波客服', picture: 'menu/service' }).add(TtServer, { delay: SLIDING });
}
