/*
 * Drives the feature player and the game player through the real sound code on a headless machine,
 * and checks what is heard, loaded and freed. Both players, the wanted piece and the engine's
 * sounds are shared by the whole run, so settings, game type and playing sounds are reset before
 * each test. What a player has learned, such as that music has played or was refused, isn't reset,
 * which makes the order of the tests matter.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { assets, events, Sound, sounds } from '#engine';
import { headless, run } from '#engine/testing';
import * as env from '../environment/data-env';
import { EMITKEY } from '../events/emit-key';
import { StackCardPlayBgmEvent } from '../events/event-bus';
import { GameManager } from '../game/game-manager';
import { GAMETYPE } from '../game/game-type';
import { SetupKey, userSetting } from '../player/user-setting';
import { GameBgmSwitch, setBaseConfig } from '../switches/base-config';
import { Audio } from './audio';
import { AudioManager } from './audio-manager';

// The real functions stay in place, but one test can change the answer of `isDasmirOS` for a
// single call.
vi.mock('../environment/data-env', { spy: true });

const { speaker } = headless();
const load = vi.spyOn(Sound, 'load');
/**
 * Promise callbacks that are ready run before `setImmediate` fires, so one wait carries a finished
 * load through to playing.
 */
const arrive = () => new Promise((resolve) => setImmediate(resolve));
/**
 * A set bit means off. Each call replaces the whole setting, so without arguments it switches
 * everything on.
 */
const switchOff = (...kinds: SetupKey[]) => {
  userSetting.setup = kinds.reduce((setup, kind) => setup | kind, 0);
};

beforeEach(() => {
  load.mockReset();
  load.mockImplementation(async (path) => new Sound(path.replace('.mp3', ''), { address: path }));
  switchOff();
  setBaseConfig({});
  AudioManager.stopMusic();
  Audio.stopBGM();
  GameManager.instance.setGameType(GAMETYPE.GAMEMAIN);
});

// This test comes first, because nothing may have played yet.
test('music that was wanted while it was off begins when it is switched on', async () => {
  switchOff(SetupKey.Music);
  AudioManager.playMusic('race');
  await arrive();
  expect(sounds.playing).toEqual([]);
  switchOff();
  // Nothing has played yet, so this starts the remembered path. The later call resumes the same
  // voice, which is why there is still just one.
  AudioManager.openMusic();
  await arrive();
  const [race] = speaker.voices;
  AudioManager.closeMusic();
  expect(race!.paused).toBe(true);
  AudioManager.openMusic();
  expect([race!.paused, speaker.voices.size]).toEqual([false, 1]);
  AudioManager.stopMusic();
  AudioManager.openMusic();
  await arrive();
  expect(sounds.playing).toEqual([]);
});

test("switching music on does not bring a feature's piece back over the game's", async () => {
  AudioManager.playMusic('race');
  await arrive();
  Audio.playMusic('hall');
  await arrive();
  // The feature still remembers 'race', but since music has played before, this only resumes what
  // the engine holds.
  AudioManager.openMusic();
  await arrive();
  expect(sounds.playing).toEqual(['hall']);
  Audio.stopBGM();
  // Stopping leaves the game's last path in place, so the piece can begin again from it.
  Audio.updateAudioStatus();
  await arrive();
  expect(sounds.playing).toEqual(['hall']);
});

// The Planet piece is a fixed path that doesn't go through `fileOf`, so it gets no '_Global'
// abroad.
test.each([
  [GAMETYPE.GAMEMAIN, 'audio/music/main_music', 'audio/music/main_music_Global'],
  [GAMETYPE.GAMEDAILY, 'audio/music/game_cycle', 'audio/music/game_cycle_Global'],
  [GAMETYPE.GAME_Planet, 'planet/sound/planet_bgm', 'planet/sound/planet_bgm'],
])('game type %i plays %s, abroad %s', async (type, home, abroad) => {
  GameManager.instance.setGameType(type);
  for (const isAbroad of [false, true]) {
    vi.mocked(env.isDasmirOS).mockReturnValueOnce(isAbroad);
    Audio.playBGM('test');
    await arrive();
    expect(sounds.playing).toEqual([isAbroad ? abroad : home]);
  }
});

test('the stack-card game plays its own list', async () => {
  const heard = vi.fn();
  StackCardPlayBgmEvent.once(heard);
  GameManager.instance.setGameType(GAMETYPE.GAME_StackCard);
  Audio.playBGM('test');
  await arrive();
  expect([heard.mock.calls.length, sounds.playing]).toEqual([1, []]);
});

test('playBGM stops what plays before, also when no new music may begin', async () => {
  for (const forbid of [() => switchOff(SetupKey.Music), () => setBaseConfig({ bgm: GameBgmSwitch.close })]) {
    Audio.playAudioMusic('click.mp3');
    await arrive();
    expect(sounds.playing).toEqual(['click']);
    forbid();
    // `makeRoom` stops the click before it asks whether music may play.
    Audio.playBGM('test');
    await arrive();
    expect(sounds.playing).toEqual([]);
    switchOff();
  }
});

// The first three changes replace or clear the shared `wanted`, whichever player began. The switch
// leaves it alone, so there the check of `isMusicOn` after loading keeps the piece silent.
test.each([
  ['another piece', () => AudioManager.playMusic('race'), ['race']],
  ['silence', () => Audio.stopBGM(), []],
  ['silence in a feature', () => AudioManager.stopMusic(), []],
  ['a switch turned off', () => switchOff(SetupKey.Music), []],
])('music that is still loading gives way to %s', async (_, change, playing) => {
  for (const begin of [() => Audio.playBGM('test'), () => AudioManager.playMusic('late')]) {
    begin();
    change();
    await arrive();
    expect(sounds.playing).toEqual(playing);
    switchOff();
    Audio.stopBGM();
  }
});

