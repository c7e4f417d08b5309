/*
 * Shows the card beside a figure, once for a stranger and once for the player. `beside` takes
 * face, name and `fid` from a resident of the test server, and the scene's own params come last,
 * so they win.
 */
import { getUserData } from '#core/save/save';
import { type RunningGame, scene } from '#testing';
import { miboFigure } from '#ui/mascot/figure';
import { emptyScreen } from '#ui/testing';
import { PlayerInfoCard, type PlayerInfoCardParams } from './player-info-card';

async function beside({ server }: RunningGame, x: number, params: PlayerInfoCardParams): Promise<void> {
  const { nickName, avatar, skin, fid } = server.town.residents[7]!;
  const screen = emptyScreen();
  const figure = miboFigure(screen, { x, y: -100, scale: 0.5 });
  figure.wear(skin);
  // Without a function in this hook the card would hide its button, even for the stranger.
  PlayerInfoCard.addFriend = () => {};
  const place = { parentNode: screen, primaryNode: figure.node, offset: { x: 0, y: 140 }, existDuration: -1 };
  await PlayerInfoCard.show({ ...place, nickName, avatar, fid, ...params });
}

export default {
  stranger: scene({ after: 1, before: (server) => server.switches.force({ friend_open: true }) }, (game) =>
    beside(game, 0, { adCode: '330106' }),
  ),
  own: scene({ after: 1 }, (game) => beside(game, -260, { adCode: '622927', uid: getUserData().userID })),
};
