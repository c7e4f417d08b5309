import { expect, test } from 'vitest';
import { Skeleton, stage } from '#engine';
import { pass, touches } from '#engine/testing';
import { playing } from '#testing';
import { PlayerInfoCard } from '#ui/player-info-card/player-info-card';
import { scrolls } from '../hall/field/testing';
import { FriendDataMgr } from './friend-data-mgr';

const game = await playing();
const { server, uid, taps, types, sees, texts, toasts } = game;

test('a player alone meets a resident on the meadow, wins them as a friend, and gets an answer', async () => {
  await scrolls(game, 849);
  await pass(2);
  const isInFlock = ({ node }: Skeleton) =>
    node.path.includes('/figures/') && Math.abs(node.worldPosition.y - 667) < 200;
  const { x, y } = stage.root.getAllBelow(Skeleton).find(isInFlock)!.node.worldPosition;
  touches.press(1, { x, y: y + 34 });
  touches.lift(1, { x, y: y + 34 });
  const [number] = texts(await sees('好友编号/value'));
  const resident = server.town.find('friendNumber', number!)!;
  server.town.script({ uid: resident.uid, habits: { accepts: true, writesFirst: false } });
  for (const each of ['加为好友', 'dialog-personal-info/panel/close']) await taps(each);

  await game.sleeps(1 / 60);
  for (const each of ['menu', '俺的咪波友', resident.nickName, '私聊']) await taps(each);
  await types('input', '你好');
  await taps('发送');
  const letter = await sees('dialog-friend-private/panel');
  await sees('你好');
  const written = texts(letter).length;
  await pass(21);
  expect(texts(letter).length).toBeGreaterThan(written);
});

test('the small card beside a figure applies too', async () => {
  const { uid: other, fid } = server.town.script({ habits: { accepts: true } });
  await PlayerInfoCard.show({ position: { x: 0, y: 0 }, uid: other, fid, existDuration: -1 });
  await taps('加好友');
  await game.sleeps(1 / 60);
  await FriendDataMgr.instance.reqGetFriendList();
  await taps('加好友');
  expect([toasts, server.friendships.are(uid, other)]).toEqual([['已提交好友申请', '该玩家已经是您的好友'], true]);
});
