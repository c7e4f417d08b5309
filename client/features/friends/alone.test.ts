/*
 * Plays the friend features in a running game with a test server, mostly through taps and typed
 * words. The first test is one long session in which later steps build on earlier ones: the friend
 * made at the start is the one who gets the private message. The second opens the small card
 * directly and checks both the toasts and the friendship on the server.
 */
import { expect, test } from 'vitest';
import { Skeleton, stage } from '#engine';
import { pass, touches } from '#engine/testing';
import { MINUTE } from '#schema/times';
import { playing } from '#testing';
import { rowsOf } from '#ui/chat/testing';
import { PopManagerNew } from '#ui/dialog';
import { PlayerInfoCard } from '#ui/player-info-card/player-info-card';
import { scrolls } from '../hall/field/testing';
import { FriendDataMgr } from './friend-data-mgr';

const game = await playing({ activities: ['wish-bottle'], emptyMeadow: false });
const { server, uid, taps, does, types, sees, texts, toasts } = game;

test('within five minutes a single player gets a friend, world messages and a reply to a wish', async () => {
  const begin = server.clock.now;
  await scrolls(game, 849);
  await pass(2);
  // Picks a figure whose height is strictly between 467 and 867, that is, less than 200 away from
  // 667.
  const isInFlock = ({ node }: Skeleton) =>
    node.path.includes('/figures/') && Math.abs(node.worldPosition.y - 667) < 200;
  const { x, y } = stage.root.getAllBelow(Skeleton).find(isInFlock)!.node.worldPosition;
  touches.press(1, { x, y: y + 34 });
  touches.lift(1, { x, y: y + 34 });
  // The number on the card leads back to the resident on the server, so the script below fits
  // whichever figure was tapped.
  const [number] = texts(await sees('好友编号/value'));
  const resident = server.town.find('friendNumber', number!)!;
  // The resident has to accept for the private chat later, and is set not to write first, so that
  // new text there is a reply.
  server.town.script({ uid: resident.uid, habits: { accepts: true, writesFirst: false } });
  for (const each of ['加为好友', 'dialog-personal-info/panel/close']) await taps(each);

  await does('许愿瓶', '许个愿');
  await types('点击输入', '希望明天是晴天');
  await does('确定', '捞一个', '点赞', '留言');
  await types('输入聊天内容', '一定会的');
  await does('发送');
  await sees('一定会的');
  // A prize may have opened in front of the paper.
  PopManagerNew.instance.closeAll();

  await does('menu', '世界聊天/row');
  await pass(1);
  // Counted before the long wait, so only messages that come during it can make the number grow.
  const said = rowsOf(game).length;
  await pass(60);
  expect(rowsOf(game).length).toBeGreaterThan(said);

  await does('dialog-world-chat/panel/close', '咪波友', resident.nickName, '私聊');
  await types('input', '你好');
  await taps('发送');
  const letter = await sees('dialog-friend-private/panel');
  await sees('你好');
  // Taken once the player's own message is visible, so that message can't pass for the reply.
  const written = texts(letter).length;
  await pass(21);
  expect(texts(letter).length).toBeGreaterThan(written);

  await pass(10);
  await does('dialog-friend-private/panel/close', 'dialog-friend/panel/close', '许愿瓶', '俺的瓶子', '查看');
  await sees('wishing-bottle-comment-other');
  // The toasts must match exactly, so an error toast on the way fails the test as well.
  expect([toasts, server.clock.now - begin < 5 * MINUTE]).toEqual([['已提交好友申请'], true]);
});

test('the small card beside a figure can send a friend request too', async () => {
  const { uid: other, fid } = server.town.script({ habits: { accepts: true } });
  await PlayerInfoCard.show({ position: { x: 0, y: 0 }, uid: other, fid, existDuration: -1 });
  await taps('加好友');
  await game.sleeps(1 / 60);
  // Puts the new friend into the manager's map, where `addFriend` looks before it sends anything.
  await FriendDataMgr.instance.reqGetFriendList();
  await taps('加好友');
  expect([toasts, server.friendships.are(uid, other)]).toEqual([['已提交好友申请', '该玩家已经是您的好友'], true]);
});
