/*
 * Opens the join dialog on a chosen tab for each scene, after `before` has prepared the server.
 */
import { ResConfig } from '#core/res-config';
import { type GameOptions, scene } from '#testing';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { JoinTab } from '../manager/planet-joining';

const onTab = (index: JoinTab, before?: GameOptions['before']) =>
  scene({ furnished: false, before }, async ({ open }) => {
    // The dialog is opened directly here, so the scene loads the tables itself.
    await PlanetDataMgr.instance.loadCfg();
    await open(ResConfig.planetJoinPop, { index });
  });

export default {
  list: onTab(JoinTab.list),
  none: onTab(JoinTab.list, ({ town }) => town.empty()),
  establish: onTab(JoinTab.establish),
  search: onTab(JoinTab.search),
  applied: onTab(JoinTab.search, ({ guilds, admissions }, uid) => {
    // Eight characters of name and sixteen of notice show whether the longest texts fit the row.
    const longest = { name: '八个字的星球名字', notice: '这里的公告正好写满了十六个字呢！', level: 100 };
    admissions.apply(
      uid,
      guilds.change(guilds.all()[7]!.id, (guild) => Object.assign(guild, longest)),
    );
  }),
};
