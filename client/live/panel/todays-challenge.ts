import { ETodayWinState } from '#core/game/game-result';
import { getDayEndTime } from '#core/save/items';
import { I18n } from '#core/text/i18n';
import { checkTime, countdownTime } from '#core/text/time-texts';

/** The text of a button that starts today's challenge, for not played, failed and won. */
export const invitationOf = {
  [ETodayWinState.none]: 'join_herd',
  [ETodayWinState.failed]: 'adjust_again',
  [ETodayWinState.win]: 'joined_mibo',
} as const;

/** How long it takes until there is a new challenge. */
export const resetText = (): string =>
  I18n.instance.trans('topic_ui_layer_time', ...countdownTime(getDayEndTime()).map(checkTime));
