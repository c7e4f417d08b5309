import { Latest } from '#core/calls';
import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import { player } from '#core/player/player';
import { userSetting } from '#core/player/user-setting';
import { Asset, Component, machine, Node } from '#engine';
import { Net } from '#net/socket/net';
import { UpToDate } from '#net/up-to-date';
import { DAY, MINUTE } from '#schema/times';
import { managers } from './managers';
import { Traces } from './traces';

const Timeout = setTimeout(() => {}).constructor as new () => object;
/** Objects of these classes tell nothing that the game has learnt. */
const others = [Node, Component, Asset, TEvent, Promise, Net, Latest, UpToDate, Timeout];
/** Left out, because `differencesIn` compares goods with the server. A new block can be in either of these places. */
const GOODS = /^(ItemDataManager\/held|BlockSlotDataManager\/unlocked)$/;
/** Longer lists are tables of the game, so their length is enough. */
const LONG = 300;

const MONTH = 30 * DAY;

/** Whether a number is a time that the game has noted, such as when it asked. All other times are full minutes. */
function isNoted(value: number): boolean {
  const now = machine().date();
  return [value, value * 1000].some((time) => Math.abs(time - now) < MONTH && time % MINUTE !== 0);
}

/** Objects without others in them are told wherever they turn up. All other objects are told once. */
const isRecord = (value: object): boolean => Object.values(value).every((field) => typeof field !== 'object');

/** All that the managers know now. */
export function remember(): Traces {
  const traces = new Traces();
  const met = new Set<object>();

  const tell = (path: string, value: unknown): void => {
    if (value === undefined || typeof value === 'function' || GOODS.test(path)) return;
    if (typeof value !== 'object' || value === null) {
      const text = `${value}`.replace(/127\.0\.0\.1:\d+/, '');
      traces.add(path, typeof value === 'number' && isNoted(value) ? 'a moment' : text);
      return;
    }
    if (
      (met.has(value) && !isRecord(value)) ||
      others.some((kind) => value instanceof kind) ||
      ArrayBuffer.isView(value)
    )
      return;
    met.add(value);
    if (Array.isArray(value) || value instanceof Set) {
      const list = [...value];
      if (list.length > LONG) traces.add(path, `${list.length} entries`);
      else for (const item of list) tell(`${path}/each`, item);
      return;
    }
    const entries = value instanceof Map ? [...value] : Object.entries(value);
    if (entries.length > LONG) traces.add(path, `${entries.length} entries`);
    else for (const [key, item] of entries) tell(`${path}/${typeof key === 'object' ? 'each' : key}`, item);
  };

  tell('player', player);
  tell('userSetting', userSetting);
  for (const each of managers) {
    const manager = each instanceof Feature ? each.manager : each;
    if (manager) tell(manager.constructor.name, manager);
  }
  return traces;
}
