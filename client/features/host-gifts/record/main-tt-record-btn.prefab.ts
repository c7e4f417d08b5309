/*
 * Adds a camera to the hall's menu that opens the dialog about filmed games. The feature lets it
 * in on Douyin's whole platform, so the gate here narrows that down to the apps that
 * `checkIsDouyin` accepts.
 */
import { ResConfig } from '#core/res-config';
import { prefab } from '#engine';
import { gated } from '#live/entrance/gate';
import { menuEntry } from '#live/entrance/menu-entry';
import { UserDataManager } from '#net/user-data-manager';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';

/** `MainTtRecordBtn`: tells players that games are filmed. */
export default prefab(() => {
  const { node } = menuEntry({ name: '录屏', picture: 'host-entrances/camera', pause: 2 * SECOND }, () =>
    openDialog(ResConfig.ttRecordTipPop, {}, { inTurn: true }),
  );
  return gated(node, () => UserDataManager.instance.checkIsDouyin());
}, 'host-entrances');