test('effects of the game stay loaded; those that are off are not even loaded', async () => {
  switchOff(SetupKey.Sound);
  Audio.playAudioMusic('coin.mp3');
  expect(load).not.toHaveBeenCalled();
  switchOff(SetupKey.Music);
  // The game keeps the clip by its path, so three plays need one load.
  for (let time = 0; time < 3; time++) {
    Audio.playAudioMusic('coin.mp3');
    await arrive();
    expect(sounds.playing).toEqual(['coin']);
    speaker.finish();
  }
  Audio.playAudioMusic('');
  expect(load).toHaveBeenCalledOnce();
});

test('sounds of a feature are freed when they end', async () => {
  AudioManager.playMusic('race');
  const effect = await AudioManager.playSound('engine', true);
  await AudioManager.playSound('horn');
  const held = ['race', 'engine', 'horn'].map((path) => assets.find(path, Sound)!);
  expect(held.map(({ isValid }) => isValid)).toEqual([true, true, true]);
  // The horn ends by itself, the looping engine is stopped by its number, and 'race' gives way to
  // the game's music. The handlers were released right after the start, so nothing but the playing
  // held the files.
  speaker.finish();
  AudioManager.stopSound(effect!);
  Audio.playBGM('test');
  await arrive();
  expect(held.map(({ isValid }) => isValid)).toEqual([false, false, false]);
});

test('only one effect waits for a file; a stopped one stays silent when the next is asked for', async () => {
  const [first, second] = [AudioManager.playSound('engine', true), AudioManager.playSound('engine', true)];
  expect([await first, await second]).toEqual([expect.any(Number), -1]);
  AudioManager.stopSoundByName('engine');
  expect(sounds.playing).toEqual([]);

  // Stopping removes the waiting entry, so the next request can register its own clip. When the
  // first file arrives, it finds another clip under its path and gives −1.
  const stopped = AudioManager.playSound('engine', true);
  AudioManager.stopSoundByName('engine');
  const wanted = AudioManager.playSound('engine', true);
  expect(await stopped).toBe(-1);
  AudioManager.stopSound((await wanted)!);
  expect(sounds.playing).toEqual([]);
});

test('of sounds whose files come late, only music and loops are heard', async () => {
  let come = () => {};
  const way = new Promise<void>((resolve) => {
    come = resolve;
  });
  load.mockImplementation(async (path) => {
    await way;
    return new Sound(path.replace('.mp3', ''), { address: path });
  });
  for (let taps = 0; taps < 3; taps++) Audio.playAudioMusic('tap.mp3');
  const effects = [AudioManager.playSound('bell'), AudioManager.playSound('motor', true)];
  AudioManager.playMusic('dance');
  // Three seconds exceed the half second that `startEffect` allows to an effect that doesn't loop.
  run(3);
  come();
  expect(await Promise.all(effects)).toEqual([-1, expect.any(Number)]);
  await arrive();
  expect(sounds.playing).toEqual(['dance', 'motor']);
  // The file is loaded by now, so the tap starts within the call.
  Audio.playAudioMusic('tap.mp3');
  expect(sounds.playing).toContain('tap');
});

test('a file that fails to load stays silent, and is loaded again the next time', async () => {
  const complaint = vi.spyOn(console, 'warn');
  load.mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('offline'));
  expect(await AudioManager.playSound('horn')).toBe(-1);
  Audio.playAudioMusic('new.mp3');
  await arrive();
  expect([complaint.mock.calls.length, sounds.playing]).toEqual([2, []]);
  Audio.playAudioMusic('new.mp3');
  await AudioManager.playSound('horn');
  expect(sounds.playing).toEqual(['new', 'horn']);
});

test('music that fails to load begins a little later, unless something else is wanted by then', async () => {
  for (const isStopped of [false, true]) {
    load.mockRejectedValueOnce(new Error('offline'));
    // Each pass needs a path of its own, because the game would still hold a clip that the pass
    // before had loaded.
    Audio.playMusic(`lost-${isStopped}`);
    await arrive();
    if (isStopped) Audio.stopBGM();
    run(1.1);
    await arrive();
    expect(sounds.playing).toEqual(isStopped ? [] : ['lost-false']);
  }
});

// This test comes last, because after a refusal no sound is tried again.
test("a kind of sound that the machine refuses isn't tried again, and the player is told about music only", async () => {
  const told = vi.fn();
  events.on(EMITKEY.SHOWMAINTIPS, told);
  const play = vi.spyOn(speaker, 'play').mockImplementation(() => {
    throw new Error('no speaker');
  });
  for (let time = 0; time < 2; time++) {
    Audio.playBGM('test');
    Audio.playAudioMusic('click.mp3');
    await arrive();
  }
  // One attempt at music and one at an effect reach the speaker; the second round stops at the
  // flags.
  expect([play.mock.calls.length, told.mock.calls]).toEqual([2, [['播放音乐错误，暂时无法再播放了']]]);
  play.mockRestore();
  // The refusals are kept per player, so the feature's can still play.
  AudioManager.playMusic('race');
  await arrive();
  expect(await AudioManager.playSound('horn')).toBeGreaterThan(0);
  expect(sounds.playing).toEqual(['race', 'horn']);
});
