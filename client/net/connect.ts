import { addPublicInfo, reports } from '#core/analytics/analytics';
import { getEnvConfig } from '#core/environment/data-env';
import { settings } from '#core/player/user-setting';
import { GameModelDataManager, type SwitchRecord } from '#core/switches/game-model-data-manager';
import { ServerStatus } from '#core/switches/server-status';
import { DateManager } from '#core/time/date-manager';
import { host } from '#host/hosts';
import { askJson, FILE_LIMIT, withoutSession } from './http';
import { mustKnow } from './must-know';
import { dataOf, get, post } from './server';

/** Lets the services of `core/` ask the servers and the app. The game does this before anything else. */
export function connect(): void {
  DateManager.instance.askServer = async () => {
    const reply = await get<{ utc_ms: number }>({ url: '/mibo/v1/server_time' });
    return reply?.data && reply.data.utc_ms + (reply.age ?? 0);
  };

  ServerStatus.instance.askServer = async () => {
    const state = await dataOf(get<{ status: number; content?: string }>({ url: '/mibo/config/server/status' }));
    return state?.status === 1 ? state.content || '服务器维护中，请稍后再来' : undefined;
  };

  GameModelDataManager.instance.askServer = async () =>
    (await get<SwitchRecord>({ url: '/mibo/v1/game/challenge/info' }))?.data ?? null;

  settings.keeper = {
    async read() {
      const reply = await get<typeof settings.values>({ url: '/mibo/v1/game/get_user_setting' });
      // Players who have never chosen anything may get no record at all.
      return reply?.err_code === 0 ? (reply.data ?? {}) : null;
    },
    async write(key, value) {
      const field =
        typeof value === 'string' ? 'set_str_value' : key === 'universal_mask' ? 'set_value64' : 'set_value';
      const data = { set_key: key, [field]: value };
      // The next value waits until this one can't arrive any more. Otherwise this one might overwrite it.
      const reply = await post({ url: '/mibo/v1/game/user_setting', data, limit: FILE_LIMIT });
      // The server refused the session, so it hasn't looked at the value.
      if (!reply || withoutSession.includes(reply.err_code)) throw new Error('The server gave no answer');
      return reply.err_code === 0;
    },
    later: mustKnow(() => settings.sendRest()),
  };

  // The analytics may be on another server than the game's, so no session goes along.
  reports.post = async (batch) => {
    const url = `${getEnvConfig().reportServerUrl}/events`;
    await askJson({ method: 'POST', url, query: {}, sender: {}, headers: {}, body: { events: batch } });
  };
  addPublicInfo(() => host().getPublicInfo?.() ?? {});
}
