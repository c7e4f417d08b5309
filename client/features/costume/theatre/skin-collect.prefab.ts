/*
 * Builds the node tree of the theatre and hands its parts to SkinCollect, which runs them. The
 * backdrop and the stands hang on the page itself, while the search, the pager and the buttons
 * hang under `controls`, which starts hidden until SkinCollect has loaded the costumes. Which of
 * the controls show after that is decided by SkinCollect's `draw`, so several of them may share a
 * place here.
 */
import { Node, type NodeFields, prefab, TouchBlocker } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, input, picture, pill, redDot, tag, text } from '#ui/kit';
import { lateSpinner } from '#ui/loading/spinner';
import { pager } from '#ui/pager';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { colours, texts } from '#ui/theme';
import { COLLECT_PAGE } from '../../collection/collection.api';
import { SKIN_PAGE_BUTTONS } from '../costume.api';
import { type ModeButton, SkinCollect } from './skin-collect';
import { STANDS } from './skin-pages';
import { SEARCH_DOT, SkinSearch } from './skin-search';
import { STAND, stand } from './stand';

const COLUMNS = 4;
/** The heights of the pelmet and of the uppermost row of stands. */
const PELMET = 472;
const GALLERY = 274;

function searchBox(parent: Node, blockMask: Node): SkinSearch {
  const node = parent.addChild(new Node({ name: 'search', y: PELMET }));
  const filterEditBox = input(node, '搜索装扮名称', { x: -50, width: 500 });
  filterEditBox.maxLength = 12;
  const clear = picture(node, 'theatre/clear', { name: 'clear', x: 160, active: false }).node;
  const go = picture(node, 'ui/button-small-sun', { name: 'go', x: 258, width: 92, height: 76 }).node;
  picture(go, 'theatre/lens', { y: 3 });
  redDot(go, '', { x: 36, y: 30, scale: 0.6 }).node.add(RedDotUi, { path: SEARCH_DOT });
  // The mask comes from outside because it hangs beside `controls` and not in the search box.
  return node.add(SkinSearch, {
    filterEditBox,
    blockMask,
    filterClearBtn: clear.add(UiButton),
    filterSearchBtn: go.add(UiButton),
  });
}

function favouritesSign(parent: Node): Node {
  // At the same height as the search box. `draw` shows the sign with the favourites and the search
  // without them.
  const node = parent.addChild(new Node({ name: 'sign', x: SKIN_PAGE_BUTTONS.view.x, y: PELMET }));
  picture(node, 'theatre/star', { x: -116, y: 2, tint: colours.sun, angle: 12, scale: 1.3 });
  text(node, '我的收藏', texts.title, { x: 32 });
  return node;
}

function modeButton(parent: Node, words: string, fields: NodeFields & { width: number }): ModeButton {
  const look = button(parent, words, { paint: 'white', ...fields });
  // The tag sits 40 inside the right edge, which is why the width is required: a width of 200 puts
  // it at x 60.
  return { ...look, cancelNode: tag(look.node, '取消', 'coral', { x: fields.width / 2 - 40, y: 40, angle: -8 }).node };
}

export default prefab(() => {
  const node = new Node({ name: 'skin-collect', ...COLLECT_PAGE });
  const page = node.add(SkinCollect);
  // Positions count from the middle of the node, so the house hangs from the top edge and the
  // apron stands on the bottom one.
  picture(node, 'theatre/house', { y: node.height / 2, anchorY: 1 });
  picture(node, 'theatre/apron', { y: -node.height / 2, anchorY: 0 });
  page.skinItemList = Array.from({ length: STANDS }, (_, place) => {
    // Place 6 gives column 2 and row 1: half a stand right of the middle, one stand below the
    // uppermost row. The order of the list matters, as `draw` gives item n the nth costume of the
    // page.
    const [column, row] = [place % COLUMNS, Math.floor(place / COLUMNS)];
    const spot = { x: (column - (COLUMNS - 1) / 2) * STAND.width, y: GALLERY - row * STAND.height };
    return stand(node, page, { name: `stand-${place + 1}`, ...spot });
  });
  page.emptyTip = pill(node, '没有这个名字的装扮', { y: 60, width: 400, active: false }).node;
  page.loading = lateSpinner(node);

  const controls = node.addChild(new Node({ name: 'controls', active: false }));
  const blockMask = node.addChild(new Node({ name: 'block-mask', width: 4000, height: 4000, active: false }));
  blockMask.add(TouchBlocker);
  const { view, batch } = SKIN_PAGE_BUTTONS;
  // `showCollectBtn`, `showAllBtn` and `saveBtn` share the place `view`; `draw` keeps exactly one
  // of them active. `satisfies` catches a misspelt field, but not one that is left out.
  Object.assign(page, {
    controls,
    search: searchBox(controls, blockMask),
    favouritesSign: favouritesSign(controls),
    manualSortingBtn: modeButton(controls, '手动排序', { ...batch, y: PELMET }),
    pager: pager(controls, { y: -376 }),
    showCollectBtn: button(controls, '显示收藏', { paint: 'sun', ...view }).button,
    showAllBtn: button(controls, '显示全部', { paint: 'mint', ...view }).button,
    saveBtn: button(controls, '保存', view).button,
    batchCollectionBtn: modeButton(controls, '批量收藏', batch),
  } satisfies Partial<SkinCollect>);
  return node;
}, 'theatre');
