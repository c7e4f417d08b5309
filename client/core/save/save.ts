import { scenes } from '#engine';
import { utf8Of } from '#schema/bytes';
import { crc32 } from '#schema/crc32';
import { TEvent } from '../events/t-event';
import { Log } from '../log';
import { SceneName } from '../scene-name';
import { DateManager } from '../time/date-manager';
import { deviceStorage } from './device-storage';
import { STORAGEKEY } from './storage-key';

/** The player who is logged in on this device. */
export interface UserData {
  /** The player's id; empty before the first login. */
  userID: string;
  /** The player's id in the app that the game runs in. */
  openid: string;
  /** In milliseconds. */
  registerTime: string;
  /** Lets the client act as the player. All requests carry it. */
  token: string;
  nickName: string;
  avatar: string;
  /** Where the player logged in, as the server numbers it. */
  channel: number;
  /** Props that may still be used in the running game. */
  prop_remove: number;
  prop_cancel: number;
  prop_random: number;
}

/** Settings of the device. They stay when another player logs in. */
export interface SetUpData {
  effectStatus: number;
  musicStatus: number;
  shockStatus: number;
  /** Negative when the player keeps the location secret. */
  locateStatus: number;
}

interface Save {
  version: 1;
  userData: UserData;
  setUpData: SetUpData;
}

const nobody: UserData = {
  userID: '',
  openid: '',
  registerTime: '',
  token: '',
  nickName: '',
  avatar: '',
  channel: 0,
  prop_remove: 2,
  prop_cancel: 2,
  prop_random: 2,
};

let save: Save = {
  version: 1,
  userData: { ...nobody },
  setUpData: { effectStatus: 1, musicStatus: 1, shockStatus: 1, locateStatus: 1 },
};

/** The device refused to keep the save. */
export const SaveRefusedEvent = new TEvent<[error: unknown]>();
let wasRefused = false;

/** Texts that a wipe leaves: our own apps' versions, the account on the test servers, and results still to be sent. */
const lasting = /^(HotUpdateSearchPaths|__appVersion__|__appDevice__|BetaOpenId|BetaWxName|Game\w+PassData)$/;

const checksum = (text: string): string => String(crc32(utf8Of(text)) | 0);

/** Always the latest data. Callers who change it pass it to `saveUserData`. */
export const getUserData = (): UserData => save.userData;

export function saveUserData(userData: UserData): void {
  save.userData = userData;
  saveAllUserData();
}

export const getUserSetupData = (): SetUpData => save.setUpData;

export function saveUserSetupData(setUpData: SetUpData): void {
  save.setUpData = setUpData;
  saveAllUserData();
}

export function isLogin(): boolean {
  const { userID, token } = save.userData;
  return userID !== '' && token !== '';
}

/** Forgets the session, so that the next start logs in again. */
export function clearToken(): void {
  save.userData.token = '';
  saveAllUserData();
}

/** The token as it is stored. Requests that go out before the save is checked take it from here. */
export function storedToken(): string {
  try {
    return (JSON.parse(deviceStorage.get(STORAGEKEY.GAMEUSERLOCALDATA)!) as Save).userData.token || '';
  } catch {
    return '';
  }
}

/** Loads the stored save, or wipes it when it isn't what we wrote. `error` is set when it couldn't be read. */
export function checkLocalCacheValid(): { valid: boolean; error?: string } {
  const text = deviceStorage.get(STORAGEKEY.GAMEUSERLOCALDATA);
  if (text === null) return { valid: true };
  let error: string | undefined;
  try {
    const stored = JSON.parse(text) as Save;
    if (stored.version === 1 && checksum(text) === deviceStorage.get(STORAGEKEY.GAMEUSERLOCALDATA_CRC)) {
      save = stored;
      return { valid: true };
    }
  } catch (fault) {
    // Only the name, because the message may quote the token.
    error = (fault as Error).name;
  }
  removeUserData();
  return { valid: false, error };
}

/** Forgets the player and all that the device keeps, except for its settings and the `lasting` texts. */
export function removeUserData(): void {
  wipe();
  save.userData = { ...nobody };
  saveAllUserData();
  Log.Info('移除本地缓存 ### ');
}

/** Prepares the save after a login, and removes what older clients left. */
export function initData(): void {
  if (deviceStorage.get(STORAGEKEY.GAMEUSERLOCALDATA) === null) {
    save.userData.registerTime = String(DateManager.instance.serverTime);
    saveAllUserData();
  }
  for (const key of deviceStorage.keys()) {
    if (key.includes(STORAGEKEY.GAMEMAP) || key.startsWith(STORAGEKEY.MIBOCLOTHESDATA)) deviceStorage.remove(key);
  }
}

function saveAllUserData(): void {
  const text = JSON.stringify(save);
  const write = () => {
    deviceStorage.set(STORAGEKEY.GAMEUSERLOCALDATA, text);
    deviceStorage.set(STORAGEKEY.GAMEUSERLOCALDATA_CRC, checksum(text));
  };
  try {
    write();
  } catch (error) {
    Log.Error('===用户数据写入失败', error);
    SaveRefusedEvent.emit(error);
    if (wasRefused) {
      deviceStorage.keepInMemory();
      write();
    } else {
      // The device may only be full. The client starts again without what filled it.
      wasRefused = true;
      wipe();
      scenes.load(SceneName.main).catch((fault) => Log.Error('重新启动失败', fault));
    }
  }
}

function wipe(): void {
  for (const key of deviceStorage.keys()) if (!lasting.test(key)) deviceStorage.remove(key);
}
