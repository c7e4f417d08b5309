/*
 * Follows a newcomer from the red dots in the menu to a mail with a reward, the notice board and a
 * code. Then the server restarts and the page reloads, to show that the used code, the read news
 * and the coins have been kept. The helpers wait before they tap, as some buttons don't take the
 * next tap at once.
 */
import { expect } from 'vitest';
import { ItemId } from '#schema/items';
import { journey } from './journey';

/** The dots that have to go. The menu's own dot stays: a newcomer's card has news, too. */
const DOTS = ['邮件/row/red-dot', '公告/row/red-dot'];

journey(
  'the dot leads a newcomer to a parcel, the board to a code, and after a restart no dot is back',
  async (player) => {
    const choose = async (entry: string) => {
      await player.waits(1);
      await player.taps('menu');
      await player.taps(entry);
    };
    const takesReward = async () => {
      await player.sees('item-new-pop');
      await player.waits(2);
      await player.taps('confirm');
    };
    await player.enters();
    await player.sees('menu/red-dot');

    await player.taps('menu');
    for (const dot of DOTS) await player.sees(dot);
    await player.taps('邮件');
    await player.taps('欢迎来到咪波星球');
    await player.sees('item/letter');
    await player.taps('邮件');
    await player.taps('领奖');
    await takesReward();
    await player.taps('删除');
    await player.sees('没有新的邮件');
    await player.taps('panel/close');

    await choose('公告');
    await player.sees('一句暗号，一份礼物');
    await player.taps('panel/close');

    await choose('兑换码');
    await player.types('ticket/input', 'mibo');
    await player.taps('兑换');
    await player.sees('item-new-pop');

    // The page may log lost connections now. The `failures` option, even as an empty object, turns
    // such messages into warnings.
    await player.server.restart();
    await player.returns();
    await choose('兑换码');
    // The same code in capitals also counts as used.
    await player.types('ticket/input', 'MIBO');
    await player.taps('兑换');
    await player.sees('兑换码已使用');
    await player.taps('panel/close');
    await player.waits(1);
    await player.taps('menu');
    // `isSeen` looks at the present screen without waiting, so the open menu must be there first,
    // or missing dots would prove nothing.
    await player.sees('邮件');
    for (const dot of DOTS) expect(await player.isSeen(dot)).toBe(false);
    expect(player.server.wallet.count(await player.uid(), ItemId.PlanetCoin)).toBe(700);
  },
  { failures: {} },
);
