/*
 * Plays the mailbox as a player would, by taps and visible texts, against a server whose mails and
 * failures the tests control. All tests share one game, and with it the single `MailDataManager`,
 * so `beforeEach` settles what the previous test left. Many cases are about order:
 * `holdNextAnswer` keeps an answer back until the test releases it, while other requests overtake
 * it. The red dots, the boxes in the list and the toasts show whether the client ended up with the
 * right state.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { RefreshMailList } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { assets, type Node } from '#engine';
import { answers, pass, tap, tapTwice, until } from '#engine/testing';
import { ItemId } from '#schema/items';
import { MailType } from '#schema/mails';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { coins } from '../../../server/services/gifts';
import { DialogMail } from './dialog-mail';
import { MailPagePage } from './mail.api';
import { MailDataManager } from './mail-data-manager';
import { MailItem } from './mail-item';
import { MailItemBox } from './mail-item-box';

const { server, uid, open, shown, taps, isSeen, sees, toasts, sleeps } = await playing();
const PATH = '/mibo/v1/game/mail';

const message = (title: string) => server.mail.send(uid, { title, text: '正文' });
const parcel = (title: string) => server.mail.send(uid, { title, text: '正文', gifts: [coins(7)] });
const openParcels = () => open(ResConfig.mailPop, { pageType: MailPagePage.mail });
const boxes = () => shown(DialogMail).node.getAllBelow(MailItemBox);
/**
 * This is the client's own count of coins, so it also shows whether the client learned of a
 * payment.
 */
const ownCoins = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);
/** The counts of the red dots: of the menu's entry, of messages, and of mails. */
const dots = () =>
  (['', ',info', ',mail'] as const).map((page) => RedDotManager.instance.getRedDotCount(`game,menu,mail${page}`));

/**
 * One second outlasts the folding of a box, which takes up to 0.15 + 0.1 seconds.
 */
async function tapsAndWaits(wanted: string | Node): Promise<void> {
  await taps(wanted);
  await pass(1);
}

beforeEach(async () => {
  // Loading the full list drops `states` and covers all refreshes so far, so no count stays due
  // from the test before. The mails are then deleted on the server alone, and the client keeps its
  // old list until it loads again.
  await MailDataManager.instance.getMailSeverInfo();
  server.store.table('mail').delete(uid);
});

test('the dots count the mails that wait, and before the mailbox is opened only the menu has one', async () => {
  for (const send of [message, parcel, parcel]) send('一');
  await MailDataManager.instance.getMailSetRed(true);
  // The small list has no page counts, so `setDots` gets 3 and leaves both pages at 0. The full
  // list then splits them into 1 message and 2 mails.
  expect(dots()).toEqual([3, 0, 0]);
  await open(ResConfig.mailPop);
  expect(dots()).toEqual([3, 1, 2]);
});

test('the mailbox shows its mails, even if a newer count came before them', async () => {
  parcel('一');
  const arrive = holdNextAnswer('mail_list');
  await openParcels();
  // The count is asked for after the list but answered first. The late list must still be used, or
  // the mailbox would stay empty.
  await MailDataManager.instance.getMailSetRed(true);
  await arrive();
  expect(boxes()).toHaveLength(1);
});

test('a count that comes after newer mails leaves each page its dot', async () => {
  parcel('一');
  const arrive = holdNextAnswer('mail_state_list');
  void MailDataManager.instance.getMailSetRed(true);
  await openParcels();
  await arrive();
  // Had the late count replaced the newer list, the pages would have lost their dots and this
  // would be [1, 0, 0].
  expect(dots()).toEqual([1, 0, 1]);
});

test('a mail that comes while the mailbox loads counts, also when the player reads another one', async () => {
  message('一');
  const listArrives = holdNextAnswer('mail_list');
  await open(ResConfig.mailPop);
  message('二');
  const countArrives = holdNextAnswer('mail_state_list');
  void MailDataManager.instance.getMailSetRed(true);
  await listArrives();
  await taps('一');
  await countArrives();
  // The first list was asked for before the second message was sent, and a count alone would give
  // [1, 0, 0]. So [1, 1, 0] needs one more full list, which `until` waits for.
  await until(() => expect(dots()).toEqual([1, 1, 0]));
});

