/*
 * Runs the voting panel: it loads the day's works, hangs a card for each, and carries a like from
 * the dialogs to the server. The list is asked for when the panel loads, at midnight, and after a
 * like that failed; each new list replaces the cards and the records in works. A tap on a card
 * opens the info dialog, which gets this panel as its voteObserver; voteWorks then opens the
 * question, and confirmVote sends the like. As an answer can arrive after the panel is gone or the
 * list has changed, works are looked up again by id after the wait.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { AssetHandler } from '#core/assets/asset-handler';
import { checkIsTest, getEnvConfig } from '#core/environment/data-env';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { assets, Component, type Label, Letters, type Node, Picture, stopTweens, tween } from '#engine';
import { C2LS_VoteWorks, LS2C_GetVoteInfo_Ack, LS2C_VoteWorks_Ack, type WorksData } from '#messages/costume';
import { ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { UpToDate } from '#net/up-to-date';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { claim, claims } from '#ui/reward/claim';
import type { DialogDrawSkinVoteItem } from './dialog-draw-skin-vote-item';
import { DialogDrawSkinVoteInfo_EVoteState as VoteState } from './small-dialogs';

/**
 * A work as the server sent it, with what the panel adds: whether the player likes it, and the
 * card that shows it.
 */
interface VoteWorksRecord extends WorksData {
  isVoted: boolean;
  card: DialogDrawSkinVoteItem;
  /** Nothing until the picture is loaded. */
  picSf?: Picture;
}

/**
 * Logs only where checkIsTest() holds; elsewhere the failure goes by without a word.
 */
const complain = (...words: unknown[]): void => (checkIsTest() ? Log.Warn(...words) : undefined);

/** The day's works, a card each. It asks for them, and sends the player's likes. */
export class DialogDrawSkinVote extends Component {
  /** Adds the card of a place to `itemContainer`. */
  itemNode!: (place: number) => DialogDrawSkinVoteItem;
  itemContainer!: Node;
  okBubble!: Node;
  ruleBtn!: UiButton;
  /** Null in the layout that doesn't show it. */
  remainTimesLbl: Label | null = null;

  private readonly lists = new UpToDate(claims);
  private works: VoteWorksRecord[] = [];
  /**
   * Never below zero, as setRemainTimes is the only method that changes it.
   */
  private remainTimes = 0;

  /** Players aren't told of a failure. Instead the panel asks again for as long as it is open. */
  private readonly loadWorks = mustKnow(async () => {
    const question = () => ask('GET /mibo/v1/game/vote/get_works_data', null, LS2C_GetVoteInfo_Ack);
    // The isValid check keeps a late answer from hanging cards in a panel that is gone.
    const answer = await this.wait(this.lists.ask(question, ({ ack }) => this.isValid && this.hang(ack)));
    const { failure } = answer;
    if (failure?.kind === 'refused') complain('作品信息错误', failure.code);
    else if (failure) complain(failure.kind === 'unreadable' ? '作品信息解析错误' : '请求作品信息失败');
    // The answer goes back to mustKnow with its failure still in it, as the lines above only log
    // it.
    return answer;
  }, this);

  /** Asks whether the player really wants to like this work. */
  voteWorks(id: number): void {
    const { desc: name, picSf } = this.workOf(id) ?? {};
    // An id that has left the list gives no name, and a work whose picture is still loading has no
    // picSf. The dialog needs both, so nothing opens.
    if (name === undefined || !picSf) return;
    openDialog(ResConfig.drawSkinVoteConfirm, { name, picSf, id, confirmObserver: this });
  }

  async confirmVote(workId: number): Promise<void> {
    const work = this.workOf(workId);
    // Players who open the work again before the answer is here must not like it twice.
    if (work) work.isVoted = true;
    const coming = ask('POST /mibo/v1/game/vote/vote_works', new C2LS_VoteWorks({ workId }), LS2C_VoteWorks_Ack);
    // Repeat is passed along because a like given on another device may have earned coins that
    // this game hasn't shown yet.
    const { ack, failure } = await claim(coming, ({ item }) => item, [LS2C_VoteWorks_Ack.AckCode.Repeat]);
    // Comes before the isValid check on purpose: a player who has closed the panel still gets to
    // see the coins.
    if (ack) void ItemDataManager.instance.showBooked(ack.item);
    if (!this.isValid) return;
    if (ack) return this.liked(workId);
    if (failure.kind === 'refused') tell(`点赞失败${failure.code}`);
    else complain('请求点赞错误', failure.kind);
    // Takes back the mark set before the request, on the same record, even if works holds a newer
    // list by now.
    if (work) work.isVoted = false;
    // The server may have counted the like, or it may have other works by now.
    await this.loadWorks();
  }

