/*
 * Builds the entrance sticker for the tasks, with the dot that the task manager defines. A tap on
 * its main button opens the dialog `ResConfig.planetTaskNewPop`.
 */
import { ResConfig } from '#core/res-config';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';
import { DOT } from './planet-task-mgr';

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '任务', picture: 'planet-task-entrance/sign', paint: 'sun', dot: DOT });
  node.name = 'task_btn';
  mainBtn.onClick(() => openDialog(ResConfig.planetTaskNewPop), SECOND);
  return node;
}, 'planet-task-entrance');
