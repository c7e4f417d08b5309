import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { todayIsWin } from '#core/player/player';
import { I18n } from '#core/text/i18n';
import { Component, type Label, Node, type NodeFields } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { type Button, button, paintButton, pill } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { GoToGameTypeEvent } from '../game-type-base';
import { invitationOf, resetText } from './todays-challenge';

const states = [ETodayWinState.none, ETodayWinState.failed, ETodayWinState.win];

/** The button with which an activity's screen sends the player into today's challenge. */
export class GameTypeJoinBtnTip extends Component {
  startBtn!: UiButton;
  tipLabel!: Label;
  /** The whole button, which looks faded once today's challenge is won. */
  look!: Button;
  /** Seen only when today's challenge is won. */
  remainTipNode!: Node;
  remainTipLabel!: Label;
  /** Words in place of the usual ones, for not played, failed and won. */
  stateTip: readonly string[] = [];
  winTips = '今日挑战关卡已通关';

  protected onStartSuccess(): void {}

  protected onStartWinBlock(): void {}

  protected override onLoad(): void {
    this.updateState();
    OnDayPassedEvent.on(this.updateState, this);
    this.startBtn.onClick(() => this.start(), SECOND);
  }

  updateState(): void {
    const today = todayIsWin();
    const isWon = today === ETodayWinState.win;
    this.tipLabel.text = this.stateTip[states.indexOf(today)] || I18n.instance.trans(invitationOf[today]);
    this.remainTipNode.active = isWon;
    paintButton(this.look, isWon ? 'white' : 'coral', 'large');
    if (!isWon) return;
    this.remainTipLabel.text = resetText();
    this.tipLabel.node.tint = colours.faded;
  }

  private start(): void {
    if (todayIsWin() === ETodayWinState.win) {
      tell(this.winTips);
      this.onStartWinBlock();
    } else {
      GoToGameTypeEvent.emit(GAMETYPE.GAMEDAILY);
      this.onStartSuccess();
    }
  }
}

/** Builds the button: `const { node, parts } = joinButton(panel); node.add(GameTypeJoinBtnTip, parts)`. */
export function joinButton(parent: Node, fields?: NodeFields) {
  const node = parent.addChild(new Node({ name: 'join', ...fields }));
  const start = button(node, '', { size: 'large' });
  const time = pill(node, '', { y: -112, style: texts.note });
  const parts = { startBtn: start.button, tipLabel: start.label, remainTipNode: time.node, remainTipLabel: time.label };
  return { node, parts: { ...parts, look: start } };
}
