/*
 * Plays the end of a costume set from start to finish against a test server. A gift with the
 * costume still lacking lies where the player stands; the player wins it, puts on the title from
 * the journal, and a second walker then checks that the title reaches others.
 */
import { expect, test } from 'vitest';
import { pass, until } from '#engine/testing';
import { AllUserNearByNtfInfo } from '#messages/world';
import { MaxFlagId } from '#schema/world';
import { playing } from '#testing';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { layGift } from '../../../../server/features/world/rigging';
import { Walker } from '../../../../server/features/world/testing';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { entersWorld, playsLevel, standsInMeadow } from '../testing';

const game = await playing({ with: ['world-35', 'world-collector'] });
const { server, uid, does, sees, isSeen, toasts } = game;
const LAST_OF_THE_SET = 2707;

test('the eighth costume brings the blessing once, and a title that others see', async () => {
  server.town.empty();
  const home = standsInMeadow(game);
  layGift(server, home, LAST_OF_THE_SET);
  await entersWorld(game);
  await does('play', 'ok');
  await playsLevel(game, true);
  await does('skip', 'topic-new-pop/confirm', '返回地图');
  await sees('现在可以帮助他人通关！');
  await does('确定', 'worldHelpFollowPop/panel/close', '算了');

  await does('my-gift');
  await sees('8/8');
  await sees('马上装备');
  // The dot has to be counted before the title is put on, while it is still news.
  expect(RedDotManager.instance.getRedDotCount('game,world,dynamic,achievement,title')).toBe(1);
  await does('马上装备');
  await until(() => !isSeen('book'));
  // Comparing the whole list also catches a toast that appears twice.
  expect(toasts.filter((words) => words.includes('装备'))).toEqual(['装备成功']);
  expect(MiboWorldDataManager.instance.getCurrentTitleId()).toBe(MaxFlagId.Navigator);

  // The onlooker has a connection of its own, so the title it sees must come from the server and
  // not from this client's data.
  const { socket } = await Walker.enter(server, 'onlooker', home);
  const [around] = await socket.heard(AllUserNearByNtfInfo);
  const seen = around!.showData.flatMap(({ users }) => users).find((user) => user.uid === uid);
  expect(seen?.title).toBe(MaxFlagId.Navigator);

  await does('my-gift');
  // A button's absence can't be waited for, so some time passes before the journal is checked: the
  // set still counts 8/8, but the title is no longer offered.
  await pass(2);
  expect([isSeen('8/8'), isSeen('马上装备')]).toEqual([true, false]);
});
