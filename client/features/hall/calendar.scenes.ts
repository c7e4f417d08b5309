import { pass } from '#engine/testing';
import { scene } from '#testing';
import { PopManagerNew } from '#ui/dialog';

/** The hall on a day of the calendar, for a guild's member who has closed the first dialogs. */
const onDay = (day: number) =>
  scene({ calendar: true, with: ['guild-member'], day, after: 0.5 }, async () => {
    for (let greeting = 0; greeting < 12; greeting++) {
      await pass(1);
      PopManagerNew.instance.closeAll();
    }
  });

export default { 'beside-the-fortune': onDay(13), fullest: onDay(39) };
