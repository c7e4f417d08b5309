/*
 * Follows the offer of the summer title from the dialog to the ground, once refused by the server
 * and once granted. The helper equips the title and gathers what the client, the server, the map
 * and the toasts then show. Both rounds share one world, so the refusal has to come first, while
 * the player doesn't own the title yet.
 */
import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { AchievementId, AchieveTitleType, MaxFlagId } from '#schema/world';
import { playing } from '#testing';
import { rigTraveller } from '../../../../../server/features/world/rigging';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { entersWorld, rootOf, standsInMeadow } from '../../testing';
import { TileEffects } from '../tile-effects';

const game = await playing();
const { server, uid, open, taps, toasts, isSeen } = game;
const world = MiboWorldDataManager.instance;

test('the title on offer is worn, and its set opens on the ground, only when the server agrees', async () => {
  standsInMeadow(game);
  await entersWorld(game);
  const wearsAfterEquipping = async () => {
    world.setAchievementId(AchievementId.Summer);
    await open(ResConfig.worldFlagPop, { net: rootOf(game)._net });
    await taps('马上装备');
    await pass(2);
    // Holds in both rounds, as the dialog closes without waiting for the answer.
    expect(isSeen('马上装备')).toBe(false);
    const ground = rootOf(game).node.getAllBelow(TileEffects);
    const isOpen = ground.some(({ members }) => members.get(AchieveTitleType.Summer)!.getParNode());
    return [world.getCurrentTitleId(), rigTraveller(server, uid).title, isOpen, toasts.includes('装备成功')];
  };
  expect(await wearsAfterEquipping()).toEqual([0, 0, false, false]);
  // From here on the server counts the title as owned, so the same steps succeed.
  rigTraveller(server, uid, { titles: [MaxFlagId.Summer] });
  expect(await wearsAfterEquipping()).toEqual([MaxFlagId.Summer, MaxFlagId.Summer, true, true]);
});
