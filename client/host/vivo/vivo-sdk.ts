import { Platform } from '#core/environment/platform-utils';
import { AppApi } from '../app-api';

export const qg = new AppApi('qg', Platform.vivo);

/** How a payment ended, and what the app said to it. */
interface VivoPayment {
  outcome: 'success' | 'cancel' | 'fail';
  answer: unknown;
}

/** What the game asks of vivo. */
export const VivoSdk = {
  vibrateShort: (): void => qg.tryCall('vibrateShort'),
  vibrateLong: (): void => qg.tryCall('vibrateLong'),
  pay: (order: { orderInfo: string }) =>
    new Promise<VivoPayment>((done) => {
      const ends = (outcome: VivoPayment['outcome']) => (answer: unknown) => done({ outcome, answer });
      qg.call('pay', { ...order, success: ends('success'), cancel: ends('cancel'), fail: ends('fail') });
    }),
};
