import { I18n } from '#core/text/i18n';
import { DESIGN } from '#engine';
import type { Whereabouts } from '../whereabouts';
import type { AreaRankTopNode, Look } from './area-rank-top-node';

/** The colour of the news on each page. */
const scrollMsgColor = ['#D9594A', '#3F9A78', '#6F61AA'];
/** The news never tell greater numbers than these. */
const MOST = { allScore: 9_999_999, winScore: 999_999 };

/** The banners of all pages. */
export class Banners {
  constructor(private readonly pages: readonly AreaRankTopNode[]) {
    for (const [level, banner] of pages.entries()) {
      banner.init(level, pages.length - 1);
      banner.clearInfo();
    }
  }

  /** Puts the banners side by side, each as wide as the screen. */
  spread(width: number): void {
    for (const [level, { node, widthFitNodes }] of this.pages.entries()) {
      node.x = (level + 0.5) * width;
      for (const wide of widthFitNodes) wide.scaleX = width / DESIGN.width;
    }
  }

  playAni(look: Look, isInstant: boolean): void {
    for (const banner of this.pages) banner.playAni(look, isInstant);
  }

  /** Tells how many have played here, and prepares the banner of the page to which a drag leads. */
  updateAreaTopNodeInfo(where: Whereabouts): void {
    const { level, entries = [] } = where;
    const sum = (key: keyof typeof MOST): number =>
      Math.min(
        MOST[key],
        entries.reduce((all, entry) => all + entry[key], 0),
      );
    const news = I18n.instance.trans('mibo_flock_top4', sum('allScore'), sum('winScore'));
    this.pages[level]!.showMsg(news, scrollMsgColor[level]);
    this.pages[level + 1]?.clearInfo();
    if (where.judgeSelfAreaInCurrentRank()) this.setSubLevelTopInfo(where, where.getSelfAreaIdOf(level));
  }

  /** Writes the name and rank of one of this page's areas on the banner of the next page. */
  setSubLevelTopInfo(where: Whereabouts, adCode: string): void {
    const place = where.getFLockIndexOfAdCode(adCode);
    const level = where.level + 1;
    if (place >= 0) this.pages[level]?.setInfo({ areaName: where.entries![place]!.name, areaRank: place + 1, level });
  }
}
