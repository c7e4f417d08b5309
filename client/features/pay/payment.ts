import type { OrderMsg } from '#messages/pay';
import type { Proof } from './deliveries';

/** How a payment in an app's cash desk ended. */
export interface Payment {
  /** The app says so, or has sent the player somewhere else to pay. Only the server knows for sure. */
  isPaid: boolean;
  /** The app has taken the money itself, so the goods are sure to come. */
  isCharged?: boolean;
  /** The app's own error. It is sent to the server when the order is cancelled. */
  errCode?: number;
  errMsg?: string;
  proof?: Proof;
}

/** `sandbox` comes from the server, and says whether the money is real. */
export type HostStep = (order: OrderMsg, sandbox: number) => Promise<Payment>;
