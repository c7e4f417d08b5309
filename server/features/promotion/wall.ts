/*
 * Serves the list of games on the wall, adds up what clients report about them, and mails coins
 * for a trial. A game's place in `games` gives its `ext`, which goes out with the list, comes back
 * in reports, and forms the keys of the wallet and of the sums. A reward claim arrives as a report
 * as well and is read by the same function. Its booking in the wallet is what the next list shows
 * as the game's reward status.
 */
import { ItemId } from '#schema/items';
import { HOUR } from '#schema/times';
import { timeOf } from '../../frame/days';
import type { Fields } from '../../frame/fields';
import { Refusal } from '../../frame/refusal';
import { contentBelow } from '../../frame/tables';
import type { Feature } from '../../services/feature';
import { coins } from '../../services/gifts';

interface Game {
  name: string;
  tags?: string[];
  badge?: 'fire' | 'hot' | 'new';
  group?: number;
  bg_img?: number;
  /** Seconds of play for which there is a reward. */
  trial?: number;
  isPinned?: boolean;
  gif?: string;
}

/** The games on the wall, from the top. None of them exists. */
const games: Game[] = [
  { name: '饺子排排坐', tags: ['消除', '美食'], badge: 'hot', trial: 45 },
  { name: '猫猫装箱', group: 1, badge: 'new' },
  { name: '葡萄数数看', group: 1 },
  { name: '池塘钓手', group: 1 },
  { name: '积木小城堡', tags: ['建造', '塔防'], bg_img: 21, trial: 60 },
  { name: '奶茶铺开张啦', tags: ['经营'], badge: 'fire', isPinned: true },
  { name: '冲呀小火箭', tags: ['飞行', '手速'], gif: 'gif/rocket' },
  { name: '慢慢农场', group: 2, bg_img: 22 },
  { name: '一块拼图', group: 2 },
  { name: '蜗牛快跑', group: 2, badge: 'hot' },
  { name: '袜子配对', group: 2 },
  { name: '鸭鸭合唱团', tags: ['音乐', '节奏'], trial: 90 },
  { name: '阳台种点啥', tags: ['放置', '治愈'] },
  { name: '夜猫子猜成语', tags: ['文字'], badge: 'new' },
];
const PRIZE = 50;
/**
 * Place 0 is `game-1`. Grants and sums are stored under this name, so putting a game in or moving
 * one hands those of the games behind it to their neighbours.
 */
const extOf = (place: number): string => `game-${place + 1}`;

enum JumpRewardStatus {
  NoItem = 0,
  Idle = 1,
  Rewarded = 3,
}
const CPSNoRewardItemErr = 31005;
const CPSRewardAlreadyRewardErr = 31008;

/** The counts of a report, for those games that the wall has. */
function countsIn(body: Fields): [place: number, count: number][] {
  const counts = body.record('id_map');
  // The loop goes over the wall's games and not the report's keys, so unknown keys drop out and
  // the result is in the wall's order. A report of 2 for `game-3` and 1 for `game-99` gives just
  // [2, 2].
  return games.flatMap((_, place) => {
    const count = counts[extOf(place)];
    // Zero, negative numbers, fractions and text are left out, so a sum can't shrink.
    return Number.isSafeInteger(count) && Number(count) > 0 ? [[place, Number(count)] as [number, number]] : [];
  });
}

/** The wall of other games, what players saw and tapped there, and its rewards for a trial. */
export const wall: Feature = ({ routes, store, clock, wallet, mail, players, address, switches }) => {
  // For the maker's own games the server needs nothing but these switches.
  switches.add({ sleep_game_open: true, link_age_game: true, tt_to_orrim: true });
  /** By the kind of report and the game's `ext`. */
  const sums = store.table<number>('wallReports');
  const add = (key: string, count: number) => sums.update(key, (sum = 0) => sum + count);
  // `timeOf` takes fractions of a day: hour 9 is today's number plus 0.375.
  const hourToday = (hour: number) => new Date(timeOf(clock.dayNumber + hour / 24)).toISOString();

  routes.get('/cps/list', ({ uid }) => {
    // These three fields are taken out of `shown` because they reach the client in another form,
    // as the reward, the pinning times and the icon.
    const list = games.map(({ trial, isPinned, gif, ...shown }, place) => {
      const status = wallet.granted(uid, `wall ${extOf(place)}`) ? JumpRewardStatus.Rewarded : JumpRewardStatus.Idle;
      // `index` falls from the top: the first of the 14 games has 14, the last has 1.
      return {
        ...shown,
        app_id: `wx${`${place + 1}`.padStart(16, '0')}`,
        url: '?from=tufflo',
        ext: extOf(place),
        icon: address + (gif ? contentBelow(gif)[0] : `/images/wall/${place + 1}.png`),
        index: games.length - place,
        ...(isPinned && {
          top_open: true,
          top_loop: true,
          top_sort: 1,
          top_start: hourToday(9),
          top_end: hourToday(12),
        }),
        jump_reward: trial && { list: [{ id: ItemId.PlanetCoin, count: PRIZE }], cd: trial },
        jump_reward_status: trial ? status : JumpRewardStatus.NoItem,
      };
    });
    return { list, ver: '1', time: clock.now, ex: clock.now + HOUR };
  });

  routes.post('/cps/report/click_btn', () => void add('click_btn', 1));
  for (const kind of ['view', 'click']) {
    routes.post(`/cps/report/${kind}`, ({ body }) => {
      for (const [place, count] of countsIn(body)) add(`${kind} ${extOf(place)}`, count);
    });
  }

  routes.post('/cps/report/reward', ({ uid, body }) => {
    // The first valid game in the wall's order is the one claimed. A report without any gives -1,
    // for which `games` has no entry, and the claim is refused below.
    const place = countsIn(body)[0]?.[0] ?? -1;
    const game = games[place];
    if (!game?.trial || !players.isAt(uid, 'wx'))
      throw new Refusal(CPSNoRewardItemErr, 'This has no reward for the player.');
    // The list reads this same key, so the game turns to Rewarded there. The coins are in the mail
    // and not in this grant.
    if (!wallet.grantOnce(uid, `wall ${extOf(place)}`, []))
      throw new Refusal(CPSRewardAlreadyRewardErr, 'It was claimed before.');
    mail.send(uid, { title: '试玩奖励', text: `谢谢你试玩「${game.name}」，这是说好的奖励。`, gifts: [coins(PRIZE)] });
  });
};
