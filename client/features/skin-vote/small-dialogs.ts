/*
 * Shows three dialogs around a vote on a work: a close-up with a like button, a question before
 * the like counts, and the rules with the dates of the run. The first two receive the work
 * together with an observer object. A tap passes the work's id to that observer and closes the
 * dialog, so the vote itself is handled by the code that opened it. The third takes no data and
 * reads its dates from the activity's status.
 */
import { tell } from '#core/events/tell';
import { format } from '#core/time/dates';
import type { Label, Picture, Sprite } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';

export enum DialogDrawSkinVoteInfo_EVoteState {
  can = 1,
  alreadyVote = 2,
  noTimes = 3,
}
const { can, alreadyVote, noTimes } = DialogDrawSkinVoteInfo_EVoteState;

interface Work {
  id: number;
  name: string;
  picSf: Picture;
}

interface InfoData extends Work {
  author: string;
  desc: string;
  voteState: DialogDrawSkinVoteInfo_EVoteState;
  voteObserver: { voteWorks(id: number): void };
}

interface ConfirmData extends Work {
  confirmObserver: { confirmVote(id: number): unknown };
}

declare module '#core/res-config' {
  interface Dialogs {
    drawSkinVoteInfo: InfoData;
    drawSkinVoteConfirm: ConfirmData;
  }
}

/** One work from close by, with the button to like it. */
export class DialogDrawSkinVoteInfo extends UiDialogCloseable<InfoData> {
  nameLabel!: Label;
  pic!: Sprite;
  authorLabel!: Label;
  descLabel!: Label;
  voteBtn!: Button;

  override init({ id, name, picSf, author, desc, voteState, voteObserver }: InfoData): void {
    this.nameLabel.text = name;
    this.pic.picture = picSf;
    this.authorLabel.text = `作者：${author}`;
    this.descLabel.text = desc;
    this.voteBtn.label.text = voteState === alreadyVote ? '已点赞' : '给TA点赞';
    // With `noTimes` the button is dimmed to 128 of 255 but still gets `true` from the next line,
    // so a tap can answer with the toast below. `alreadyVote` keeps full opacity and gets `false`
    // instead.
    this.voteBtn.node.opacity = voteState === noTimes ? 128 : 255;
    this.voteBtn.button.setState(voteState !== alreadyVote);
    this.voteBtn.button.onClick(() => {
      // This return comes before the vote and before `close`, so the dialog stays open behind the
      // toast.
      if (voteState !== can) return tell('今日点赞次数已用光～');
      voteObserver.voteWorks(id);
      this.close();
    }, SECOND);
  }
}

/** A like can't be taken back: the player is asked first. */
export class DialogDrawSkinVoteConfirm extends UiDialogCloseable<ConfirmData> {
  nameLabel!: Label;
  pic!: Sprite;
  confirmBtn!: UiButton;

  override init({ id, name, picSf, confirmObserver }: ConfirmData): void {
    this.nameLabel.text = name;
    this.pic.picture = picSf;
    this.confirmBtn.onClick(() => {
      confirmObserver.confirmVote(id);
      this.close();
    }, SECOND);
  }
}

/**
 * `Date` counts in milliseconds while the status gives seconds: 1000 seconds become 1000000.
 */
const moment = (seconds: number): string => format('m月d日h:mm', new Date(seconds * 1000));

/** The rules, with the times of this run. */
export class DialogDrawSkinVoteRule extends UiDialogCloseable {
  timeLabel!: Label;

  override init(): void {
    const run = ActivityDataMgr.instance.getActivityStatus(EActivityType.DrawSkinVoteActivity);
    // Without a status for the activity the label keeps the text it had.
    if (run) this.timeLabel.text = `时间:${moment(run.startTime)}～${moment(run.endTime)}`;
  }
}
