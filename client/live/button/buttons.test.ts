/*
 * Plays two sample buttons, one on each base class, in the hall of a simulated game while the
 * clock moves through the phases of their activities. Their hooks push words into one shared list,
 * which the tests compare along with the time texts on screen. A test first announces runs, which
 * also returns to the hall, and then lets time pass.
 */
import { beforeEach, expect, test } from 'vitest';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { SECONDS_AN_HOUR } from '#core/time/dates';
import { answers, pass } from '#engine/testing';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { playing } from '#testing';
import { ActivityDataMgr } from '../activity-data-mgr';
import { activityBtnPrefab, mainBtnPrefab } from '../entrance/sticker';
import { guestOfHall } from '../testing';
import { ActivityMainBtn } from './activity-main-btn';
import { MainBtnBase } from './main-btn-base';

const { ProvinceActivity: kites, IndividualActivity: lanterns } = EActivityType;
const heard: string[] = [];

class KiteBtn extends MainBtnBase {
  /**
   * Read when a button is made, so a test must set it before it calls announce.
   */
  static isShy = false;
  protected override _activityType = kites;
  override isShowInPre = !KiteBtn.isShy;
  override isShowInSettle = !KiteBtn.isShy;

  protected override btnClick = () => void heard.push('tap');
  protected override doOpen = () => void heard.push('open');
  protected override onStatusChange = (status: EActivityStatus) =>
    void heard.push(`${EActivityStatus[status]} is over`);
}

/**
 * Leaves isShowBtnWhenSettle off: it stays through the last phase if it was shown before, but
 * doesn't appear in it.
 */
class LanternBtn extends ActivityMainBtn {
  override activityType = lanterns;
  override activitySwitchKey = 'lanterns_open';

  protected override onTouchMainBtnWhenPre = () => void heard.push('early');
  protected override onTouchMainBtnWhenOpen = () => void heard.push('in time');
  protected override onTouchMainBtnWhenSettle = () => void heard.push('late');
}

const { server, shown, texts, taps, sleeps, backToHall } = await playing({
  before({ switches }) {
    switches.add({ lanterns_open: true });
    // Hides the store's entrance.
    switches.force({ pay_open_by_client_ver: false });
  },
  plugIns: [
    guestOfHall(mainBtnPrefab(KiteBtn, { name: 'kites', picture: 'ui/icon-gift' }), 1),
    guestOfHall(activityBtnPrefab(LanternBtn, { name: 'lanterns', picture: 'ui/icon-coin' }), 2),
  ],
});

/**
 * The lantern button's root stays in the hall while the button is hidden, so it leads to the
 * parent of both at any time.
 */
const labels = () => texts(shown(LanternBtn).node.parent!).filter((text) => text !== 'kites' && text !== 'lanterns');

async function refresh(): Promise<void> {
  // Just over the 3 seconds in which callers share an answer, so the next request reaches the
  // server.
  await pass(3.1);
  await ActivityDataMgr.instance.reqActivityStatus();
  await pass(0.5);
}

/** Replaces all runs by one of each type, which opens after `hours` and lasts three days. */
async function announce(hours: number, ...types: EActivityType[]): Promise<void> {
  const { singles } = server.calendar;
  for (const [id] of [...singles.entries()]) singles.delete(id);
  const now = server.clock.seconds;
  const after = (more: number) => now + (hours + more) * SECONDS_AN_HOUR;
  // With 3 hours, the run opens after 3, closes after 75 and ends after 99. With 0 it is open at
  // once.
  for (const type of types)
    singles.set(`${type}`, { type, announced: now, opens: after(0), closes: after(72), ends: after(96) });
  await refresh();
  await backToHall();
  await pass(0.5);
}

beforeEach(() => {
  heard.length = 0;
  KiteBtn.isShy = false;
});

test('both kinds of buttons follow a run by the clock, from its announcement to its end', async () => {
  await announce(3, kites, lanterns);
  expect(labels()).toEqual(['2小时后开启', '02时58分后开启']);
  await taps('lanterns');

  await sleeps(3);
  // Still within the 11.5 seconds that the lantern button waits before it asks for the next phase.
  // The 4 seconds after this go past them.
  await pass(10);
  expect(labels()).toEqual(['2小时后开启', '即将开启']);
  await pass(4);
  expect(labels()).toEqual(['02天23时后结束', '02天23时后结束']);
  for (const button of ['kites', 'kites', 'lanterns']) await taps(button);
  // The two quick taps on the kites count as one.
  expect(heard.splice(0)).toEqual(['early', 'Pre is over', 'open', 'tap', 'in time']);

  await sleeps(72);
  await pass(20);
  expect(labels()).toEqual(['活动已结束', '活动已结束']);
  await taps('lanterns');
  expect(heard).toEqual(['Effective is over', 'late']);

  // Taken while the button is there, to see later that it was destroyed. The lantern button only
  // hides.
  const kite = shown(KiteBtn);
  // Together 3 + 72 + 24 hours, which is when the run ends.
  await sleeps(24);
  await pass(20);
  expect([labels(), kite.isValid]).toEqual([[], false]);
});

test('a button tells that the last phase is over, though the player was away in that phase', async () => {
  await announce(0, kites);
  heard.length = 0;
  const kite = shown(KiteBtn);
  // Skips the whole last phase, which lasts from hour 72 to hour 96.
  await sleeps(97);
  await pass(20);
  expect([heard, kite.isValid]).toEqual([['Effective is over', 'Settle is over'], false]);
});

test('a hidden button takes no room, and still appears when its activity opens', async () => {
  KiteBtn.isShy = true;
  await announce(1, kites, lanterns);
  // The lanterns have the first place while the kites are hidden. The kites must take it over and
  // push them down.
  const first = shown(LanternBtn).node.y;
  expect(labels()).toHaveLength(1);

  await sleeps(1);
  await pass(15);
  expect(heard).toEqual(['Pre is over', 'open']);
  expect(shown(KiteBtn).node).toMatchObject({ y: first, scale: 1 });
  expect(shown(LanternBtn).node.y).toBeLessThan(first);

  // Neither button appears in the last phase.
  await sleeps(72);
  await refresh();
  // Makes the buttons anew, since a lantern button that was already shown would stay.
  await backToHall();
  expect(labels()).toEqual([]);
});

test('no news of the activity shows a button whose switch is off', async () => {
  await announce(0, lanterns);
  expect(labels()).toHaveLength(1);
  server.switches.force({ lanterns_open: false });
  await sleeps(0.1);
  // The new switches must be known first: the button looks at its switch only when news of the
  // activities comes, which refresh brings. The activity itself is still open.
  await GameModelDataManager.instance.getServerGameModel(true);
  await refresh();
  await answers();
  expect(labels()).toEqual([]);
});
