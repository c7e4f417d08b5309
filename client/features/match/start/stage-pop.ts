import { I18n } from '#core/text/i18n';
import { checkTime, countdownTime } from '#core/text/time-texts';
import { formatDate } from '#core/time/dates';
import type { Label, Node } from '#engine';
import { SECOND } from '#schema/times';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { UiDialogCloseable } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';

/** A player who earned a title. `ts` is when the first winner won, `time` the seconds that the other two needed. */
interface Holder {
  nick_name: string;
  avatar: string;
  city: string;
  /** 0 is a man. */
  gender: number;
  ts?: number;
  time?: number;
}

export interface StageData {
  /** 1: the first winner. 2: the first without any help. 3: the fastest. */
  idx: 1 | 2 | 3;
  stageInfo: Partial<Record<'firstWin' | 'iqWin' | 'timeWin', Holder>>;
}

/** The words stand above, before and behind the time. */
const titles = {
  1: {
    holder: 'firstWin',
    title: 'stage_title1',
    words: ['', '于昨日', '首个通关'],
    figure: ['mibo/Mibo01', 'default', 'animation'],
  },
  2: {
    holder: 'iqWin',
    title: 'stage_title3',
    words: ['于昨日在不使用道具和复活的情', '况下仅用', 'stage_within'],
    figure: ['mibo/DJ1', '00', 'Jump2'],
  },
  3: {
    holder: 'timeWin',
    title: 'stage_title2',
    words: ['', '于昨日仅用', 'stage_within'],
    figure: ['mibo/Mibo02', 'default', 'animation'],
  },
} as const;

/** Shows who earned one of yesterday's three titles. */
export class StagePop extends UiDialogCloseable<StageData> {
  titleLabel!: Label;
  figure!: Spine;
  /** All that is said about the holder. */
  kingNode!: Node;
  header!: CommonPlayerAvatar;
  manNode!: Node;
  womanNode!: Node;
  userName!: Label;
  userAddress!: Label;
  topTimeLabel!: Label;
  lTimeLabel!: Label;
  timeLabel!: Label;
  rTimeLabel!: Label;
  /** Says how to earn the title, if nobody has it. */
  noKingNode!: Node;

  override init({ idx, stageInfo }: StageData): void {
    const { holder: key, title, words, figure } = titles[idx];
    const holder = stageInfo[key]?.nick_name ? stageInfo[key] : undefined;
    const isVacant = idx === 2 && !holder;
    this.titleLabel.text = I18n.instance.trans(isVacant ? 'stage_most_king' : title);
    this.noKingNode.active = isVacant;
    this.kingNode.active = !isVacant;
    [this.topTimeLabel.text, this.lTimeLabel.text, this.rTimeLabel.text] = words.map(
      (each) => each && I18n.instance.trans(each),
    ) as [string, string, string];
    const [path, skin, animation] = figure;
    void this.figure.loadSpine(path);
    this.figure.setNewSkin(skin);
    this.figure.play(animation, 0);
    this.header.init(holder?.avatar ?? '');
    if (!holder) return;
    this.userName.text = holder.nick_name;
    this.userAddress.text = holder.city;
    this.manNode.active = holder.gender === 0;
    this.womanNode.active = holder.gender !== 0;
    this.timeLabel.text = idx === 1 ? (formatDate(SECOND * (holder.ts ?? 0), 'HH:mm:ss') ?? '') : duration(holder.time);
  }
}

function duration(time = 0): string {
  const [, minutes, seconds] = countdownTime(time);
  return I18n.instance.trans('{0}分{1}秒', checkTime(minutes), checkTime(seconds));
}

declare module '#core/res-config' {
  interface Dialogs {
    stagePop: StageData;
  }
}
