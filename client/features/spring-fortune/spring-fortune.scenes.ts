/*
 * Sets up the states in which the event can be looked at, from its announcement to the last full
 * bar. A scene picks a day, may change the server's data first, and may then drive the game by
 * texts, taps and dialogs.
 */
import { type RunningGame, scene } from '#testing';
import { openDialog } from '#ui/dialog';
import { CardBagOpenedEvent } from '../card/card.api';
import { SpringFortuneBoxRewardPop, SpringFortuneMgr, SpringFortuneWelcomePop } from './spring-fortune-mgr';

const onDay = (day: number, after?: number) => ({ activities: ['spring-fortune', 'cards'], day, after });

/** The event is still to come. `activities` opens it at once, so `before` undoes that. */
const announced = {
  ...onDay(8, 2),
  before: ({ store }: RunningGame['server']) => void store.table('calendar/spring-fortune').delete('0'),
};

export default {
  announced: scene(announced),
  preview: scene(announced, ({ does }) => does('集五福/body')),
  welcome: scene(onDay(9), ({ open }) => open(SpringFortuneWelcomePop, {})),
  flying: scene(onDay(9, 1.5), async ({ sees }) => {
    await sees('集福卡');
    // No real bag is opened and no dialog closes here, so both the event and the catch-up are
    // triggered by hand.
    CardBagOpenedEvent.emit(6);
    SpringFortuneMgr.instance.triggerVirtualPop();
  }),
  prize: scene(onDay(9, 1), ({ taps }) => taps('reward/chest')),
  chest: scene(onDay(9, 1.4), () => openDialog(SpringFortuneBoxRewardPop, { callback() {} }, { inTurn: true })),
  complete: scene(
    {
      ...onDay(22, 3),
      before({ wallet, calendar }, uid) {
        const run = calendar.effective(SpringFortuneMgr.instance.activityType)!;
        // All five stages are granted beforehand, with empty rewards and for the current run, so
        // that no chest is left to claim.
        for (const stage of [1, 2, 3, 4, 5]) wallet.grantOnce(uid, `spring-fortune/${stage}`, [], run.id);
      },
    },
    ({ sees }) => sees('10000/10000'),
  ),
};
