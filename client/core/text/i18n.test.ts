/*
 * Loads small language tables through the real asset code and checks which language is chosen,
 * where missing texts come from, and what happens when loading fails. The machine's `read` is
 * answered from `files`, so a list and its tables take the place of a disk. `isDasmirOS` decides
 * between home and abroad, and each test makes its own `I18n`, because an instance keeps its
 * language and its texts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assets } from '#engine';
import { headless } from '#engine/testing';
import * as env from '../environment/data-env';
import { I18n } from './i18n';

vi.mock('../environment/data-env', { spy: true });

const machine = headless();
/**
 * Each table needs `common_confirm`, or `loadTexts` rejects it. The other gaps are there to show
 * the fallback to English.
 */
const tables = {
  zh: { common_confirm: '确 定', place: '第{0}名', mail: '{name}：{rank}', 菜单: '菜单', share: '分享' },
  en: { common_confirm: 'OK', place: 'no. {0}', 菜单: 'Menu' },
  ja: { common_confirm: '確定' },
  zh_hk: { common_confirm: '確 定' },
  pt_br: { common_confirm: 'Certo' },
};
const files: Record<string, unknown> = {
  'box/list.json': {
    atlases: {},
    files: Object.fromEntries(Object.keys(tables).map((code) => [`data/gd_language/${code}.json`, `${code}.json`])),
    rounds: {},
    fonts: {},
    resident: [],
  },
  ...Object.fromEntries(Object.entries(tables).map(([code, table]) => [`box/${code}.json`, table])),
};
const read = vi.spyOn(machine, 'read');

beforeEach(async () => {
  read.mockImplementation(async (address) => new TextEncoder().encode(JSON.stringify(files[address])));
  await assets.open('box/list.json');
});
// The last test expects Chinese, so an `isDasmirOS` that says true may not outlive its test.
afterEach(() => vi.resetAllMocks());

test('speaks Chinese at home, whatever the device speaks', async () => {
  machine.language = 'en-US';
  const i18n = new I18n();
  await i18n.init();
  expect(i18n.trans('common_confirm')).toBe('确 定');
  expect(i18n.trans('place', 3)).toBe('第3名');
  expect(i18n.transMail('mail', { name: '小明', rank: 1 })).toBe('小明：1');
});

// `zh-TW` becomes `zh_hk`, whose table lacks `place`, so that text is English. `es` has no region
// and stays the code, though it has no table: only English is loaded.
test.each([
  ['zh-TW', 'zh_hk', '確 定', 'no. 3'],
  ['zh-Hans-CN', 'zh', '确 定', '第3名'],
  ['zh', 'zh', '确 定', '第3名'],
  ['pt-BR', 'pt_br', 'Certo', 'no. 3'],
  ['pt-PT', 'en', 'OK', 'no. 3'],
  ['ja-JP', 'ja', '確定', 'no. 3'],
  ['es', 'es', 'OK', 'no. 3'],
  ['', 'en', 'OK', 'no. 3'],
])('abroad a device in "%s" reads %s, and English where that has no text', async (language, code, own, common) => {
  machine.language = language;
  vi.mocked(env.isDasmirOS).mockReturnValue(true);
  const i18n = new I18n();
  await i18n.init();
  // The code was chosen during `init`, so a later change of the device's language has no effect.
  machine.language = 'fr';
  expect([i18n.langCode, i18n.trans('common_confirm'), i18n.trans('place', 3)]).toEqual([code, own, common]);
});

test("a label's words can be its key, but a player's name is never translated", async () => {
  machine.language = 'en';
  vi.mocked(env.isDasmirOS).mockReturnValue(true);
  const i18n = new I18n();
  expect(i18n.word('菜单')).toBe('菜单');
  await i18n.init();
  // `place` has a text, but `word` looks up no words made only of Latin letters, digits and
  // underscores.
  expect(['菜单', '邮件', 'place'].map((words) => i18n.word(words))).toEqual(['Menu', '邮件', 'place']);
});

test('a table that fails to load is asked for three times, and again with the next init', async () => {
  const complaint = vi.spyOn(console, 'error');
  const i18n = new I18n();
  // Opening the list in `beforeEach` has already called `read`, which would spoil the count of
  // six.
  read.mockClear();
  // Each time its file is read twice.
  for (let reads = 0; reads < 6; reads++) read.mockRejectedValueOnce(new Error('offline'));
  await expect(i18n.init()).rejects.toThrow('offline');
  expect(read).toHaveBeenCalledTimes(6);
  expect(i18n.trans('common_confirm')).toBe('');
  expect(complaint).toHaveBeenCalledOnce();
  // A failed `init` leaves `texts` unset, so this one loads again instead of returning at once.
  await i18n.init();
  expect(i18n.trans('common_confirm')).toBe('确 定');
});