test('mails have their texts, even if these failed to load at first', async () => {
  const mailbox = MailDataManager.instance;
  // `loadMailCfg` returns at once while the map has entries, so it must be emptied to make the
  // texts load again.
  Object.assign(mailbox, { templateMap: new Map() });
  const load = assets.load.bind(assets);
  let isLost = false;
  const loads = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    // One load of the templates fails, and any later one goes through. `isLost` also proves in the
    // end that the failure did happen.
    if (isLost || !path.includes('mail_template')) return load(path, kind);
    isLost = true;
    throw new Error('offline');
  });
  parcel('一');
  await openParcels();
  await pass(1.5);
  loads.mockRestore();
  expect([isLost, boxes().length, mailbox.getOnceMailTemplate(MailType.PlanetInvite)?.type]).toEqual([
    true,
    1,
    MailType.PlanetInvite,
  ]);
});

test('mails are shown even if their texts never come', async () => {
  Object.assign(MailDataManager.instance, { templateMap: new Map() });
  const load = assets.load.bind(assets);
  const loads = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    if (path.includes('mail_template')) throw new Error('offline');
    return load(path, kind);
  });
  parcel('一');
  await openParcels();
  await until(() => expect(boxes()).toHaveLength(1));
  loads.mockRestore();
  // The manager outlives this test, so its texts are loaded again once `load` works.
  await MailDataManager.instance.loadMailCfg();
});

test('mails are shown while their texts take long to load, and get them later', async () => {
  Object.assign(MailDataManager.instance, { templateMap: new Map() });
  const load = assets.load.bind(assets);
  // The promise's executor runs at once and replaces this empty function, so `arrive` is ready
  // before the first load.
  let arrive = (): void => {};
  const way = new Promise<void>((done) => {
    arrive = done;
  });
  const loads = vi.spyOn(assets, 'load').mockImplementation(async (path, kind) => {
    if (path.includes('mail_template')) await way;
    return load(path, kind);
  });
  server.mail.send(uid, { type: MailType.PlanetInvite, values: { name: '草莓星' } });
  await open(ResConfig.mailPop);
  // The list appears without its texts once `PATIENCE`, 5 seconds, has run out. When the templates
  // arrive, `loadMail` sets the list again, and the title changes.
  await until(() => expect(boxes()).toHaveLength(1));
  expect(isSeen('来自星球的邀请')).toBe(false);
  arrive();
  await sees('来自星球的邀请');
  loads.mockRestore();
});

test('the mailbox doesn’t offer to try again when only the first of two lists is lost', async () => {
  parcel('一');
  let fails!: (isHere: boolean) => void;
  const first = new Promise<boolean>((done) => {
    fails = done;
  });
  // The mock serves one call, so the dialog's first load hangs on `first` and sends no request.
  // The load started by `RefreshMailList` is real, and its answer is the one held below.
  vi.spyOn(MailDataManager.instance, 'getMailSeverInfo').mockReturnValueOnce(first);
  await openParcels();
  const arrives = holdNextAnswer('mail_list');
  RefreshMailList.emit(0);
  await pass(0.1);
  // The first load fails while the second is still under way, which brings up the retry button.
  // The second must take it away again.
  fails(false);
  await pass(0.1);
  await arrives();
  await pass(0.1);
  expect([boxes().length, isSeen('重试')]).toEqual([1, false]);
});

