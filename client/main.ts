import { assets, machine, stage, startEngine } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { colours } from '#ui/theme';
import { prefabs } from './prefabs';
import { DialogConfirmTip } from './ui/confirm/dialog-confirm-tip';

await startEngine(new BrowserMachine(document.querySelector('canvas')!), { background: colours.sky });
await assets.open('content/resources.json');
await assets.loadAtlas('ui');
const { default: source } = await prefabs['pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip']!();
const dialog = source.build();
dialog.setPosition(stage.visible.width / 2, stage.visible.height / 2);
stage.root.addChild(dialog);
dialog.get(DialogConfirmTip)!.init({ content: new TextDecoder().decode(await machine().read('notice')) });
