import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { assets } from '#engine';
import { headless } from '#engine/testing';
import * as env from '../environment/data-env';
import { I18n } from './i18n';

vi.mock('../environment/data-env', { spy: true });

const machine = headless();
const table = {
  common_confirm: '确 定',
  plain: '第{0}名',
  both: { zh: '确 定', en: 'OK', ja: '確定' },
  mail: '{name}：{rank}',
};
const files: Record<string, unknown> = {
  'box/list.json': {
    atlases: {},
    files: { 'data/gd_language.json': 'texts.json' },
    rounds: {},
    fonts: {},
    resident: [],
  },
  'box/texts.json': table,
};
const read = vi.spyOn(machine, 'read');

beforeEach(async () => {
  read.mockImplementation(async (address) => new TextEncoder().encode(JSON.stringify(files[address])));
  await assets.open('box/list.json');
});
afterEach(() => vi.resetAllMocks());

test('speaks Chinese at home, whatever the device speaks', async () => {
  machine.language = 'en-US';
  const i18n = new I18n();
  await i18n.init();
  expect(i18n.trans('both')).toBe('确 定');
  expect(i18n.trans('plain', 3)).toBe('第3名');
  expect(i18n.transMail('mail', { name: '小明', rank: 1 })).toBe('小明：1');
});

test.each([
  ['zh-TW', 'zh_hk', 'OK'],
  ['zh-Hans-CN', 'zh', '确 定'],
  ['zh', 'zh', '确 定'],
  ['pt-BR', 'pt_br', 'OK'],
  ['pt-PT', 'en', 'OK'],
  ['ja-JP', 'ja', '確定'],
  ['es', 'es', 'OK'],
  ['', 'en', 'OK'],
])('abroad a device in "%s" reads %s', async (language, code, text) => {
  machine.language = language;
  vi.mocked(env.isDasmirOS).mockReturnValue(true);
  const i18n = new I18n();
  await i18n.init();
  expect([i18n.langCode, i18n.trans('both'), i18n.trans('plain')]).toEqual([
    code,
    text,
    code === 'zh' ? '第{0}名' : '',
  ]);
});

test('a table that fails to load is asked for three times, and again when somebody wants it', async () => {
  const complaint = vi.spyOn(console, 'error').mockReturnValue();
  const i18n = new I18n();
  read.mockClear();
  read.mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('offline'));
  read.mockRejectedValueOnce(new Error('offline'));
  await expect(i18n.init()).rejects.toThrow('offline');
  expect(read).toHaveBeenCalledTimes(3);
  expect(i18n.trans('both')).toBe('');
  expect(complaint).toHaveBeenCalledOnce();
  await i18n.init();
  expect(i18n.trans('both')).toBe('确 定');
});
