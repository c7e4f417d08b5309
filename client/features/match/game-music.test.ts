/*
 * Checks that the jingle of `GameMusic` plays once at most and gives way to the board's music when
 * it loads too slowly. `Sound.load` is mocked so that the jingle waits for `come()`, which lets
 * each test choose when loading ends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Audio } from '#core/sound/audio';
import { Node, Sound, sounds } from '#engine';
import { clearStage, headless, pass, stage } from '#engine/testing';
import { GameMusic } from './game-music';

headless();
GameManager.instance.setGameType(GAMETYPE.GAMEDAILY);

/** Lets the jingle finish loading. */
let come: () => void;
let music: GameMusic;
beforeEach(() => {
  clearStage();
  Audio.stopBGM();
  const way = new Promise<void>((resolve) => {
    come = resolve;
  });
  vi.spyOn(Sound, 'load').mockImplementation(async (path) => {
    if (path.includes('game_begin')) await way;
    return new Sound(path.replace('.mp3', ''), { address: path });
  });
  music = stage.root.addChild(new Node()).add(GameMusic);
});

test('a player who begins another game while the jingle loads hears it once', async () => {
  music.playGameBgMusic();
  await pass(0.5);
  music.playGameBgMusic();
  come();
  await pass(0.1);
  expect(sounds.playing).toEqual(['audio/music/game_begin']);
});

test('the music begins without a jingle that takes too long to load', async () => {
  music.playGameBgMusic();
  // 3.5 seconds exceed the 3 of `PATIENCE`, so the music has begun before the jingle arrives, and
  // the late sound must not play.
  await pass(3.5);
  come();
  await pass(0.5);
  expect(sounds.playing).toEqual(['audio/music/game_cycle']);
});
