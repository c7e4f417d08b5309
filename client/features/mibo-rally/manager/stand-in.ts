import type { Net } from '#net/socket/net';

/** What the manager needs of a connection. */
export type RallyLine = Pick<Net, 'onMsg' | 'sendMsg' | 'request' | 'setStatusChangeCB' | 'offAllMsg' | 'close'>;

/** A rally inside the client, which takes the connection's place for developers. Its hooks let others act. */
export interface RallyStandIn extends RallyLine {
  init(isGuide: boolean): void;
  stopGuide(): void;
  test_letEnemyRobTrack(idx: number, groundUid: string): void;
  test_letEnemyUseProp(idx: number, groundUid: string): void;
  test_letLordUseProp(idx: number, groundUid: string): void;
  test_refreshCurDomainsItems(groundUid: string): void;
}
