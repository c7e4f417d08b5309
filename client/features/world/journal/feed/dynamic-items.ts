import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { bringTypedLetters } from '#core/text/typed-letters';
import { Component, escapeMarkup, type Label, type Node, type RichText } from '#engine';
import type { UserTrendData } from '#messages/world';
import type { Net } from '#net/socket/net';
import { WorldDynamicRedType } from '#schema/world';
import { openDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { EventEliminateRed } from '../../data/events';
import { giftPicture } from '../../data/gift-looks';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { monthDay } from '../page';

const data = MiboWorldDataManager.instance;

/** A row of the feed. */
export abstract class WorldDynamicItem extends Component {
  abstract init(trend: UserTrendData, net?: Net): void;

  /** Hook: the row is in sight, and something may have changed. */
  refresh(): void {}
}

/** The player came to an area. */
export class DynamicItem1 extends WorldDynamicItem {
  words!: RichText;

  init({ name }: UserTrendData): void {
    this.words.text = `欢迎来到 <color=#D200FF><size=36>${data.getMapAreaMap(Number(name))?.area ?? ''}</size></color> !`;
  }
}

/** A name is cut after the letter with which its line becomes this wide. */
const FULL_LINE = 420;

/** The player won somebody's gift for them. */
export class DynamicItem2 extends WorldDynamicItem {
  words!: RichText;

  init({ name }: UserTrendData): void {
    bringTypedLetters();
    let shown = '';
    for (const letter of name || ' ') {
      shown += letter;
      this.words.text = `帮助玩家 <color=#008AFF><size=36>${escapeMarkup(shown)} </size></color>通关~`;
      if (this.words.node.width >= FULL_LINE) return;
    }
  }
}

/** The button's words by the state of a prize. */
const claimWords = ['领取', '已领取'];
const CLAIMED = 1;

/** A real prize. Its button only tells how to get it. */
export class DynamicItem4 extends WorldDynamicItem {
  icon!: Node;
  amount!: Label;
  phone!: Label;
  claim!: Button;

  init({ name, state }: UserTrendData, net?: Net): void {
    this.refresh();
    this.claim.button.onClick(() => {
      if (data.hasPhone || isPlatform(Platform.wx)) openDialog(ResConfig.worldGiftExchangePop);
      else openDialog(ResConfig.worldDynamicBindingPop, { net });
    });
    const prize = data.getAwardCfg(Number(name));
    if (!prize) return;
    void showPicture(this.icon, giftPicture(prize));
    this.amount.text = prize.giftType ? '' : prize.showName;
    this.claim.label.text = claimWords[state] ?? '';
    this.claim.button.setState(state !== CLAIMED);
    EventEliminateRed.emit(WorldDynamicRedType.collectFortune);
  }

  override refresh(): void {
    if (isPlatform(Platform.wx)) this.phone.text = '前往公众号\n领取';
    else this.phone.text = data.hasPhone ? `手机号码${data.hasPhone}` : '绑定手机号';
  }
}

/** A date above the entries of its day. */
export class DynamicItem5 extends WorldDynamicItem {
  label!: Label;

  init({ createTime }: UserTrendData): void {
    this.label.text = monthDay(createTime * 1000);
  }
}
