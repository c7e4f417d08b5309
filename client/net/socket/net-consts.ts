/** The states of a connection. Players see some of these numbers. */
export enum NetStatus {
  UnConnected = 0,
  Connecting = 1,
  Connected = 2,
  Disconnect = 3,
  Kicked = 4,
  /** All attempts to connect again have failed. */
  TimeOut = 5,
  ClientClose = 6,
  ServerClose = 7,
  ServerFull = 8,
  MessageLost = 9,
}

/** Why a socket is closed: from 3000 on by the client, from 4000 on by the server. */
export enum NetCloseCode {
  /** Never sent. Players read it when all attempts have failed. */
  TimeOut = 1,
  HeartBeatTimeOut = 3001,
  ClientClose = 3002,
  MessageLost = 3003,
  ServerClose = 4000,
  ServerKick = 4001,
  ServerFull = 4002,
}

/** Whether the server has sent the client away, and doesn't want it back. */
export const isSentAway = (code?: number): boolean =>
  code === NetCloseCode.ServerClose || code === NetCloseCode.ServerKick || code === NetCloseCode.ServerFull;

/** Whether a connection that ends with this code stays closed. After all others it connects again by itself. */
export const endsSession = (code?: number): boolean => code === NetCloseCode.ClientClose || isSentAway(code);

/** Why the gateway removes a player. */
export enum NetConsts {
  KickReasonBySystemStop = 0,
  KickReasonByAdmin = 1,
  KickReasonByUserLogin = 2,
  KickReasonByUserLogout = 3,
  KickReasonByOtherGate = 4,
  KickReasonByUserLoginSession = 5,
}

/** The names of the connections in the log. */
export enum ENetKey {
  none = 'none',
  world = 'world',
  planet = 'planet',
  chat = 'chat',
  rally = 'rally',
  chatPrivate = 'chatPrivate',
}

/** Tells the gateway whether a connection takes the place of one that dropped. */
export enum NetLoginType {
  LoginNormal = 0,
  LoginRetry = 1,
}
