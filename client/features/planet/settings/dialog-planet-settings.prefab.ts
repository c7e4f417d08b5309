/*
 * Builds the dialog for a guild's settings: its name, the conditions for joining, the notice, and
 * buttons to save or to quit. The nodes are created here, while `DialogPlanetSettings` receives
 * them as fields and decides on their behaviour. The editor for the notice is a layer of its own
 * inside the same dialog.
 */
import { Layout, Node, prefab, TouchBlocker } from '#engine';
import { UiButton } from '#ui/dialog';
import { panel as board, button, closeButton, picture, text, veil, well } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { FORM, formLine, joinSelectors } from '../forms/join-selectors';
import { limitedText } from '../forms/limited-text';
import { galaxyDialog } from '../galaxy/galaxy';
import { DialogPlanetSettings } from './dialog-planet-settings';

export default prefab(
  () => {
    const { node, panel, close } = galaxyDialog('dialog-planet-settings', '星球设置', 690, 900);
    const nameLine = formLine(panel, '星球名称', { y: 326 });
    const nameBox = well(nameLine, FORM.control.width, 76, { x: FORM.control.x });
    // 48 narrower than its box, so a long name keeps clear of the edges. The input field below
    // takes the same place.
    const nameLabel = text(nameBox, '', texts.line, { width: FORM.control.width - 48, height: 48, overflow: 'name' });
    const nameField = limitedText(nameLine, 'name', FORM.control);
    // Covers the name's control and becomes a button, so a tap on a locked name can be noticed.
    const blocker = nameLine.addChild(new Node({ name: 'rename-blocker', ...FORM.control, height: 88 }));
    picture(blocker, 'planet-info/lock', { x: 166 });
    const quiet = faded(texts.mark);
    // Anchored at its right end, so the line ends flush with the form's right edge.
    const rule = text(panel, '※星球名每3天只能可修改一次哦~', quiet, { anchorX: 1, x: FORM.width / 2, y: 264 }).node;

    const selectors = joinSelectors(panel, { y: 146 });
    const paper = picture(panel, 'planet-info/notice', { name: 'notice', y: -122 }).node;
    text(paper, '星球公告', texts.tab, { y: 86 });
    const noticeLabel = text(paper, '', texts.line, { y: -4, width: 520, height: 50, overflow: 'shrink' });
    const edit = button(paper, '编辑公告', { size: 'small', paint: 'sun', width: 190, x: 186, y: -96 });

    const buttons = panel.addChild(new Node({ name: 'buttons', height: 92, y: -352 }));
    buttons.add(Layout, { spacingX: 24 });
    const quit = button(buttons, '退出星球', { name: 'quit', paint: 'white', width: 280 });
    const save = button(buttons, '保存', { width: 280 });
    // `chiefsParts` gathers the name's input, the rule on renaming and the save button, so they
    // can be switched together.
    return node.add(DialogPlanetSettings, {
      popNode: panel,
      closeBtnArray: [close],
      nameField,
      nameLabel,
      renameBlocker: blocker.add(UiButton, { defaultAnim: false }),
      noticeLabel,
      ...noticeEditor(node),
      editNoticeBtn: edit.button,
      selectors,
      selectorBtns: [selectors.join, selectors.skin].map(({ label }) => label.node.add(UiButton)),
      saveBtn: save.button,
      quitBtn: quit.button,
      chiefsParts: [nameField.node, rule, save.node],
    }).node;
  },
  'planet',
  'planet-info',
);

/** High on the screen, where no keyboard covers it. */
function noticeEditor(parent: Node) {
  // Starts inactive, so neither the veil nor its touch blocker covers the dialog until the editor
  // is opened.
  const node = parent.addChild(new Node({ name: 'notice-editor', active: false }));
  veil(node).add(TouchBlocker);
  const box = board(node, 660, 230, { y: 260 });
  text(box, '星球公告', texts.body, { y: 58 });
  const noticeField = limitedText(box, 'notice', { y: -24, width: 590 });
  // These keys are spread into the component's fields, so they must keep the names that it
  // declares.
  return { noticeEditor: node, noticeField, closeEditorBtn: closeButton(box, { x: 306, y: 106 }) };
}