  protected override onLoad(): void {
    this.ruleBtn.onClick(() => openDialog(ResConfig.drawSkinVoteRule), SECOND);
    // A font that fails to load is only logged, and the panel works on without it.
    assets.load('letters/vote-works', Letters).catch((error) => Log.Warn('字体加载失败', error));
    // At midnight players get new likes to give.
    OnDayPassedEvent.on(() => void this.loadWorks(), this);
    void this.loadWorks();
  }

  private workOf(id: number): VoteWorksRecord | undefined {
    return this.works.find((work) => work.id === id);
  }

  private hang(ack: LS2C_GetVoteInfo_Ack): void {
    Log.Info('获取丑咪波投票信息', ack.worksData.length);
    this.setRemainTimes(ack.remainTimes);
    // Has to run while works still holds the old records, or the old cards would stay on the
    // lines.
    for (const { card } of this.works) card.node.destroy();
    // Sorting by id fixes the order, so the same works get the same places after each load.
    this.works = ack.worksData
      .sort((a, b) => a.id - b.id)
      .map((work, place) => {
        const [card, isVoted] = [this.itemNode(place), ack.workIds.includes(work.id)];
        card.init({ id: work.id, name: work.desc, isOk: isVoted, amount: work.voteCnt });
        // Writes into the message object itself, so the record and the server's data are one
        // object.
        return Object.assign(work, { isVoted, card });
      });
    // Starts only when works is complete. The pictures load side by side, and one that fails
    // doesn't hold up the others.
    for (const work of this.works) void this.loadPicture(work);
  }

  private async loadPicture(work: VoteWorksRecord): Promise<void> {
    const address = `${getEnvConfig().cfgHost}images/draw-skin-vote/works_id_${work.id}.png`;
    // The callback may run more than once for a picture, but the player reads of it only the first
    // time.
    let isTold = false;
    const failed = (error: unknown): void => {
      Log.Warn('load works pic err ', error, address);
      if (!isTold && work.card.isValid) tell(`加载作品失败${work.id}`);
      isTold = true;
    };
    const picSf = await work.card.wait(new AssetHandler(address, Picture, work.card).bring(failed));
    work.picSf = picSf;
    work.card.setPic(picSf);
    // A card reacts to taps only from here on, so showWork can count on a picture.
    work.card.button.onClick(() => this.showWork(work, picSf), SECOND);
  }

  private showWork(work: VoteWorksRecord, picSf: Picture): void {
    const { id, desc: name, detail: desc, author } = work;
    // Openings are numbered from 2, as 1 stands for opening the vote itself. Likes count from 11,
    // so nine works give 2 to 10 and 11 to 19.
    reportTACommon('draw_click', { action: this.works.indexOf(work) + 2 });
    const otherwise = this.remainTimes > 0 ? VoteState.can : VoteState.noTimes;
    // Having liked the work comes first: with no likes left, a liked work still shows as liked.
    const voteState = work.isVoted ? VoteState.alreadyVote : otherwise;
    openDialog(ResConfig.drawSkinVoteInfo, { name, picSf, voteState, id, voteObserver: this, author, desc });
  }

  private liked(id: number): void {
    this.setRemainTimes(this.remainTimes - 1);
    tell('点赞成功！');
    const work = this.workOf(id);
    // The panel may show other works by now.
    if (!work) return;
    reportTACommon('draw_click', { action: this.works.indexOf(work) + 11 });
    // The record may come from a list loaded while the like was on its way, so the mark is set
    // again.
    work.isVoted = true;
    work.card.doVoteSuccess();
    this.thank(work.card.node);
  }

  private thank({ x, y }: Node): void {
    const bubble = this.okBubble;
    // A second like can come while the bubble is still fading, and the old tween would go on
    // changing it.
    stopTweens(bubble);
    // The card's position counts from itemContainer but the bubble's from the panel, so the
    // container's y is added. The middle card of the second row, at 0 and -284, with the container
    // at 272, puts the bubble at 70 and 38.
    bubble.set({ x: x + 70, y: y + this.itemContainer.y + 50, active: true, scale: 0, opacity: 255 });
    // The bubble ends active but fully transparent, which is why the line above resets its opacity
    // and scale.
    tween(bubble).to(0.3, { scale: 1 }, { easing: 'elasticOut' }).delay(1).to(0.5, { opacity: 0 }).start();
  }

  private setRemainTimes(count: number): void {
    this.remainTimes = Math.max(0, count);
    if (this.remainTimesLbl) this.remainTimesLbl.text = `今日剩余投票次数：${this.remainTimes}`;
  }
}
