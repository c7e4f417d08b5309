/*
 * Builds the dialog for players without a guild: a tab bar over three pages, which recommend,
 * found and look up guilds. Each page function makes its own nodes and hands them as fields to the
 * component that works them, which it puts on the page's node. `PlanetJoinPop`, on the dialog's
 * node, gets the three components as its tab contents. Only looks and places are settled here; the
 * components attach the taps when they load.
 */
import { Node, prefab } from '#engine';
import { CoolDown } from '#ui/button/cool-down';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { button, input, picture, pill, text, well } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { swing } from '#ui/motion';
import { tabBar } from '#ui/tabs/tab-views';
import { faded, texts } from '#ui/theme';
import { FORM, formLine, joinSelectors } from '../forms/join-selectors';
import { limitedText } from '../forms/limited-text';
import { galaxyDialog } from '../galaxy/galaxy';
import { joinRow, ROW } from './join-row';
import { PlanetEstablish } from './planet-establish';
import { PlanetJoin } from './planet-join';
import { PlanetJoinPop } from './planet-join-pop';
import { PlanetSearch } from './planet-search';

/**
 * Rows on the list page, and so the guilds shown at a time, because `PlanetJoin` takes one guild
 * from its store for each row. A full server page of 30 lasts for five batches.
 */
const BATCH = 6;
/** Where the tabs are, the words below them, and the buttons at the foot. */
const Y = { tabs: 466, heading: 376, buttons: -502 };

const quiet = faded(texts.mark);

export default prefab(
  () => {
    const { node, panel, close } = galaxyDialog('planet-join', '加入星球', 690, 1160);
    panel.y = -28;
    // The names below are paired with these pages by index, so both lists must keep the same
    // order. The index with which the dialog is opened counts along this order too.
    const tabContList = [listPage(panel), establishPage(panel), searchPage(panel)];
    const pages = ['推荐星球', '创建星球', '查找星球'].map((name, at) => [name, tabContList[at]!] as const);
    const bar = tabBar(panel, pages, ROW.width, { y: Y.tabs });
    // Has the same place as the tab bar, since `PlanetJoinPop` shows either this tip or the tabs.
    const joinTip = well(panel, ROW.width, 68, { name: 'join-tip', y: Y.tabs });
    text(joinTip, '当前版本无法输入文字，暂不能创建或查找星球', quiet);
    return node.add(PlanetJoinPop, { popNode: panel, closeBtnArray: [close], bar, tabContList, joinTip }).node;
  },
  'planet',
  'planet-join',
);

/** A page, with a saucer whose pilot says what the page is for. */
function page(panel: Node, name: string, heading: string): Node {
  const node = panel.addChild(new Node(name));
  const saucer = picture(node, 'planet/saucer', { x: -258, y: Y.heading + 2, scale: 0.88 }).node;
  swing(saucer, 1.3, { y: Y.heading + 8 }, { y: Y.heading + 2 });
  text(node, heading, texts.note, { x: 66, y: Y.heading, width: 490, align: 'left', wrap: true });
  return node;
}

/** The lookout, where the player's mibo searches the sky. */
function lookout(parent: Node, y: number): Node {
  const { node } = picture(parent, 'planet-join/lookout', { y });
  void miboFigure(node, { x: -186, y: -204, scale: 0.56 }).wear('own', 'Jump1');
  return node;
}

function listPage(panel: Node): PlanetJoin {
  const node = page(panel, 'list', '选择你心仪的星球，来邂逅新的伙伴一起冒险完成任务吧!');
  const items = Array.from({ length: BATCH }, (_, at) => joinRow(node, { y: 262 - at * (ROW.height + 6) }));
  // Starts hidden, and `PlanetJoin` shows it only when the very first server page comes back
  // without a guild.
  const empty = node.addChild(new Node({ name: 'empty', active: false }));
  lookout(empty, 10);
  pill(empty, '没有更多星球了', { y: -340 });
  // Used for the button and for its `CoolDown`, so that both have the same caption and paint.
  const next = { words: '换一批', paint: 'lilac' } as const;
  const nextBtn = button(node, next.words, { paint: next.paint, x: -165, y: Y.buttons });
  const quickBtn = button(node, '快速加入', { x: 150, y: Y.buttons, width: 300 }).button;
  const coolDown = node.add(CoolDown, { buttons: [{ ...next, button: nextBtn }] });
  return node.add(PlanetJoin, { items, empty, quickBtn, nextBtn: nextBtn.button, coolDown });
}

function establishPage(panel: Node): PlanetEstablish {
  const node = page(panel, 'establish', '创建属于自己的星球，自由召集伙伴加入！');
  const view = picture(node, 'planet-join/newborn', { y: 132 }).node;
  void miboFigure(view, { x: -120, y: -114, scale: 0.62 }).wear('own', 'Jump1');
  // This text is also the fallback: `PlanetEstablish` reads it at loading and shows it while no
  // name is typed.
  const flag = text(view, '我的星球', texts.line, { x: 126, y: 82, width: 236, height: 48, overflow: 'name' });
  const field = limitedText(formLine(node, '星球名称', { y: -116 }), 'name', FORM.control);
  const selectors = joinSelectors(node, { y: -116 - 1.5 * FORM.pitch });
  text(node, '球长14天未登录则自动卸任，无人接替则星球消失。', quiet, { y: -378 });
  text(node, '(3天内仅可创建1次星球)', quiet, { y: -418 });
  const createBtn = button(node, '创建', { name: 'create', y: Y.buttons, width: 320 });
  return node.add(PlanetEstablish, { field, flag, selectors, createBtn });
}

function searchPage(panel: Node): PlanetSearch {
  const node = page(panel, 'search', '通过星球ID来查找特定的星球加入吧。');
  const inputTxt = input(node, '请输入要查找的星球ID', { name: 'id-input', x: -85, y: 272, width: 466 });
  inputTxt.maxLength = 12;
  const field = inputTxt.node.add(EditBoxCtrl, { inputTxt });
  const searchBtn = button(node, '搜索', { size: 'small', paint: 'sun', x: 240, y: 272 }).button;
  // Shares its place with the result row at y 140. `PlanetSearch` shows this notice when there is
  // no guild to put into the row.
  const empty = well(node, ROW.width, ROW.height, { name: 'empty', y: 140 });
  text(empty, '请输入星球ID进行查找', faded(texts.line));
  lookout(node, -238);
  return node.add(PlanetSearch, { field, searchBtn, empty, item: joinRow(node, { y: 140 }) });
}
