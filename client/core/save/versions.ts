import { Log } from '../log';
import { getItem, setItem } from './items';
import { removeUserData } from './save';
import { STORAGEKEY } from './storage-key';

/** Of the data that this client knows; the servers and the analytics hear it. */
export const DATA_VERSION = '1.0.0';

/** Of the game in our own apps. */
export const APP_VERSION = '2.0.2';

/** Of the files that our own app runs on, as their manifest has it. */
export const appFiles = { resVersion: '1' };

/** That of the game which last brought its files up to date; empty when none has. */
export const getAppVersion = (): string => getItem<string>(STORAGEKEY.AppVersion) ?? '';

export const setAppVersion = (version: string): void => setItem(STORAGEKEY.AppVersion, version);

/** Of the server's data, as it was at the last start; empty before the first. */
export const getDataVersion = (): string => getItem<string>(STORAGEKEY.DataVersion) ?? '';

/** The server told the version of its data. With another one than before, nothing on the device counts any more. */
export function setDataVersion(version: string): void {
  // No answer is no version.
  if (!version) return;
  const last = getDataVersion();
  if (last === version) return;
  if (last) {
    removeUserData();
    Log.Info('###服务器通知数据更新');
  }
  setItem(STORAGEKEY.DataVersion, version);
}
