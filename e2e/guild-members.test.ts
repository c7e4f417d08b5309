/*
 * Checks that the pages of several guild members stay in step with the server. In the first
 * journey every change of members, jobs or name is made on one page, then compared on all pages
 * that still belong to the guild. The comparison reads the lobby and the open list of members, so
 * that list must stay open between steps. The second journey covers the way in by invitation.
 */
import { expect } from 'vitest';
import { EJoinLimit } from '../server/services/guilds/guild';
import { FIRST_VISIT } from '../server/services/guilds/lobbies';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { journey, type Player } from './journey';

/**
 * The place in the list is the number of the job. Jobs count from 1, so the first entry is empty.
 */
const JOBS = ['', '球长', '球管理', '球员'];

/** Enters the hall under a name. No coins wait for this player in a guild's lobby. */
async function arrives(player: Player, nickName: string): Promise<string> {
  const { server } = player;
  await player.enters();
  const uid = await player.uid();
  server.players.change(uid, { nickName });
  // Marks the gift of the first visit as given, with nothing in it. The lobby then has no coins to
  // hand out.
  server.wallet.grantOnce(uid, FIRST_VISIT, []);
  openChest(server, uid);
  return uid;
}

/** Taps buttons without a pause, since a second takes long here: all pages play it. */
async function tapsSoon(player: Player, ...steps: string[]): Promise<void> {
  for (const step of steps) await player.taps(step);
}

/** Reads the lobby's guide, and opens the list of members. */
async function settlesIn(player: Player): Promise<void> {
  await player.taps('还有呢');
  // Here the pauses of does are wanted, because the guide moves on only after a moment.
  await player.does('还有呢', '明白了');
  await tapsSoon(player, 'union_info_btn', '星球成员');
}

/** Compares the lobby, the board and the list of each page with the server. */
async function allAgree(id: string, ...players: Player[]): Promise<void> {
  // All players are on one server, so the first one's will do.
  const { guilds, cards } = players[0]!.server;
  // Gives the last change time to reach the other pages. The guild is read from the server only
  // afterwards.
  await players[0]!.waits(1);
  const { name, members } = guilds.get(id)!;
  for (const player of players) {
    for (const words of [name, `(${members.length}/20)`, `成员数量：${members.length}/20`]) await player.sees(words);
    await player.waits(0.1);
    const nodes = await player.inGame<{ path: string; text: string }[]>('nodes');
    const at = (end: string) => nodes.filter(({ path }) => path.endsWith(end));
    const jobs = at('main/member/job/text');
    // Names and jobs are separate nodes, joined by their place in the list. This relies on both
    // coming in the same order of rows.
    const rows = at('main/member/name').map(({ text }, row) => `${text} ${jobs[row]!.text}`);
    // A page may order the members differently from the server, so both sides are sorted. The sort
    // works on new lists and leaves the guild as it is.
    expect(rows.sort()).toEqual(members.map(({ uid, job }) => `${cards.of(uid)!.name} ${JOBS[job]}`).sort());
    expect(at('garden/member')).toHaveLength(members.length);
  }
}

journey(
  'three players found a guild, join it, get jobs, change it, and part',
  async (ann, join) => {
    const { server } = ann;
    // A stranger who joined would break the list of three jobs and the final count of one member.
    server.town.empty();
    const annId = await arrives(ann, '安安');
    await tapsSoon(ann, 'main/guild', '立即加入', '创建星球');
    await ann.types('name-input', '草莓星');
    await tapsSoon(ann, 'join-limit/right', 'create');
    await settlesIn(ann);
    const { id } = server.guilds.of(annId)!;

    async function isAdmitted(name: string): Promise<Player> {
      const player = await join();
      await arrives(player, name);
      await tapsSoon(player, 'main/guild', '立即加入', '加入');
      await player.sees('已提交星球申请');
      // Ann accepts on her own page, where the list of members is open. Her dialog must be closed
      // again, or the next comparison and the next application would find it in the way.
      await tapsSoon(ann, '申请列表', '通过', 'dialog-planet-application/panel/close');
      await player.does('panel/close', 'main/guild');
      await settlesIn(player);
      return player;
    }
    // The second call starts only when the first is done, so Bob joins before Cyd. The later check
    // of the jobs depends on that order.
    const [bob, cyd] = [await isAdmitted('波波'), await isAdmitted('希希')];
    await allAgree(id, ann, bob, cyd);

    await tapsSoon(ann, '波波', '设为管理', '确认');
    await allAgree(id, ann, bob, cyd);
    await tapsSoon(ann, '波波', '转让球长', '确认');
    await allAgree(id, ann, bob, cyd);
    // In order of joining: Ann has become an ordinary member, Bob is the chief, and Cyd is
    // unchanged.
    expect(server.guilds.get(id)!.members.map(({ job }) => JOBS[job])).toEqual(['球员', '球长', '球员']);

    await tapsSoon(bob, '星球信息', '星球设置');
    await bob.types('name-input', '蓝莓星');
    await tapsSoon(bob, '保存', '确认更改', '星球成员');
    await allAgree(id, ann, bob, cyd);
    expect(server.guilds.get(id)!.name).toBe('蓝莓星');

    await tapsSoon(bob, '希希', '踢出星球', '确认');
    await cyd.sees('额...您已经被管理者踢出了星球。真是没眼光，快去加入新的星球吧！');
    await tapsSoon(cyd, '确定');
    await cyd.sees('main/guild');
    // Cyd's page has left the guild and can't be compared any more, so only two are passed.
    await allAgree(id, ann, bob);

    await tapsSoon(ann, '星球信息', '星球设置', 'quit', '确认退出');
    await ann.sees('main/guild');
    await allAgree(id, bob);
    expect(server.guilds.get(id)!.members).toHaveLength(1);
  },
  { with: ['guild-founder'] },
);

journey(
  'a player looks for a guild, a chief invites them, and the mail leads in without approval',
  async (ann, join) => {
    const { server } = ann;
    server.town.empty();
    // Entry needs approval here, so Bob can get in without it only through the invitation.
    const joinLimit = EJoinLimit.NEEDS_APPROVAL;
    const { id } = putInGuild(server, await arrives(ann, '安安'), { job: 'chief', size: 1, joinLimit });
    await ann.does('offer-btn');

    const bob = await join();
    const bobId = await arrives(bob, '波波');
    await bob.does('menu', '星际直聘/row', '发送求职信息', '新手求带，每日在线', '发送', '发送');
    // One message a day is allowed. Just after sending, the rest is a little under 24 hours and
    // reads 23 hours and 59 minutes.
    await bob.sees('<color=#ffff00>23小时59分</color>后可发下一条消息');

    // Ann opened her list before Bob's message existed, so her page gets time to show it.
    await ann.waits(10);
    await ann.does('details', '邀请加入星球');
    await ann.sees('邀请成功');

    // Bob reloads to find the invitation in his mail.
    await bob.returns();
    await bob.does('menu', '邮件', '查看');
    await bob.sees('星球<color=#FBE800>星光茶园</color>邀请你加入星球！');
    await bob.does('加入星球');
    await bob.sees('成功空降星球');
    expect(server.guilds.of(bobId)?.id).toBe(id);
  },
);
