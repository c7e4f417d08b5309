/*
 * Names states of the area ranking and of the home picker, with the way to reach each in a running
 * game. A scene may first set the player's area or the platform; then it opens a dialog or taps
 * its way in, and stops at the state to be seen. The picker scenes differ only in how far `picks`
 * goes.
 */
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { playIn } from '#host/testing';
import { type GameOptions, type RunningGame, scene } from '#testing';

const livingIn = (area: string): GameOptions => ({ before: (server, uid) => server.players.change(uid, { area }) });

/**
 * Rests after each tap, since the next name may belong to a step that isn't on the screen yet.
 */
async function picks({ open, taps, rests }: RunningGame, ...names: string[]): Promise<void> {
  await open(ResConfig.chooseAddressPop);
  for (const name of names) {
    await taps(name);
    await rests();
  }
}

export default {
  provinces: scene(({ taps }) => taps('排行')),
  districts: scene(async ({ taps }) => {
    await taps('排行');
    await taps('区排行');
  }),
  'only-provinces': scene(livingIn('810000'), ({ taps }) => taps('排行')),
  'long-names': scene(livingIn('622927'), async ({ taps }) => {
    await taps('排行');
    await taps('区排行');
  }),
  friends: scene({ after: 1 }, ({ open }) => {
    playIn(Platform.wx);
    return open(ResConfig.miboRankPop, { score: 12 });
  }),
  'on-wechat': scene(async ({ open, taps }) => {
    playIn(Platform.wx);
    await open(ResConfig.miboRankPop, { score: 12 });
    await taps('市排行');
  }),
  'no-answer': scene({ failures: {}, after: 2 }, async ({ server, open, taps }) => {
    await open(ResConfig.miboRankPop);
    // Set after the opening, so that the refusal meets the request for the city list.
    server.failures.set({ '/mibo/v1/game/rank_info_byte_new': { status: 503 } });
    await taps('市排行');
  }),
  'pick-province': scene((game) => picks(game, '浙江')),
  'pick-city': scene((game) => picks(game, '云南', '下一步')),
  'pick-district': scene((game) => picks(game, '甘肃', '下一步', '临夏回族自治州', '下一步', '临夏市')),
  sure: scene((game) => picks(game, '香港', '更换咪波队')),
};
