/*
 * Runs the book from opening to close. On load it asks for the year's report and fetches the first
 * page side by side, then changes pages on a tap or on AnnualSummaryNextPage. Page turns are
 * ignored until the report is in, and the slide node is off while a page is busy. A page that
 * can't load, or a report that doesn't come, gives a message and closes the book.
 */
import { AssetHandler } from '#core/assets/asset-handler';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { DateManager } from '#core/time/date-manager';
import { type Label, type Node, Prefab, stopTweens, tween } from '#engine';
import { DAY } from '#schema/times';
import { UiDialog } from '#ui/dialog';
import {
  type AnnualInfo,
  AnnualSummaryDataMgr,
  AnnualSummaryNextPage,
  AnnualSummaryPageStateChangeEvent,
  pagePathRoot,
} from './annual-summary-data-mgr';
import { AnnualSummaryPage, nightPass } from './pages/annual-summary-page';

const maxPage = 8;
const [NIGHT, LAST] = [2, maxPage - 1];
const WEEK = 7 * DAY;
/** Seconds that a page may take to load. */
const PATIENCE = 10;

/** The picture book. It loads one page at a time. Once that page is ready, a tap turns to the next. */
export class DialogAnuualSummary2025 extends UiDialog {
  slideNode!: Node;
  pageContainer!: Node;
  hint!: { node: Node; label: Label };
  /** From 0. */
  currentPage = 0;

  private current: { page: AnnualSummaryPage; handle: AssetHandler<Prefab> } | undefined;
  private annualInfo: AnnualInfo | undefined;
  private isNewRegisterPlayer = false;
  private isNoLateNight = false;

  protected override onLoad(): void {
    AnnualSummaryNextPage.on(this.onShowNextPage, this);
    AnnualSummaryPageStateChangeEvent.on(this.onPageStateChange, this);
    this.slideNode.on('touchend', this.onShowNextPage, this);
    void this.learnYear();
    void this.showPage(0);
    Audio.stopBGM();
    AudioManager.playMusic('audio/music/annual_summary');
  }

  protected override onDestroy(): void {
    AudioManager.stopMusic();
    Audio.playBGM('annual-summary');
  }

  private async showPage(index: number): Promise<void> {
    this.onPageStateChange(true);
    const handle = new AssetHandler(`${pagePathRoot}${index + 1}`, Prefab, this);
    const loads = handle.loadAsync().catch((error) => {
      Log.Warn('年度总结页面加载失败', error);
      return null;
    });
    const prefab = await this.wait(loads, PATIENCE);
    // A failed load was turned into null above, so another empty result means that PATIENCE ran
    // out first. The two cases get different messages.
    if (!prefab) return this.fail(prefab === null ? '页面加载失败，请重试' : '页面加载超时，请重试');
    const page = this.pageContainer.addChild(prefab.instantiate()).get(AnnualSummaryPage)!;
    const old = this.current;
    // Both fields change before play, so the hint's words and the next turn already go by the new
    // page while the old one is still leaving.
    this.currentPage = index;
    this.current = { page, handle };
    void page.play();
    if (!old) return;
    old.page.isCurrent = false;
    await this.wait(old.page.reset());
    // The old page finishes its exit first. Its node goes before the handle, so the prefab isn't
    // released while its copy is still in the scene.
    old.page.node.destroy();
    old.handle.release();
  }

  private onShowNextPage(): void {
    if (!this.annualInfo) return;
    let next = this.currentPage + 1;
    // A new player goes from index 0 to max(1, 7) = 7, and the turn after that gives 8 and closes
    // the book. An older player without a late win goes from 1 to 3.
    if (this.isNewRegisterPlayer) next = Math.max(next, LAST);
    else if (next === NIGHT && this.isNoLateNight) next++;
    if (next < maxPage) void this.showPage(next);
    else this.close();
  }

  private onPageStateChange(isBusy: boolean): void {
    const { node, label } = this.hint;
    this.slideNode.active = node.active = !isBusy;
    // The pulse below has no end, so without this a second ready signal would start another one on
    // the same node.
    stopTweens(node);
    if (isBusy) return;
    label.text = this.currentPage < LAST ? '点击屏幕继续查看' : '点击屏幕关闭';
    const fade = (seconds: number, opacity: number) => tween(node).to(seconds, { opacity }, { easing: 'sineOut' });
    tween(node)
      .set({ opacity: 0 })
      .sequence(fade(0.5, 255))
      .forever(fade(1, 100).sequence(fade(1, 255)))
      .start();
  }

  private async learnYear(): Promise<void> {
    const info = await this.wait(AnnualSummaryDataMgr.instance.reqAnnualSummaryInfo());
    if (!info) return this.fail('获取数据错误');
    this.annualInfo = info;
    this.isNewRegisterPlayer = DateManager.instance.serverTime - info.registerTime <= WEEK;
    this.isNoLateNight = !nightPass(info);
  }

  private fail(words: string): void {
    tell(words);
    this.close();
  }
}
