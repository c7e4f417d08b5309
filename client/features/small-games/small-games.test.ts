/*
 * Checks that a player who leaves a small game isn't stranded when the guild can't be loaded. Each
 * case enters a game, makes the guild's prefab fail to load, leaves, and expects the hall.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { answers, pass } from '#engine/testing';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { playing } from '#testing';
import { Planet } from '../planet/planet.api';
import { SmallGames } from './small-games.api';

const { isSeen, sees, toasts } = await playing({ with: ['guild-chief'] });
afterEach(() => void vi.restoreAllMocks());

test.each([
  ['mahjong', GAMETYPE.GAME_Mahjong, 'pavilion'],
  ['fennix', GAMETYPE.GAME_Fennix, 'fennix'],
  ['stackCard', GAMETYPE.GAME_StackCard, 'lobby/start'],
] as const)('a player who leaves %s is in the hall if the guild can’t be loaded', async (name, type, view) => {
  GoToGameTypeEvent.emit(type);
  await sees(view);
  await pass(1.5);
  // Kept before the spy replaces it, so that the mock can pass other paths on without calling
  // itself.
  const { load } = assets;
  vi.spyOn(assets, 'load').mockImplementation((path, kind) =>
    path === ResConfig.planet.path ? Promise.reject(new Error('no network')) : load.call(assets, path, kind),
  );
  use(SmallGames)!.leave(name);
  await answers();
  await pass(2);
  // The hall shows, the game's view is gone, and the player was told of the failure exactly once.
  expect([isSeen('main/guild'), isSeen(view), toasts]).toEqual([true, false, ['网络错误，请稍后重试~']]);
  expect(use(Planet)!.isNetConnected()).toBe(false);
});
