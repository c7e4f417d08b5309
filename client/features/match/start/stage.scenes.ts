/*
 * Opens the title dialog in four scenes: each title with a holder, and the second one without, for
 * which `stageInfo` is empty.
 */
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import type { StageData } from './stage-pop';

const stage = (idx: StageData['idx'], isHeld = true) =>
  scene(({ open, server }) => {
    const { nickName, avatar } = server.town.residents[idx]!;
    // Title 1 shows `ts`, the others show `time`, here 3 minutes and 7 seconds.
    const holder = { nick_name: nickName, avatar, city: '杭州市', gender: idx % 2, ts: 1_767_500_000, time: 187 };
    return open(ResConfig.stagePop, {
      idx,
      stageInfo: isHeld ? { firstWin: holder, iqWin: holder, timeWin: holder } : {},
    });
  });

export default { first: stage(1), unaided: stage(2), fastest: stage(3), vacant: stage(2, false) };
