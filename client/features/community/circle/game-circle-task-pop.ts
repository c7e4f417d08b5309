/*
 * Loads the circle's data and switches between a loading note, an error note and the two pages.
 * `begin` makes the first request, and later ones come from the player's return to the game and
 * from a new day. Good answers go through `take`, which stores the info and redraws the current
 * tab. After a failed start, the error note's button leads either to the permission guide or to
 * the circle, and a granted permission starts `begin` again.
 */
import { noReenter } from '#core/calls';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { Component, Node } from '#engine';
import { getSetting, setOnShow } from '#host/sdk';
import { WxSdk } from '#host/wechat/wx-sdk';
import { mustKnow } from '#net/must-know';
import { openDialog, UiButton } from '#ui/dialog';
import { type Button, button, picture, pill, tabs, text } from '#ui/kit';
import { texts } from '#ui/theme';
import {
  type GameCircleInfo,
  GameCircleTaskPopData,
  hasFailed,
  WXGameCirclePageLink,
} from './game-circle-task-pop-data';
import { type GameCircleTaskPopMain, mainPage } from './game-circle-task-pop-main';
import { type GameCircleTaskPopTask, taskPage } from './game-circle-task-pop-task';
import { CircleAction, GameCircleTaskUtils } from './game-circle-task-utils';

const PERMISSION = 'scope.gameClubData';
/**
 * The order has to match that of the tabs in `gameCircleView`, because tabs and pages are paired
 * by index: 0 is 首页 with `main`, 1 is 每日任务 with `task`.
 */
const pages = ['main', 'task'] as const;

/** The missions of the game circle on two pages. It asks again whenever the player comes back from the circle. */
export class GameCircleTaskPop extends Component {
  mainPageComp!: GameCircleTaskPopMain;
  taskPageComp!: GameCircleTaskPopTask;
  tabBar: { button: UiButton; selected: Node }[] = [];
  /** The parent of both pages and their tabs. */
  pagesNode!: Node;
  loading!: Node;
  /** Tells that loading has failed. It holds `jumpBtn`. */
  errTip!: Node;
  jumpBtn!: Button;

  private curPage: (typeof pages)[number] = 'main';
  /**
   * Unset until the first good answer. The tabs lie inside `pagesNode`, which stays hidden until
   * then, so `showPage` doesn't run without it.
   */
  private curInfo!: GameCircleInfo;
  /**
   * Chooses both the label of `jumpBtn` and what its tap does. `begin` sets it before the error
   * note appears.
   */
  private _isAuthFail = false;

  protected override onLoad(): void {
    for (const [index, { button }] of this.tabBar.entries()) button.onClick(() => this.onTogglePage(pages[index]!));
    this.jumpBtn.button.onClick(() => this.onTouchJumpBtn());
    setOnShow(() => void this.refresh(), this);
    OnDayPassedEvent.on(this.beginDay, this);
    void this.begin();
  }

  private async begin(): Promise<void> {
    // Both are hidden first, as this also runs again after the player has granted permission and
    // the error note is still up.
    this.pagesNode.active = this.errTip.active = false;
    this.loading.active = true;
    const info = await this.wait(GameCircleTaskPopData.getWxClubData());
    this.loading.active = false;
    if (!hasFailed(info)) return this.take(info);
    tell('获取圈子数据失败');
    // The settings are read only after a failure, to tell a missing permission from other causes.
    // A permission that was refused and one that was never asked for both count as missing.
    this._isAuthFail = !(await this.wait(getSetting())).authSetting[PERMISSION];
    this.jumpBtn.label.text = this._isAuthFail ? '获取授权' : '前往游戏圈';
    this.errTip.active = true;
  }

  private readonly refresh = noReenter(async () => {
    // Players who see no missions yet are still being asked for permission.
    if (!this.pagesNode.active) return;
    // A failure here leaves the pages as they are, with the last good info, instead of bringing up
    // the error note.
    const info = await this.wait(GameCircleTaskPopData.getWxClubData());
    if (hasFailed(info)) GameCircleTaskUtils.showError(info);
    else this.take(info);
  });

  /** Asks for the new day's missions. */
  private readonly beginDay = mustKnow(async () => {
    // With no pages on view there is nothing to update, so the day counts as handled.
    if (!this.pagesNode.active) return true;
    const info = await this.wait(GameCircleTaskPopData.getWxClubData());
    // `false` tells `mustKnow` that the new missions haven't arrived.
    if (hasFailed(info)) return false;
    this.take(info);
    return true;
  }, this);

  /**
   * `curPage` isn't touched, so a refresh leaves the player on the tab they were reading.
   */
  private take(info: GameCircleInfo): void {
    this.curInfo = info;
    this.pagesNode.active = true;
    this.showPage();
  }

  private onTogglePage(page: (typeof pages)[number]): void {
    // A tap on the open tab neither redraws nor reports. Reporting happens here and not in
    // `showPage`, which refreshes call too.
    if (page === this.curPage) return;
    this.curPage = page;
    this.showPage();
    GameCircleTaskUtils.report(page === 'main' ? CircleAction.homeTab : CircleAction.taskTab);
  }

  private showPage(): void {
    const isMain = this.curPage === 'main';
    for (const [index, { selected }] of this.tabBar.entries()) selected.active = pages[index] === this.curPage;
    this.mainPageComp.node.active = isMain;
    this.taskPageComp.node.active = !isMain;
    // The pages receive the stored objects themselves and mark claims in them. Switching tabs
    // therefore shows a claimed reward as claimed without a new request.
    if (isMain) this.mainPageComp.show(this.curInfo.main);
    else this.taskPageComp.show(this.curInfo.task);
  }

  private onTouchJumpBtn(): void {
    // Only the guide dialog uses `onConfirm`. The settings open once the player has confirmed
    // there.
    const data = { onConfirm: () => void this.askPermission() };
    if (this._isAuthFail) openDialog(ResConfig.gameCircleTaskAuthGuidePop, data);
    else GameCircleTaskUtils.openWxPage(WXGameCirclePageLink);
  }

  private async askPermission(): Promise<void> {
    // A rejected call becomes `undefined` and ends in the same message as a refusal.
    const setting = await this.wait(WxSdk.openSetting().catch(() => undefined));
    if (setting?.authSetting?.[PERMISSION]) await this.begin();
    else tell('授权失败');
  }
}

/** The view loads its data when it is first shown. */
export function gameCircleView(parent: Node): Node {
  // The node starts inactive so that `onLoad`, which sends the first request, waits until the view
  // is switched on.
  const node = parent.addChild(new Node({ name: 'circle', active: false }));
  picture(node, 'game-circle/garden', { y: -2 });
  const pagesNode = node.addChild(new Node('pages'));
  const bar = tabs(pagesNode, ['首页', '每日任务'], 440, { y: 436 });
  const errTip = picture(node, 'community/note', { name: 'err-tip', width: 560, height: 560, y: 130 }).node;
  picture(errTip, 'community/post', { y: 110, scale: 0.9 });
  text(errTip, '加载游戏圈数据失败!', texts.body, { y: -50 });
  return node.add(GameCircleTaskPop, {
    mainPageComp: mainPage(pagesNode),
    taskPageComp: taskPage(pagesNode),
    tabBar: bar.map(({ node: tab, selected }) => ({ button: tab.add(UiButton), selected })),
    pagesNode,
    loading: pill(node, '加载中…', { name: 'loading' }).node,
    errTip,
    jumpBtn: button(errTip, '', { name: 'jump-btn', y: -170, width: 320 }),
  }).node;
}
