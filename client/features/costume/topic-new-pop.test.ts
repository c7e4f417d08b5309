/*
 * Opens the new-costume dialog with each kind of data and checks what it shows, when its button
 * works and what it reports. The tests share one running game, and `fromApp` and `won` build the
 * data for it.
 */
import { expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { run, tap, until } from '#engine/testing';
import { playing } from '#testing';
import { type TopicNewData, TopicNewType } from '#ui/reward/dialog-data';
import { Costume } from './costume.api';
import { TopicNewPop } from './topic-new-pop';

const { open, shown } = await playing();

const fromApp = (plat_reward?: string, reward_id = 7): TopicNewData => ({
  type: TopicNewType.fromApp,
  data: { reward_id },
  plat_reward,
});
const won = (clothesId: number): TopicNewData => ({
  type: TopicNewType.costume,
  data: Costume.manager!.getOnceSkinOriginalData(clothesId),
});

// Each expected list holds the skin, the name, the line and the description. Reward 77777 has no
// costume, so skin and name stay empty while the greeting still shows. Costume 8 has no
// description, because only a painted costume shows its own.
test.each<[string, () => TopicNewData, string[]]>([
  ['from QQ', () => fromApp('qq'), ['Skin00-49/skin_06', '宇航员', 'QQ卡券兑换成功', '恭喜你获得新皮肤']],
  ['from a topic', () => fromApp(), ['Skin00-49/skin_06', '宇航员', '你所在的咪波队胜出', '昨日的话题战']],
  ['that this version lacks', () => fromApp('wx', 77777), ['', '', '来自公众号', '恭喜你获得新皮肤']],
  ['that was won', () => won(8), ['The/The01A', '书生', '', '']],
  ['to come', () => ({ type: TopicNewType.advance }), ['Circle/453', '装扮预支包', '', '装扮已满，请前往邮件查看。']],
])('a costume %s', async (_, data, expected) => {
  await open(ResConfig.topicNewPop, data());
  const { mibo, nameLabel, lineLabel, descLabel } = shown(TopicNewPop);
  expect([mibo.skinName, ...[nameLabel, lineLabel, descLabel].map(({ text }) => text)]).toEqual(expected);
});

test('the button works after three quarters of a second, and the caller hears of the tap once', async () => {
  const callBack = vi.fn();
  await open(ResConfig.topicNewPop, { ...won(8), callBack });
  const dialog = shown(TopicNewPop);
  // The button isn't offered yet, so this early tap must neither close the dialog nor reach
  // `callBack`.
  tap(dialog.confirm.node);
  expect(dialog.isValid).toBe(true);
  run(0.3);
  tap(dialog.confirm.node);
  expect([dialog.isValid, callBack.mock.calls.length]).toEqual([false, 1]);
});

test('a costume that can not be shown is reported, and the player can go on', async () => {
  const report = vi.spyOn(analytics, 'reportTACommon');
  // No skin is called `nothing`, so loading the figure fails and `onSkinError` sends the report.
  const data = { clothesId: 5, spSkin: 'nothing', desc: '', name: '新来的' };
  await open(ResConfig.topicNewPop, { type: TopicNewType.costume, data });
  const dialog = shown(TopicNewPop);
  // The load fails some time after `open` returns, so the report has to be waited for.
  await until(() =>
    expect(report).toHaveBeenCalledWith('skin_game_over_win', expect.objectContaining({ skin: 'nothing' })),
  );
  expect(dialog.nameLabel.text).toBe('新来的');
  run(0.3);
  tap(dialog.confirm.node);
  expect(dialog.isValid).toBe(false);
});