test('a mail that came overnight lights the dot in the morning, also on a poor line', async () => {
  message('一');
  await MailDataManager.instance.getMailSeverInfo();
  // Two requests for the count fail, so the dots can change only with the third.
  server.failures.set({ [`${PATH}/mail_state_list`]: { status: 502, times: 2 } });
  await sleeps(14);
  parcel('二');
  await pass(5);
  expect(dots()).toEqual([1, 1, 0]);
  // The hall asks within ten seconds after midnight, and then twice more.
  await until(() => expect(dots()).toEqual([2, 0, 0]));
  // Without `refresh` nothing new is asked for, and the dots are set again from `states`. The
  // older full list would give [1, 1, 0].
  await MailDataManager.instance.getMailSetRed();
  expect(dots()).toEqual([2, 0, 0]);
});

test.each([0, 2])('a mail that comes at midnight appears in an open mailbox, after %i lost lists', async (times) => {
  parcel('一');
  await openParcels();
  server.failures.set({ [`${PATH}/mail_list`]: { reply: 'cut', times } });
  await sleeps(24);
  parcel('二');
  // The new count makes the open mailbox reload by way of `refresh`, which tries again after a
  // lost list. Unlike `askForMail` it shows no toast, so `toasts` stays empty.
  await until(() => expect([boxes().length, dots(), toasts]).toEqual([2, [2, 0, 2], []]));
});

test('a message is read by opening it, a parcel is not, and only one mail is open', async () => {
  message('一');
  message('二');
  parcel('三');
  await open(ResConfig.mailPop);
  const sizes: number[][] = [];
  for (const title of ['一', '二', '二']) {
    await tapsAndWaits(title);
    sizes.push(boxes().map(({ node }) => node.height));
  }
  // The newest mail comes first, so each pair is the height of 二, then of 一. Opening 二 closes 一,
  // and tapping 二 again closes it too.
  expect(sizes.join(' ')).toBe('109,466 466,109 109,109');
  await taps('邮件');
  await tapsAndWaits('三');
  expect([dots(), isSeen('附件'), isSeen('领奖')]).toEqual([[1, 0, 1], true, true]);
});

test('quick taps read one mail after the other, but a double tap deletes only one', async () => {
  for (const title of ['一', '二', '三']) message(title);
  await open(ResConfig.mailPop);
  const buttons = () => boxes().map(({ mailItem }) => mailItem!.button.button.node);
  // The buttons are looked up once for the whole loop, so the taps 0.15 seconds apart hit three
  // different mails.
  for (const button of buttons()) {
    tap(button);
    await pass(0.15);
  }
  expect(dots()).toEqual([0, 0, 0]);
  await pass(0.5);
  await tapTwice(buttons()[0]!);
  expect(boxes()).toHaveLength(2);
});

test('a parcel pays only once for two quick taps, and stays away after it was deleted', async () => {
  const before = ownCoins();
  parcel('一');
  await openParcels();
  const { button } = shown(MailItem).button;
  // The second click reuses the same button after the first answer has come, and the purse must
  // still grow by 7, not 14.
  button.click();
  await answers();
  button.click();
  await pass(1);
  expect([ownCoins() - before, dots(), isSeen('item-new-pop')]).toEqual([7, [0, 0, 0], true]);
  // The window with the reward has to go before the mail below it can be deleted.
  PopManagerNew.instance.close(ResConfig.itemNewPop);
  await taps('删除');
  expect([toasts, isSeen('没有新的邮件')]).toEqual([['删除成功'], true]);
  // Changing pages sets the list again from the manager's mails, so a mail removed just from the
  // view would come back.
  await taps('消息');
  await taps('邮件');
  expect([boxes(), server.mail.of(uid)]).toEqual([[], []]);
});

