/*
 * Checks through the game's event bus that a returning player gets the entrance once `90001` is
 * among the received items.
 */
import { expect, test } from 'vitest';
import { GetRaceRushActResItemsEvent } from '#core/events/event-bus';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { DragonBoatDataMgr, EDragonBoatActivityMaskValue } from './dragon-boat-data-mgr';

const { isSeen, sees } = await playing({ activities: ['dragon-boat'], with: ['returning'] });

test('who has just come back sees the entrance with their first points', async () => {
  GetRaceRushActResItemsEvent.emit([100001]);
  await pass(3);
  expect(isSeen('top-right/骏马飞驰')).toBe(false);
  // The emission before lacked 90001 and had to leave the entrance hidden, so this item makes the
  // difference.
  GetRaceRushActResItemsEvent.emit([100001, 90001]);
  await sees('top-right/骏马飞驰');
  expect(
    DragonBoatDataMgr.instance.maskValueMgr!.getValueAt(EDragonBoatActivityMaskValue.isReturnPlayerGetResItem),
  ).toBe(true);
});
