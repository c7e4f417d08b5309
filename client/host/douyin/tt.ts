import { Platform } from '#core/environment/platform-utils';
import { AppApi } from '../app-api';

export const tt = new AppApi('tt', Platform.tt);

/** Why Douyin didn't do something. */
export interface TtFailure {
  errNo?: number;
  errMsg?: string;
}
