/*
 * Follows one traveller from the journal's list to a spot and back to the journal, then compares
 * the server's record of the trip with what the screens showed.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { rigTraveller } from '../server/features/world/rigging';
import { journey } from './journey';

journey(
  'the journal leads to a spot, and keeps its stamp and the title of the trip',
  async (player) => {
    await player.enters();
    const { server } = player;
    const uid = await player.uid();
    server.town.empty();
    await player.does('world-btn', 'next', 'panel/close', 'my-gift');
    await player.sees('航海家装扮收集进度：');
    await player.does('tab-check-in', '(0/35)');
    await player.sees('11200,13800');

    // The fields get the same two numbers that the journal has just shown for the spot.
    await player.does('book/close', 'teleport');
    await player.types('x-edit', '11200');
    await player.types('y-edit', '13800');
    await player.taps('go');
    await player.does('checkBubble');
    await player.sees('锅包肉');

    // Before the trip this text was (0/35), so the step can only succeed once the new stamp is
    // counted.
    await player.does('确定', 'my-gift', 'tab-check-in', '(1/35)');
    await player.sees('已解锁');
    // A stamp in a second area has earned the first title.
    await player.does('成就', '更换', '装备');
    await player.sees('装备成功，今日通关后展示');
    expect(rigTraveller(server, uid)).toMatchObject({ checkIns: [5], title: 16 });
    expect(server.wallet.count(uid, ItemId.WorldMoveCard)).toBe(4);
  },
  { with: ['world-35'] },
);
