/** How a connection stands. Players see some of these numbers. */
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
  /** Never travels; players read it when all attempts have failed. */
  TimeOut = 1,
  HeartBeatTimeOut = 3001,
  ClientClose = 3002,
  MessageLost = 3003,
  ServerClose = 4000,
  ServerKick = 4001,
  ServerFull = 4002,
}

/** The server doesn't want the client back. */
export const isSentAway = (code?: number): boolean =>
  code === NetCloseCode.ServerClose || code === NetCloseCode.ServerKick || code === NetCloseCode.ServerFull;

/** After these nobody connects again by themselves. */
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

/** What the log calls a connection. */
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
