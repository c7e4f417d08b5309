/*
 * Builds a column of buttons that make other players act on a track of the shown ground. Each
 * click looks up the ground and the track anew, and passes them to the button's tool. Cheers go
 * out as the manager's ordinary request; the other tools need `standIn`, and do nothing without
 * it.
 */
import { Align, Layout, Node } from '#engine';
import type { TrackState } from '#messages/rally';
import { button, input } from '#ui/kit';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';

const rally = MiboRallyNewManager.instance;
const WIDTH = 350;

/**
 * The serial id goes along with the index, which alone names only the place and not the item
 * there.
 */
const cheer = (forWhom: string | undefined, { idx, serialId }: TrackState, whoseGround: string): void =>
  rally.reqCheer({ forWhom, whichTrack: `${idx}`, trackSerialId: serialId, whoseGround, roomId: rally.roomId });

const tools: Record<string, (track: TrackState, ownerFid: string) => void> = {
  让敌人抢物品: ({ idx }, fid) => rally.standIn?.test_letEnemyRobTrack(idx, fid),
  让某个赛道被人助力: (track, fid) => cheer(rally.selfFid, track, fid),
  让某个赛道敌人吃蘑菇: ({ idx }, fid) => rally.standIn?.test_letEnemyUseProp(idx, fid),
  让某个赛道领主吃蘑菇: ({ idx }, fid) => rally.standIn?.test_letLordUseProp(idx, fid),
  让玩家助力某个赛道: (track, fid) => cheer(fid, track, fid),
  刷新当前领地的物品: (_, fid) => rally.standIn?.test_refreshCurDomainsItems(fid),
};

/** For developers: lets others act on the track whose number stands in its field. */
export function createTestUI(parent: Node): void {
  const panel = parent.addChild(new Node({ name: 'test-container', width: WIDTH, scale: 250 / WIDTH }));
  panel.add(Layout, { flow: 'column', spacingY: 18 });
  panel.add(Align, { to: 'screen', left: 0, top: 100 });
  const field = input(panel, '0', { name: 'track-index', width: WIDTH });
  for (const [words, tool] of Object.entries(tools)) {
    button(panel, words, { size: 'small', paint: 'white', width: WIDTH }).button.onClick(() => {
      const ground = rally.currentDomains;
      // Text that isn't a number gives NaN, and so no track: the click is ignored, as with an
      // index out of range.
      const track = ground?.tracks[Number(field.text)];
      if (track && ground.owner) tool(track, ground.owner.fid);
    });
  }
}
