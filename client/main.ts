import { assets, type EngineOptions, type Machine, machine, stage, startEngine } from '#engine';
import { colours } from '#ui/theme';
import { prefabs } from './prefabs';
import { DialogConfirmTip } from './ui/confirm/dialog-confirm-tip';

/** Starts the game on a machine. Each kind of host has its own few lines that call this. */
export async function play(on: Machine, options?: EngineOptions): Promise<void> {
  await startEngine(on, { background: colours.sky, ...options });
  await assets.open('content/resources.json');
  await assets.loadAtlas('ui');
  const { default: source } = await prefabs['pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip']!();
  const dialog = source.build();
  dialog.setPosition(stage.visible.width / 2, stage.visible.height / 2);
  stage.root.addChild(dialog);
  const notice = JSON.parse(new TextDecoder().decode(await machine().read('datas/notice_v2.json')));
  dialog.get(DialogConfirmTip)!.init({ content: notice.zh[0] });
}
