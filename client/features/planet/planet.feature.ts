/*
 * Plugs the guilds into the client. At start the one PlanetDataMgr is set behind the features
 * through which other code reaches it, and is subscribed to the news and settings events. The rest
 * is a table of dialogs and scenes, each loaded by its own import, and the button that appears as
 * a guest in the hall.
 */
import { addPublicInfo } from '#core/analytics/analytics';
import { settings } from '#core/player/user-setting';
import { ChallengeInfoEvent } from '#core/switches/game-model-data-manager';
import { ActivityInfoUpdateEvent } from '#live/activity-data-mgr';
import type { FeatureFile } from '#live/feature-file';
import { GuildKeeper } from '#ui/reward/keepers';
import { PlanetDataMgr } from './manager/planet-data-mgr';
import { Planet, PlanetWays } from './planet.api';
import { PlanetUtil } from './planet-util';

/** The guilds: little planets, whose members meet in a lobby. */
export const planet: FeatureFile = {
  start() {
    const manager = PlanetDataMgr.instance;
    // Code that calls use(Planet) depends on this assignment, and the keeper below gets the same
    // instance, so both see one state.
    Planet.manager = manager;
    GuildKeeper.manager = manager;
    PlanetWays.manager = PlanetUtil;
    // The arrow function drops the events' arguments, so showNews is called without any.
    for (const event of [ActivityInfoUpdateEvent, ChallengeInfoEvent]) event.on(() => manager.showNews(), manager);
    settings.UpdateEvent.on(manager.followSettings, manager);
    // A function and not a value, since the player can join or leave a guild later. Without a
    // guild the id is reported as 0.
    addPublicInfo(() => ({ planet_id: manager.planetId ?? 0 }));
  },
  prefabs: {
    // The keys are the names by which dialogs are opened, as in ResConfig.planetApplicationPop, so
    // a renamed key must change there too.
    planet: () => import('./scene/planet.prefab'),
    planetTipPop: () => import('./tip/dialog-planet-tip.prefab'),
    planetGuidePop: () => import('./guide/dialog-planet-guide.prefab'),
    planetHelpPop: () => import('./level/dialog-planet-help.prefab'),
    planetUpLevelPop: () => import('./level/dialog-planet-uplevel.prefab'),
    personalVisitPlanetPop: () => import('./visit/dialog-planet-visit-pop.prefab'),
    planetJoinPop: () => import('./join/planet-join-pop.prefab'),
    planetMessagePop: () => import('./info/dialog-planet-message.prefab'),
    planetApplicationPop: () => import('./members/dialog-planet-application.prefab'),
    planetSettingsPop: () => import('./settings/dialog-planet-settings.prefab'),
    autoKickOutConfirmPop: () => import('./settings/dialog-auto-kick-out-confirm.prefab'),
    groupQrcodePop: () => import('./qr-code/dialog-group-qrcode-pop.prefab'),
    groupQrcodeUploadConfirmPop: () => import('./qr-code/dialog-group-qrcode-upload-confirm-pop.prefab'),
    groupQrcodeRevealPop: () => import('./qr-code/dialog-group-qrcode-reveal-pop.prefab'),
    getGameCoinPop: () => import('./free-coins/dialog-get-game-coin.prefab'),
    offerPlanetInfo: () => import('./offer/dialog-offer-planet-info.prefab'),
    offerPlanetInvite: () => import('./offer/dialog-offer-planet-invite.prefab'),
    planetQuickPlayPop: () => import('./quick-play/dialog-planet-quick-play.prefab'),
  },
  guests: [{ at: 'hall/main', order: 20, res: () => import('./planet-btn.prefab') }],
};
