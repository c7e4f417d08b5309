import { Log } from '../log';
import { getItem, setItem } from './items';
import { removeUserData } from './save';
import { STORAGEKEY } from './storage-key';

/** The version of the data that this client knows. The servers and the analytics get it. */
export const DATA_VERSION = '1.0.0';

/** The version of the game in our own apps. */
export const APP_VERSION = '2.0.2';

/** The version of the files that our own app runs on, from their manifest. */
export const appFiles = { resVersion: '1' };

/** The version of the game that last updated its files; empty when none has. */
export const getAppVersion = (): string => getItem<string>(STORAGEKEY.AppVersion) ?? '';

export const setAppVersion = (version: string): void => setItem(STORAGEKEY.AppVersion, version);

/** The version of the server's data at the last start; empty before the first. */
export const getDataVersion = (): string => getItem<string>(STORAGEKEY.DataVersion) ?? '';

/** Takes the version of the server's data. If it has changed, all that the device keeps is out of date and is wiped. */
export function setDataVersion(version: string): void {
  // The server gave no answer.
  if (!version) return;
  const last = getDataVersion();
  if (last === version) return;
  if (last) {
    removeUserData();
    Log.Info('###服务器通知数据更新');
  }
  setItem(STORAGEKEY.DataVersion, version);
}
