import { assets, type EngineOptions, Json, type Machine, Prefab, stage, startEngine } from '#engine';
import { colours } from '#ui/theme';
import { prefabs } from './prefabs';
import { DialogConfirmTip } from './ui/confirm/dialog-confirm-tip';

/** Starts the game on a machine. Each kind of host has its own few lines that call this. */
export async function play(on: Machine, options?: EngineOptions): Promise<void> {
  await startEngine(on, { background: colours.sky, ...options });
  assets.prefabs = prefabs;
  await assets.open('content/resources.json');
  const prefab = await assets.load('pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip', Prefab);
  const notice = (await assets.loadRemote('datas/notice_v2.json', Json)).content as { zh: string[] };
  const dialog = prefab.addRef().instantiate();
  dialog.setPosition(stage.visible.width / 2, stage.visible.height / 2);
  stage.root.addChild(dialog);
  dialog.get(DialogConfirmTip)!.init({ content: notice.zh.join('\n') });
}
