import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { I18n } from '#core/text/i18n';
import { type Label, type Node, stage, tween } from '#engine';
import { UiDialog } from '#ui/dialog';
import type { NextLevelData } from '../match.api';

/** What there is to win, in games where the prize isn't a place among the mibos. */
const prizes: Partial<Record<GAMETYPE, string>> = {
  [GAMETYPE.GAME_WORLD]: '通关后获取奖励',
  [GAMETYPE.GAME_Zodiac]: '通关以提升生肖排名',
  [GAMETYPE.GAME_ThemeLevel]: '尽可能多的消除砖块',
};

/** A banner that passes over the screen when another level begins. */
export class NextLevelPop extends UiDialog<NextLevelData> {
  maskNode!: Node;
  fainNode!: Node;
  /** The cloth is red with arrows that rise, or green with arrows that fall. */
  harder!: Node;
  easier!: Node;
  /** The large line and the small one. */
  equipment!: Label;
  joinAfterClearance!: Label;

  override init({ title, decline, joinAfterStr }: NextLevelData): void {
    const { width } = stage.visible;
    const { langCode } = I18n.instance;
    // The server's titles are Chinese. Players of other languages see them only if there is a translation.
    const isRead = title && (langCode.startsWith('zh') || I18n.instance.has(title));
    this.equipment.text = isRead ? title : I18n.instance.trans('difficulty_soars');
    this.harder.active = !decline;
    this.easier.active = Boolean(decline);
    const prize = prizes[GameManager.instance.gameType] ?? I18n.instance.trans('join_after_clearance');
    this.joinAfterClearance.text = joinAfterStr ?? prize;
    tween(this.maskNode).set({ opacity: 0 }).to(0.2, { opacity: 178 }).delay(1.8).to(0.8, { opacity: 0 }).start();
    tween(this.fainNode)
      .set({ x: width, y: 100 })
      .to(1, { x: 0 }, { easing: 'cubicOut' })
      .delay(1)
      .to(1, { x: -width }, { easing: 'quadOut' })
      .call(() => this.close())
      .start();
  }
}
