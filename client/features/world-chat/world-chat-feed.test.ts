/*
 * Checks how messages are ordered and in which groups the feed hands them out. Messages are made
 * from a send time alone, so one number stands for one message. groupsOf empties the feed, which
 * also moves its shown list on.
 */
import { expect, test } from 'vitest';
import { ChatMsgInfo } from '#messages/chat';
import { compareMsg, WorldChatFeed } from './world-chat-feed';

const said = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, at) => new ChatMsgInfo({ sendTime: from + at }));

/** The first and last time of each group that is ready. */
function groupsOf(feed: WorldChatFeed): string[] {
  const groups: string[] = [];
  for (let group = feed.take(); group; group = feed.take()) {
    groups.push(`${group.msgs[0]!.sendTime}-${group.msgs.at(-1)!.sendTime}`);
  }
  return groups;
}

// The last row has indexes 148 apart, beyond the window of 100, so 150 counts as the earlier one.
test.each([
  [
    { sendTime: 1, index: 9 },
    { sendTime: 2, index: 0 },
  ],
  [
    { sendTime: 1, index: 3 },
    { sendTime: 1, index: 5 },
  ],
  [
    { sendTime: 1, index: 150 },
    { sendTime: 1, index: 2 },
  ],
])('%o comes before %o', (first, second) => {
  const [a, b] = [new ChatMsgInfo(first), new ChatMsgInfo(second)];
  expect([compareMsg(a, b) < 0, compareMsg(b, a) > 0]).toEqual([true, true]);
});

test('groups of ten grow outward from what is shown, and end at 99', () => {
  const feed = new WorldChatFeed();
  for (const batch of [said(101, 125), said(120, 140), said(11, 100)]) feed.receive(batch);
  // The first batch gives its last ten, then goes back to 101; the second adds what is newer than
  // 125. With 40 shown, 59 places are left: five tens and the nine from 42 to 50.
  expect(groupsOf(feed).join(' ')).toBe('116-125 106-115 101-105 126-135 136-140 91-100 81-90 71-80 61-70 51-60 42-50');
  feed.receive(said(141, 142));
  expect([feed.take()?.surplus, feed.oldest?.sendTime]).toEqual([2, 44]);
});

test('after a drop nothing shows until the pages reach back to the last message, whatever is pushed meanwhile', () => {
  const feed = new WorldChatFeed();
  feed.receive(said(1, 5));
  groupsOf(feed);
  feed.catchUp();
  for (const batch of [said(41, 41), said(12, 41), said(42, 42)]) feed.receive(batch);
  expect([groupsOf(feed), feed.oldest?.sendTime]).toEqual([[], 12]);
  feed.receive(said(1, 11));
  expect(groupsOf(feed)).toEqual(['6-15', '16-25', '26-35', '36-42']);
});
