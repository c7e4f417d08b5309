import type { OrderMsg } from '#messages/pay';
import type { Proof } from './deliveries';

/** How an app's cash desk ended. */
export interface Payment {
  /** The app says so, or has handed the player on to where they pay. Only the server knows for sure. */
  isPaid: boolean;
  /** The app has taken the money itself: the goods are sure to come. */
  isCharged?: boolean;
  /** The app's own words for a failure, which go to the server with the cancel. */
  errCode?: number;
  errMsg?: string;
  proof?: Proof;
}

/** `sandbox` is the server's word on whether the money is real. */
export type HostStep = (order: OrderMsg, sandbox: number) => Promise<Payment>;
