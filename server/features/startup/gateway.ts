import { ChatConnectSuccess, LoginSuccessAck, PlanetChatHeartBeat } from '#messages/gateway';
import type { Feature } from '../../services/feature';

/** Tells the guild's and the chat's sockets that the player is in. */
export const gateway: Feature = ({ sockets }) => {
  const { Success: code } = LoginSuccessAck.AckCode;
  sockets.greet('planet', (connection) => connection.send(new LoginSuccessAck({ code })));
  sockets.greet('chat', (connection) => connection.send(new ChatConnectSuccess()));
  sockets.on('chat', PlanetChatHeartBeat, () => {});
};
