import { randomString } from '#core/random';
import { deviceStorage } from '#core/save/device-storage';
import { STORAGEKEY } from '#core/save/storage-key';
import { machine } from '#engine';
import { client, type Host } from './host';
import { sendByMachine } from './send';

/** A browser has no accounts, so we make an id up and keep it there. The same browser is always the same player. */
function getOpenId(): string {
  const known = deviceStorage.get(STORAGEKEY.BetaOpenId);
  if (known) return known;
  const made = `test${randomString(6)}`;
  deviceStorage.set(STORAGEKEY.BetaOpenId, made);
  return made;
}

export const browser: Host = {
  isNewLogo: false,
  isShowUserPrivacyProtocol: true,
  send: sendByMachine,
  login: async () => ({ path: 'login_beta', body: { open_id: getOpenId(), ...client() } }),
  copyToClipboard: (text) => machine().copy(text),
};
