/*
 * Plays an activity's tasks by taps, from its rules to the last reward, and then looks for the won
 * costume in the server's records.
 */
import { expect } from 'vitest';
import { STAR_PICKER } from '#schema/linkage';
import { journey } from './journey';

journey(
  "a player reads the delivery partner's rules, and climbs the ladder to its top by a visit to the linked game",
  async (player) => {
    await player.enters();
    await player.does('外卖红包/body', '规则', '确定', 'panel/close');
    await player.taps('挑战任务/body');
    await player.sees('540');
    await player.does('前往挑战', '挑战任务/body');
    await player.sees('560');
    await player.taps('领取');
    await player.sees('摘星小子');
    // The JSON text is searched, so it doesn't matter where in `owned` the costume is recorded.
    expect(JSON.stringify(player.server.costumes.of(await player.uid()).owned)).toContain(`${STAR_PICKER}`);
  },
  { activities: ['takeaway'], with: ['star-picker'] },
);
