import { ResConfig } from '#core/res-config';
import { prefab } from '#engine';
import { TtSdk } from '#host/douyin/tt-sdk';
import { gated } from '#live/entrance/gate';
import { sticker } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';

/** `TTFeedPushBtn`: for players who haven't subscribed. */
export default prefab(
  () => {
    const { node, mainBtn } = sticker({ name: '订阅有礼', picture: 'host-entrances/bell', paint: 'sun' });
    const succ = () => node.destroy();
    mainBtn.onClick(() => openDialog(ResConfig.ttFeedPushPop, { succ }), 500);
    return gated(node, async () => !(await TtSdk.checkFeedSubscribeStatus()));
  },
  'act',
  'host-entrances',
);
