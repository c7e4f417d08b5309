/*
 * Leads a newcomer from the hall to the ranking, where their own row must show in both lists, and
 * on to a level's start.
 */
import { journey } from './journey';

journey(
  'a newcomer finds their home in the ranking, down to its district',
  async (player) => {
    await player.enters();
    await player.taps('排行');
    await player.sees('own-row');
    await player.sees('step/caption');
    await player.taps('区排行');
    await player.sees('own-row');
    await player.taps('panel/close');
    await player.taps('begin');
    await player.sees('开始!');
  },
  { emptyMeadow: false },
);
