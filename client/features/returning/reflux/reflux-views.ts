/*
 * Builds both versions of the prompt for returning players from one layout: a gate with bulbs, two
 * mibos and a tag, then the offer, a note and the button. `refluxPrefab` wires the parts into
 * `DialogReflux`.
 */
import { type PrefabSource, prefab } from '#engine';
import { button, dialog, picture, richText, tag } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { faded, texts } from '#ui/theme';
import { marquee } from '../marquee';
import { DialogReflux } from './dialog-reflux';

/**
 * The result carries colour tags, so it belongs in a `richText`, as with the offer and the note
 * here.
 */
export const marked = (words: string): string => `<color=#E56A5A>${words}</color>`;

const NOTE = `※周年限定关卡仅在当日有效，通关后将获得${marked('一周 年限定装扮')}，通关后依然可以挑战常规关卡。`;

/** The prompt, which has two versions: `offer` says what the player gets, and `mark` stands on the gate. */
export const refluxPrefab = (name: string, title: string, offer: string, mark: string): PrefabSource =>
  prefab(() => {
    const { node, panel, close } = dialog(name, title, 640, 880);
    const gate = picture(panel, 'reflux/gate', { y: 172 }).node;
    marquee(gate, 'reflux/bulbs');
    // Exactly two, as `DialogReflux` waits for two skins. The first, at x -92, wears the `HOST`
    // costume.
    const miboList = [-92, 92].map((x) => miboFigure(gate, { x, y: -140, scale: 0.7 }));
    tag(gate, mark, 'sun', { y: -186, scale: 1.3 });
    richText(panel, `恭喜你获得一次${offer}`, texts.body, { y: -88, width: 580, height: 50, overflow: 'shrink' });
    richText(panel, NOTE, faded(texts.note), { y: -192, width: 540, wrap: true });
    const goBtn = button(panel, '前往挑战', { size: 'large', width: 420, y: -330 }).button;
    return node.add(DialogReflux, { popNode: panel, closeBtnArray: [close], miboList, goBtn }).node;
  }, 'reflux');
