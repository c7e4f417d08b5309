import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { assets } from '#engine';
import { clearStage, headless, run, tap } from '#engine/testing';
import { PopManagerNew } from '#ui/dialog';
import { dialogLayer, openDialog } from '#ui/testing';
import { type Notice, requestNotice } from './notice';
import { NoticePop } from './notice-pop';
import prefab from './notice-pop.prefab';

const machine = headless();
await assets.open('content/resources.json');
await I18n.instance.init();
assets.prefabs[ResConfig.noticePop.path] = async () => ({ default: prefab });
const news: Notice = { id: 5, status: 1, report: { beta: 1 }, date: '今天', zh: ['一', '二', '三'] };

beforeEach(() => {
  dialogLayer();
  userSetting.notice = 4;
});
afterEach(clearStage);

test.each<[string, Partial<Notice>, isShown: boolean]>([
  ['that is published', {}, true],
  ['that is over', { status: 0 }, false],
  ['for another app', { report: { wx: 1 } }, false],
  ['for players who pay', { type: 'vip' }, false],
])('a notice %s comes once, or counts as read', async (_, change, isShown) => {
  vi.spyOn(machine, 'read').mockResolvedValue(new TextEncoder().encode(JSON.stringify({ ...news, ...change })));
  const isOpen = () => PopManagerNew.instance.isPopExist(ResConfig.noticePop);
  await requestNotice();
  expect([isOpen(), userSetting.notice]).toEqual([isShown, 5]);
  PopManagerNew.instance.closeAll();
  await requestNotice();
  expect(isOpen()).toBe(false);
});

test('it opens on its last page, and its pages can be turned as far as they go', async () => {
  const { content, left, right } = await openDialog(NoticePop, prefab, news);
  const seen = () => [content.text, left.node.active, right.node.active];
  const all = [seen()];
  for (let page = 0; page < 2; page++) {
    tap(left.node);
    run(0.5);
    all.push(seen());
  }
  expect(all).toEqual([
    ['三', true, false],
    ['二', true, true],
    ['一', false, true],
  ]);
});
