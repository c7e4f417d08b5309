/*
 * Brings tests and scenes into the journal: connects logs in through a Net, opensJournal opens the
 * dialog on that connection, and writeFeed fills the feed in the server's store. The latest
 * connection is kept in a variable of the module and closed by the next call of connects, so a Net
 * from an earlier call is of no use afterwards.
 */
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { until } from '#engine/testing';
import * as messages from '#messages/world';
import { Net } from '#net/socket/net';
import { ENetKey } from '#net/socket/net-consts';
import type { NetMessage } from '#net/socket/requests';
import type { TrendEvent } from '#schema/world';
import type { RunningGame } from '#testing';
import { Feed } from '../../../../server/features/world/feed';
import { Travellers } from '../../../../server/features/world/travellers';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import type { JournalTab } from './dialogs';

/** Where the world's socket can be made to fail. */
export const ROUTE = '/gateway/ws';

const data = MiboWorldDataManager.instance;
let line: Net | undefined;

/** Logs in to the world without its map, which the journal doesn't need. Gives the connection. */
export async function connects(activity = 0): Promise<Net> {
  line?.close();
  const net = new Net();
  line = net;
  data.setAchievementId(activity);
  await data.loadCfg();
  let isIn = false;
  const logIn = ({ userData, mapMaxY }: messages.UserLoginNtfInfo) => {
    data.setUserInfo(userData);
    data.mapMaxY = mapMaxY;
    isIn = true;
  };
  // Gives each kind of notice a handler, though only the login's does anything. They are
  // registered before connect, so that no notice can arrive ahead of them.
  for (const [name, kind] of Object.entries(messages))
    if (name.endsWith('NtfInfo'))
      net.onMsg(net, name === 'UserLoginNtfInfo' ? logIn : () => {}, kind as NetMessage<messages.UserLoginNtfInfo>);
  net.init(data.defaultUrl, getUserData().token, ENetKey.world);
  net.connect();
  // The connection is handed out only after logIn has filled in the user's data.
  await until(() => isIn);
  return net;
}

export async function opensJournal({ open }: RunningGame, tagIndex?: JournalTab, activity = 0): Promise<Net> {
  const net = await connects(activity);
  await open(ResConfig.worldDynamicPop, { net, tagIndex });
  return net;
}

export type News = [daysAgo: number, eventId: TrendEvent, details: Partial<messages.UserTrendData>];

/** Gives the player a feed of these entries alone, the newest first. */
export function writeFeed({ server, uid }: RunningGame, entries: News[]): void {
  // Clears what an earlier call has stored, as Feed.add below only adds to it.
  server.store.table('world/feeds').set(uid, []);
  const feed = new Feed(server, new Travellers(server));
  // The oldest entry has to be added first, so a copy of the list is reversed and the caller's
  // array keeps its order. An entry of two days ago gets the server's time less 172,800 seconds,
  // unless its details bring a createTime of their own.
  for (const [daysAgo, eventId, details] of [...entries].reverse())
    feed.add(uid, eventId, Object.assign({ createTime: server.clock.seconds - daysAgo * 86_400 }, details));
}