test.each([
  ['only a part is paid', { body: '\x08\x03' }, '部分领取成功', '领奖', 0],
  ['it is refused', { body: '\x08\x02' }, '领取失败', '领奖', 0],
  ['the answer is lost', { reply: 'cut' as const }, '领取失败', '删除', 7],
])('when %s, the open mail shows what the server has', async (_, failure, toast, button, paid) => {
  const before = ownCoins();
  parcel('一');
  await openParcels();
  await tapsAndWaits('一');
  server.failures.set({ [`${PATH}/extracted_award`]: failure });
  await tapsAndWaits('领奖');
  // After each of these outcomes the list is loaded again, yet the mail must stay open at 466.
  // With a lost answer the server has paid all the same, so the button offers deletion.
  expect([toasts, isSeen(button), boxes()[0]!.node.height]).toEqual([[toast], true, 466]);
  expect([ownCoins() - before, dots()[0]]).toEqual([paid, paid ? 0 : 1]);
});

test('reading and deleting fail in silence, and can be tried again', async () => {
  message('一');
  await open(ResConfig.mailPop);
  const lost = { reply: 'cut', times: 1 } as const;
  server.failures.set({ [`${PATH}/read_mail`]: lost, [`${PATH}/delete_mail`]: lost });
  // The first answer to each request is lost, so the first tap of each pair leaves the button as
  // it was and the second succeeds.
  for (const button of ['确认', '确认', '删除', '删除']) await tapsAndWaits(button);
  expect([toasts, boxes()]).toEqual([['删除成功'], []]);
});

test.each([{ status: 500 }, { body: '\x08\x01' }])('a list that fails with %j is no empty mailbox', async (failure) => {
  message('一');
  server.failures.set({ [`${PATH}/mail_list`]: { ...failure, times: 1 } });
  await open(ResConfig.mailPop);
  // `setItemList` does nothing until a list has loaded, so a failure can't pass for an empty page.
  expect([toasts, isSeen('没有新的消息')]).toEqual([['网络错误，请稍后重试~'], false]);
  await taps('重试');
  expect([isSeen('一'), isSeen('重试')]).toEqual([true, false]);
  message('二');
  // The event carries a delay in seconds: nothing may change after 0.9, and the new mail must be
  // there after 1.1.
  RefreshMailList.emit(1);
  await pass(0.9);
  expect(isSeen('二')).toBe(false);
  await pass(0.2);
  expect(isSeen('二')).toBe(true);
});

test('of 200 mails only those near the view have content, and the last opens into view', async () => {
  // Counting down makes number 1 the newest, so number 200 ends up at the bottom.
  for (let number = 200; number > 0; number--) message(`第${number}封`);
  await open(ResConfig.mailPop);
  const { scroll, node: view } = shown(DialogMail).list;
  const contents = new Set<MailItem | null>();
  scroll.scrollToBottom(3);
  // 31 steps of 0.1 seconds cover the whole scroll of 3 seconds. The set also counts `null`, from
  // boxes without content.
  for (let step = 0; step < 31; step++) {
    await pass(0.1);
    for (const { mailItem } of boxes()) contents.add(mailItem);
  }
  expect([boxes().length, contents.size < 15]).toEqual([200, true]);
  // The last box grows by 466 - 109 = 357, so the list has to scroll along to keep it in view.
  await tapsAndWaits('第200封');
  const last = boxes().at(-1)!.node;
  expect([last.height, Math.round(last.worldBox.y - view.worldBox.y)]).toEqual([466, 10]);
});

test('an invitation opens the dialog of the guilds, and never unfolds', async () => {
  const OfferId = server.mail.send(uid, { type: MailType.PlanetInvite, values: { name: '草莓星' } });
  await open(ResConfig.mailPop);
  const opens = vi.spyOn(PopManagerNew.instance, 'open').mockReturnValue(shown(DialogMail).node);
  // Restores `open` even if an expectation fails, since the later tests would share the spy.
  onTestFinished(() => opens.mockRestore());
  await tapsAndWaits('来自星球的邀请');
  await tapsAndWaits('查看');
  const call = [ResConfig.offerPlanetInvite, { showPopData: { info: { OfferId } } }];
  // Both the tap on the mail and the one on its button open the invitation, hence two equal calls.
  expect([opens.mock.calls, boxes()[0]!.node.height, isSeen('删除')]).toEqual([[call, call], 109, true]);
});
