/*
 * Checks how music and effects start, end, change volume and hold their assets, on an engine
 * without a screen. One speaker and four sounds serve the whole file, while each test gets an
 * empty set of voices and a new `Sounds`. Playback ends only through a stop or `speaker.finish()`,
 * which leaves loops running.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Sound, Sounds } from './sound';
import { headless, page } from './testing';

const { speaker } = headless();
/**
 * The clip's address equals the path, so a voice can be found by the name of its sound.
 */
const sound = (path: string) => new Sound(path, { address: path });
const [hall, board, click, coin] = ['hall', 'board', 'click', 'coin'].map(sound) as [Sound, Sound, Sound, Sound];
const volumes = () => [...speaker.voices].map(({ address, options }) => `${address} ${options.volume}`);

let sounds: Sounds;
beforeEach(() => {
  speaker.voices.clear();
  sounds = new Sounds();
});

test('there is one piece of music, which can stand still and go on', () => {
  sounds.playMusic(hall);
  sounds.playEffect(click);
  sounds.playMusic(board);
  expect(sounds.playing).toEqual(['board', 'click']);
  const music = [...speaker.voices].find(({ address }) => address === 'board')!;
  sounds.pauseMusic();
  expect(music.paused).toBe(true);
  sounds.resumeMusic();
  expect(music.paused).toBe(false);
  sounds.stopMusic();
  // Stopping has already let go of the voice, so resuming must not bring "board" back.
  sounds.resumeMusic();
  expect(sounds.playing).toEqual(['click']);
});

test('an effect tells its end unless it is stopped', () => {
  const [ended, stopped] = [vi.fn(), vi.fn()];
  sounds.playEffect(click, { onEnd: ended });
  const id = sounds.playEffect(coin, { onEnd: stopped });
  // Shares its sound with the stopped effect but has its own id, so it plays on.
  sounds.playEffect(coin, { loop: true });
  sounds.stopEffect(id);
  speaker.finish();
  expect([ended.mock.calls.length, stopped.mock.calls.length]).toEqual([1, 0]);
  expect(sounds.playing).toEqual(['coin']);
});

test('all effects from one file can be stopped by its path, with or without its ending', () => {
  for (const each of [click, coin, coin]) sounds.playEffect(each, { loop: true });
  sounds.playMusic(hall);
  sounds.stopEffects('coin.mp3');
  expect(sounds.playing).toEqual(['hall', 'click']);
  sounds.stopAll();
  expect(speaker.voices.size).toBe(0);
});

test('a sound is held until it is over, stopped or replaced', () => {
  const [music, effect, loop] = ['a', 'b', 'c'].map(sound) as [Sound, Sound, Sound];
  sounds.playMusic(music);
  // The second start takes its reference before the first is released: the count goes 1, 2, 1. In
  // the other order it would touch 0 and the music would become invalid.
  sounds.playMusic(music);
  sounds.playEffect(effect);
  sounds.playEffect(loop, { loop: true });
  speaker.finish();
  expect([music, effect, loop].map(({ isValid }) => isValid)).toEqual([true, false, true]);
  sounds.stopAll();
  expect([music.isValid, loop.isValid]).toEqual([false, false]);
});

test('music and effects have separate volumes, which also change sounds that are playing', () => {
  sounds.playMusic(hall);
  sounds.playEffect(click);
  sounds.musicVolume = 0.5;
  sounds.effectsVolume = 0.2;
  // Starts after the change, so it shows that the volume is also kept for later effects.
  sounds.playEffect(coin);
  expect(volumes()).toEqual(['hall 0.5', 'click 0.2', 'coin 0.2']);
});

test('a hidden page is silent', () => {
  page.emit('hide');
  expect(speaker.paused).toBe(true);
  page.emit('show');
  expect(speaker.paused).toBe(false);
});
