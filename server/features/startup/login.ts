import type { Fields } from '../../frame/fields';
import { wrong } from '../../frame/refusal';
import { firstHome } from '../../services/areas';
import type { Feature } from '../../services/feature';

/**
 * The field that names the player's account at each host. Only the hosts' own servers could check it, so it is
 * believed: whoever reaches this server sits at the same machine.
 */
const accounts: Record<string, { host: string; fields: readonly string[] }> = {
  login_beta: { host: 'beta', fields: ['open_id'] },
  login_wx: { host: 'wx', fields: ['code'] },
  login_qq: { host: 'qq', fields: ['code'] },
  login_tt: { host: 'tt', fields: ['code', 'anonymous_code'] },
  login_ks: { host: 'ks', fields: ['game_id'] },
  login_oppo: { host: 'oppo', fields: ['uid'] },
  login_vivos: { host: 'vivo', fields: ['token'] },
  login_hw: { host: 'hw', fields: ['playerId'] },
  login_alipay: { host: 'alipay', fields: ['auth_code'] },
  login_ali_farm: { host: 'alipay', fields: ['auth_code'] },
  login_xhs: { host: 'xhs', fields: ['code'] },
  login_jd: { host: 'jd', fields: ['code'] },
  login_dasmir: { host: 'dasmir', fields: ['user_id'] },
};

/** Some apps tell the profile with the login, others later, and some only a part of it. No real one is as long. */
const profileIn = (body: Fields, { nickName, avatar }: { nickName: string; avatar: string }) => ({
  nickName: body.text('nick_name', 200) || nickName,
  avatar: body.text('avatar', 2000) || avatar,
});

/** The logins of all hosts, and the profile that the host knows of the player. */
export const login: Feature = ({ routes, players, keys, town, extras, adFree }) => {
  extras.furnishes((uid) =>
    players.change(uid, { nickName: '小满', avatar: town.faces()[0]!, gender: 2, area: '330106' }),
  );

  for (const [name, { host, fields }] of Object.entries(accounts)) {
    routes.open('POST', `/mibo/v1/user/${name}`, ({ body }) => {
      const openId = fields.map((field) => body.text(field, 2000)).find(Boolean);
      if (!openId) throw wrong(`${fields[0]} is missing.`);
      const { player, isNew } = players.enter(host, openId);
      const profile = profileIn(body, player);
      players.change(`${player.uid}`, { ...profile, area: isNew ? firstHome(player.uid) : player.area });
      const { token, end } = players.openSession(player.uid);
      return {
        uid: player.uid,
        open_id: player.openId,
        token,
        time: end,
        is_register: isNew,
        created_at: Math.floor(player.registered / 1000),
        nick_name: profile.nickName,
        avatar: profile.avatar,
        server_id: '1',
        server_name: 'server1',
        free_ad: adFree.bundleOf(`${player.uid}`),
      };
    });
  }

  routes.get('/mibo/v1/game/check_session', () => undefined);
  routes.getAgain('/mibo/v1/game/cipher_key', ({ uid }) => keys.of(uid));

  routes.post('/mibo/v1/game/update_user', ({ uid, body }) => {
    const player = players.get(uid);
    // The gender is set once, be it by the player or by their app.
    players.change(uid, { ...profileIn(body, player), gender: player.gender || body.integer('gender') });
  });
};
