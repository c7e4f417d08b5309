import { loadJsonData } from '#core/assets/load-utils';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { SS2C_AnnualReportSharedAward, SS2C_GetAnnualReport } from '#messages/seasonal-report';
import { ask } from '#net/ask';
import { UpToDate } from '#net/up-to-date';
import { ItemType } from '#schema/items';
import { type EndReport, SUMMARY_COSTUME } from '#schema/summary';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { claim, claims } from '#ui/reward/claim';

export type AnnualInfo = SS2C_GetAnnualReport;

/** The report of the player's year has come. Without `info` it has failed. */
export const AnnualSummaryDataEvent = new TEvent<[info?: AnnualInfo]>();
/** A page asks the book to turn to the next one. */
export const AnnualSummaryNextPage = new TEvent();
export const AnnualSummaryPageStateChangeEvent = new TEvent<[isBusy: boolean]>();
export const AnnualSummaryClaimRewardBack = new TEvent<[isGranted?: true]>();
export const AnnualSummaryBackHomePage = new TEvent();

/** A page's path is this and its number, from 1. */
export const pagePathRoot = 'annual-summary/prefab/pages/anuual-summary-page-';

const PATH = '/mibo/v1/game/activity/annual_report';

const setDot = (count: number): void => RedDotManager.instance.setRedDotCount('game,annualSummary', count);

/** Asks the server for the report of the player's year, and claims the costume at its end. */
export class AnnualSummaryDataMgr {
  static readonly instance = new AnnualSummaryDataMgr();
  private annualInfo: AnnualInfo | undefined;
  private readonly reports = new UpToDate(claims);

  /** Also updates the red dot. */
  getAnnualOpen(): boolean {
    setDot(getItem(STORAGEKEY.AnnualSummary) ? 0 : 1);
    return GameModelDataManager.instance.isOpen('annualSummaryOpen');
  }

  getAnnualInfo(): AnnualInfo | undefined {
    return this.annualInfo;
  }

  setAnnualChecked(): void {
    setItem(STORAGEKEY.AnnualSummary, 1);
    setDot(0);
  }

  async reqAnnualSummaryInfo(): Promise<AnnualInfo | undefined> {
    const info = await this.fetchInfo();
    AnnualSummaryDataEvent.emit(info);
    return info;
  }

  /** True when it has sent a claim. */
  claimReward(): boolean {
    const isDue = this.annualInfo?.hasReceivedShareReward === false;
    if (isDue) void this.reqShareAwardInfo();
    else if (this.annualInfo) tell('您已经领过奖励了');
    return isDue;
  }

  async reqShareAwardInfo(): Promise<void> {
    const costume = [{ ItemId: SUMMARY_COSTUME, ItemType: ItemType.skin, ItemCount: 1 }];
    const coming = ask(`GET ${PATH}_share_award`, null, SS2C_AnnualReportSharedAward);
    const { ack } = await claim(coming, () => costume);
    AnnualSummaryClaimRewardBack.emit(ack && true);
    // The server may have granted the costume, and only the answer was lost.
    if (!ack) return void (await this.fetchInfo());
    void ItemDataManager.instance.showBooked(costume);
    if (this.annualInfo) this.annualInfo.hasReceivedShareReward = true;
  }

  async getMiboByRegisterTime(registerTime: number): Promise<EndReport | undefined> {
    const rows = await loadJsonData<EndReport>('data/gd_end_report_data');
    return rows[registerTime % rows.length];
  }

  private async fetchInfo(): Promise<AnnualInfo | undefined> {
    const question = () => ask(`GET ${PATH}`, null, SS2C_GetAnnualReport);
    const { ack } = await this.reports.ask(question, (answer) => {
      this.annualInfo = answer.ack;
    });
    return ack;
  }
}
