import { ResConfig } from '#core/res-config';
import { assets, type EngineOptions, Json, type Machine, Node, stage, startEngine } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import { fitScreen } from '#ui/screen/fit-screen';
import { colours } from '#ui/theme';
import { prefabs } from './prefabs';
import { askPlayers } from './ui/confirm/ask-players';
import type { ConfirmTipData } from './ui/confirm/dialog-confirm-tip';

/** Starts the game on a machine. Each kind of host has its own few lines that call this. */
export async function play(on: Machine, options?: EngineOptions): Promise<void> {
  await startEngine(on, { background: colours.sky, ...options });
  fitScreen();
  askPlayers();
  assets.prefabs = prefabs;
  await assets.open('content/resources.json');
  const { width, height } = stage.visible;
  PopManagerNew.instance.setParent(stage.root.addChild(new Node({ name: 'dialogs', x: width / 2, y: height / 2 })));
  const notice = (await assets.loadRemote('datas/notice_v2.json', Json)).content as { zh: string[] };
  PopManagerNew.instance.open<ConfirmTipData>(ResConfig.confirmTipPop, {
    showPopData: { content: notice.zh.join('\n') },
  });
}
