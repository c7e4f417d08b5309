/*
 * Plays the guild's tasks from end to end: a card or the weekly page leads into a game, the game
 * is won, lost or finished, and the result is looked for on the board, in the lobby or in the
 * guild's experience. The tests share one running game and join an idle guild before they open the
 * board or play. `findsCardDone` is the common ending of the two tests whose win finishes the
 * third card.
 */
import { expect, test } from 'vitest';
import { setUniversalMaskValue, setUserSetting, UniversalMaskE } from '#core/player/user-setting';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { coins } from '../../../server/services/gifts';
import { playsGame } from '../fennix/testing';
import { losesAfter } from '../match/testing';
import { entersLobby } from '../planet/lobby/testing';
import { winsPool } from '../stack-card/testing';
import { dealt, lay } from '../zandor/testing';
import { joinsIdleGuild, opensBoard } from './testing';

const game = await playing({ give: [coins(2000)] });
const { server, taps, sees, texts } = game;

/** Waits until the player is back in the lobby, and follows the red dot to the third card, which is done. */
async function findsCardDone(): Promise<void> {
  // The dot has to show before the board is opened, so this also proves that the lobby learned of
  // the finished task.
  await sees('task_btn/body/red-dot');
  await pass(1);
  await taps('任务');
  await sees('card-3/stamp');
}

test("Monday's card leads into Zandor, whose win finishes it", async () => {
  await setUserSetting('zandor_first', 1);
  setItem(STORAGEKEY.ZandorShowClick, 1);
  joinsIdleGuild(game);
  await opensBoard(game);
  await taps('card-3/content/go');
  await taps('开始挑战');
  await dealt(game);
  lay(game, '1..1');
  await taps('tile-1');
  await sees('挑战成功');
  await game.does('confirm', '返回');
  await findsCardDone();
});

test('a game that is lost after two thirds says which task it finished, and gives the guild experience', async () => {
  // `exp` is taken before the game is played, so the check at the end measures what this one loss
  // adds: 5.
  const { id, exp } = joinsIdleGuild(game);
  await entersLobby(game);
  await game.backToHall();
  // 0.66 of the way is past the 60% that the task asks for, although the game is lost.
  await losesAfter(game, 0.66);
  await taps('refuse');
  await sees('常规关卡进度60%');
  expect(server.guilds.get(id)!.exp).toBe(exp + 5);
});

test('the weekly task leads into Quadrel, where a finished game counts', async () => {
  await setUserSetting('fennix_guide', 1);
  joinsIdleGuild(game);
  await opensBoard(game);
  await game.does('星球任务', 'note/go');
  await sees('大胃王挑战');
  await pass(2);
  await playsGame(game, 1);
  await pass(5);
  await game.backToHall();
  await opensBoard(game);
  await taps('星球任务');
  await sees('1/20');
});

test("Tuesday's card leads to the pool, whose win finishes it", async () => {
  // The first day is a Monday, so 24 hours later the board holds Tuesday's cards.
  await game.sleeps(24);
  await setUniversalMaskValue(UniversalMaskE.StackCardGuild, true);
  joinsIdleGuild(game);
  await opensBoard(game);
  expect(texts()).toContain('通关泳池救援');
  await taps('card-3/content/go');
  await winsPool(game);
  await game.does('confirm', '返回首页', 'bar/exit');
  await findsCardDone();
});
