import { release } from '#core/environment/release';
import { PayState } from '#core/player/pay-state';
import { DasmirSdk } from './dasmir-sdk';
import { NativeBridge } from './native-bridge';
import { NativeCaller } from './native-caller';

/** Lets the app speak to the game, and say whether players may pay. Its page does this before anything else. */
export function joinApp(): void {
  const { caller, iosCallbacks } = release.app.globals;
  Object.assign(globalThis, { [caller]: NativeCaller, [iosCallbacks]: DasmirSdk });
  PayState.instance.appLetsPay = () => Number(NativeBridge.getSdkConfig()?.payment) === 1;
}
