import { beforeEach, expect, test } from 'vitest';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { run, tap } from '#engine/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { type Notice, requestNotice } from './notice';
import { NoticePop } from './notice-pop';

const { server, open, shown } = await playing();
const news: Notice = { id: 5, status: 1, report: { beta: 1 }, date: '今天', zh: ['一', '二', '三'] };

beforeEach(() => {
  userSetting.notice = 4;
});

test.each<[string, Partial<Notice>, isShown: boolean]>([
  ['that is published', {}, true],
  ['that is over', { status: 0 }, false],
  ['for another app', { report: { wx: 1 } }, false],
  ['for players who pay', { type: 'vip' }, false],
])('a notice %s comes once, or counts as read', async (_, change, isShown) => {
  server.failures.set({ '/datas_test/notice_v2.json': { body: { ...news, ...change } } });
  const isOpen = () => PopManagerNew.instance.isPopExist(ResConfig.noticePop);
  await requestNotice();
  expect([isOpen(), userSetting.notice]).toEqual([isShown, 5]);
  PopManagerNew.instance.closeAll();
  await requestNotice();
  expect(isOpen()).toBe(false);
});

test('it opens on its last page, and its pages can be turned as far as they go', async () => {
  await open(ResConfig.noticePop, news);
  const { content, left, right } = shown(NoticePop);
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
