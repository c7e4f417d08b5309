/*
 * Defines scenes that show the cards and their dialogs in various states. Where a state needs it,
 * a scene first prepares the server or the host, then opens the dialog, and a few go on to tap a
 * choice.
 */
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { playIn } from '#host/testing';
import { scene } from '#testing';

export default {
  fresh: scene({ furnished: false }, ({ open, uid }) => open(ResConfig.personalPop, { uid })),
  own: scene(
    { before: (server, uid) => server.players.change(uid, { choice: { area: '330106', time: 1 } }) },
    ({ open, uid }) => open(ResConfig.personalPop, { uid }),
  ),
  other: scene(({ open, server }) => {
    const habits = { title: 8, past: { planetId: '7', planetName: '棉花糖云朵研究所', skinCount: 1520 } };
    const { fid } = server.town.script({ gender: 1, area: '230203', skin: 88, habits });
    return open(ResConfig.personalPop, { fid });
  }),
  profile: scene(async ({ open, sees }) => {
    // The settings list no permission yet, and the button is a stub whose methods do nothing.
    playIn(Platform.wx, { getSetting: { authSetting: {} }, createUserInfoButton: () => ({ onTap() {}, hide() {} }) });
    await open(ResConfig.dialogPrivacy);
    await sees('question');
  }),
  gender: scene(async ({ open, taps }) => {
    await open(ResConfig.personalChangeGenderPop, { onSetGender() {} });
    await taps('女');
  }),
  titles: scene(async ({ open, taps, server, uid }) => {
    // Other players get `undefined`, so the counts apply to this player alone.
    server.cards.add((who) => (who.uid === uid ? { skinCount: 120, mahjongWins: 60 } : undefined));
    await open(ResConfig.personalChangeTitlePop);
    await taps('咪波咪波收集师');
  }),
};
