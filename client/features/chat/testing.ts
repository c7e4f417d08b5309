/*
 * Helpers that bring the simulated server and the client into a state where chat can be tested.
 * The first two work on the server: they script residents of its town and make them the player's
 * friend or fellow guild members, who don't answer by default, so that a test decides what is
 * said. The other two work on the client: one resets and reloads the guild's data before it
 * connects, and the other does this on the way to the guild's chat.
 */
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { answers } from '#engine/testing';
import { EChatChannelT } from '#messages/chat';
import type { RunningGame } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import type { GameServer } from '../../../server/server';
import { putInGuild } from '../../../server/services/guilds/prepared';
import type { Script } from '../../../server/services/town/town';
import { Planet } from '../planet/planet.api';
import type { ChatFriend } from './chat.api';

/** Gives the player a new friend, who is silent unless a test makes them speak. */
export function penFriend(server: GameServer, uid: string, script: Script = {}) {
  // Habits that the script leaves out stay off: { chats: true } still gives answers and
  // writesFirst false. The merged habits must come last in the call below, or the script's partial
  // ones would replace them.
  const habits = { answers: false, writesFirst: false, chats: false, ...script.habits };
  const resident = server.town.script({ nickName: '阿花', ...script, habits });
  server.friendships.begin(uid, resident.uid);
  const card: ChatFriend = { fid: resident.fid, name: resident.nickName, avatar: resident.avatar };
  return {
    uid: resident.uid,
    card,
    writes(...texts: string[]): void {
      for (const text of texts) server.chat.say(EChatChannelT.Private, resident.uid, text, uid);
    },
    gets: (text: string): void => server.chat.say(EChatChannelT.Private, uid, text, resident.uid),
  };
}

/** Puts the player into a guild without messages, and returns the other members, the chief first. */
export function talkInGuild({ server, uid }: RunningGame): string[] {
  const others = putInGuild(server, uid, { size: 5 }).members.flatMap((member) =>
    member.uid === uid ? [] : member.uid,
  );
  for (const other of others) server.town.script({ uid: other, habits: { answers: false } });
  return others;
}

/** Connects to the guild anew, as its lobby does. */
export async function connectsToGuild(): Promise<void> {
  const planet = use(Planet)!;
  planet.resetData();
  // The connection waits for all three answers, and one that fails stops it.
  await Promise.all([planet.reqOpenStatus(), planet.reqPlanetStatus(), planet.loadCfg()]);
  await planet.initNet();
  await answers();
}

export async function opensGuildChat({ open }: RunningGame): Promise<void> {
  PopManagerNew.instance.closeAll();
  await connectsToGuild();
  await open(ResConfig.planetChatPop);
}
