/*
 * Builds one map object from the services and hands the same object to four parts in turn, so that
 * they share its state. What belongs to no single part is registered here: a switch, a route that
 * tells the running activity, offers that prepare a player, and controls that place travellers and
 * gifts by hand.
 */
import type { Fields } from '../../frame/fields';
import type { Feature } from '../../services/feature';
import { setOf, titleRows } from './catalogue';
import { challenges } from './challenges';
import { journal } from './journal';
import { notices } from './notices';
import { layGift, rigTraveller } from './rigging';
import { walking } from './walking';
import { makeWorld } from './world';

const tileIn = (body: Fields) => ({ x: body.integer('x'), y: body.integer('y') });

/** The map of the world, with its gifts and all who walk on it. */
export const world: Feature = (services) => {
  const { routes, switches, extras, costumes, town } = services;
  const map = makeWorld(services);
  for (const part of [walking, challenges, notices, journal]) part(map);

  switches.add({ is_open: true, mode: 'world' });
  routes.get('/mibo/v1/game/open_activity', () => ({ world_activity_id: map.activity() }));

  extras.offerPlayer('world-titles', 'a player with the titles of all activities of the world map', (uid) => {
    // Rows without an achievementId fall out, since flatMap drops an empty array.
    const titles = titleRows().flatMap(({ id, achievementId }) => (achievementId ? id : []));
    // The set keeps a title that the traveller already has from appearing twice.
    map.travellers.change(uid, (each) => Object.assign(each, { titles: [...new Set([...each.titles, ...titles])] }));
  });
  extras.offerPlayer('world-collector', "a player who lacks only the last costume of the world's activity", (uid) => {
    for (const id of setOf(map.activity()).slice(0, -1)) costumes.add(uid, id, 'world');
  });

  routes.control('world-place', ({ body }) => void rigTraveller(services, body.text('uid'), tileIn(body)));
  routes.control('world-gift', ({ body }) => {
    // A held gift goes to the first resident. In an empty town it has no owner, just as without
    // the flag.
    const owner = body.flag('held') ? town.residents[0]?.uid : undefined;
    layGift(services, tileIn(body), body.integer('gift'), { owner });
  });
  routes.control('world-claimed', ({ body }) => map.feed.markClaimed(body.text('uid')));
};
