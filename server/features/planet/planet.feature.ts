import { GetPlanetAck, GetPlanetOpenStatusAck } from '#messages/planet-join';
import { bytesOf } from '#schema/message';
import type { Feature } from '../../services/feature';

/** The guilds are closed, so nobody is in one. */
export const planet: Feature = ({ routes }) => {
  routes.get('/mibo/v1/game/planet/open_status', () => {
    const { Success: code } = GetPlanetOpenStatusAck.AckCode;
    return bytesOf(new GetPlanetOpenStatusAck({ code, planetStatus: false }));
  });

  routes.get('/mibo/v1/game/planet/status', () => {
    const { Success: code } = GetPlanetAck.AckCode;
    return bytesOf(new GetPlanetAck({ code, joinStatus: GetPlanetAck.JoinStatus.NotJoin }));
  });
};
