/*
 * Sets up the moments of the world map that are shown as pictures, each as a named scene. Scenes
 * on the map first rig the server (player, tile, gifts) and then enter, so that the map finds
 * everything in place at login. Scenes of a single dialog skip the map: they load the tables and
 * open the dialog with hand-made messages. The value of "after" is the wait before the picture,
 * and is longer where something has to play out first.
 */
import { ResConfig } from '#core/res-config';
import { StateName } from '#core/state-machine/state-machine';
import { setBaseConfig } from '#core/switches/base-config';
import { pass } from '#engine/testing';
import { GiftData, UserActiveData, UserLoginNtfInfo } from '#messages/world';
import { GiftType, MaxFlagId } from '#schema/world';
import { type RunningGame, scene } from '#testing';
import { themes } from '../../../server/features/world/catalogue';
import { holdGift, layGift, rigTraveller } from '../../../server/features/world/rigging';
import { ChallengeEndType } from './data/events';
import { MiboWorldDataManager } from './data/mibo-world-data-manager';
import { entersWorld, rootOf, standsInMeadow } from './testing';

const { Free, BindGift, Complete } = UserActiveData.State;
const SAILOR = 2700;
const inSeason = { with: ['world-35'] };
/** The map never comes to rest, so its picture is taken after half a second. */
const onMap = { ...inSeason, after: 0.5 };

const costume = (giftId: number) => new GiftData({ giftId, giftType: GiftType.Skin });
/**
 * The keys of the themes are the costumes of topics, so the thirteenth key serves as the gift's
 * id. The type Skin2 sets it apart from a plain costume.
 */
const topic = () => new GiftData({ giftId: [...themes().keys()][12], giftType: GiftType.Skin2 });
const prize = () => new GiftData({ giftId: 40001, giftType: GiftType.Item });

/**
 * Builds the message for another player from the eighth resident of the town. The message spells
 * its name field nikeName, hence the renaming while the resident is taken apart.
 */
function neighbour({ server }: RunningGame, title = 0): UserActiveData {
  const { uid, nickName: nikeName, avatar: icon } = server.town.residents[7]!;
  return new UserActiveData({ uid, nikeName, icon, skin: 140, areaId: 900, title });
}

/** A dialog of the map, with its tables. */
const dialog = (open: (game: RunningGame) => Promise<void>) =>
  scene(onMap, async (game) => {
    // No map has been entered here that could have loaded the tables, so they must be there before
    // the dialog opens.
    await MiboWorldDataManager.instance.loadCfg();
    await open(game);
  });

/**
 * For the player's own win, both sides of the dialog get the same object, with title 11. For the
 * other two types the player has title 1, and a neighbour with the title MaxFlagId.Travel stands
 * opposite.
 */
const ended = (type: ChallengeEndType) =>
  dialog((game) => {
    const myInfo = new UserActiveData({ uid: game.uid, skin: SAILOR, title: type === ChallengeEndType.Own ? 11 : 1 });
    const info = type === ChallengeEndType.Own ? myInfo : neighbour(game, MaxFlagId.Travel);
    return game.open(ResConfig.worldChallengeEndPop, { type, info, myInfo });
  });

async function withGift(game: RunningGame): Promise<void> {
  // This goes first because it clears the claims and gives the tile. The gifts laid afterwards are
  // a free one under the player, and one on the diagonal tile that already has an owner.
  const home = standsInMeadow(game);
  layGift(game.server, home, SAILOR);
  layGift(game.server, { x: home.x + 1, y: home.y - 1 }, 120, { owner: game.server.town.residents[3]!.uid });
  await entersWorld(game);
}

export default {
  hall: scene(onMap, () => {}),
  arrival: scene(onMap, async (game) => {
    setBaseConfig({ worldMode: 'UFO' });
    standsInMeadow(game);
    await game.sleeps(4 * 24);
    await entersWorld(game);
  }),
  gift: scene({ ...onMap, after: 4 }, withGift),
  bound: scene({ ...onMap, after: 4 }, async (game) => {
    standsInMeadow(game);
    holdGift(game.server, game.uid, SAILOR);
    await entersWorld(game);
  }),
  level: scene({ ...onMap, after: 5 }, async (game) => {
    await withGift(game);
    await game.does('play', 'ok');
  }),
  'gift-flight': scene({ ...onMap, after: 1.1 }, async (game) => {
    const { server, uid } = game;
    const prize = { rewardType: GiftType.Skin, rewardId: SAILOR, awardList: [] };
    standsInMeadow(game);
    holdGift(server, uid, SAILOR, { isWon: true });
    // The gift held is already won, and this entry names a neighbour as today's helper. The day
    // comes from the server's clock, so the entry belongs to the day on which the player enters.
    rigTraveller(server, uid, { helped: [{ day: server.clock.dayNumber, helper: neighbour(game).uid, prize }] });
    await entersWorld(game);
  }),
  teleport: scene(onMap, async (game) => {
    await withGift(game);
    await game.taps('teleport');
    await game.types('x-edit', '10200');
  }),
  testing: scene(onMap, async (game) => {
    await withGift(game);
    const { stateMachine, _net, sceneMgr } = rootOf(game);
    // The state expects a login message, so one is built from the data that the map already holds
    // about the player.
    stateMachine.changeState(StateName.SMTestingState, _net, new UserLoginNtfInfo({ userData: sceneMgr.getSelfData }));
    await pass(0.1);
  }),
  begin: dialog(({ open }) => open(ResConfig.worldBeginChallengePop, { gift: costume(SAILOR), state: Free })),
  'begin-topic': dialog(({ open }) => open(ResConfig.worldBeginChallengePop, { gift: topic(), state: Free })),
  'begin-owned': dialog(({ open }) => open(ResConfig.worldBeginChallengePop, { gift: costume(5), state: BindGift })),
  preview: dialog(({ open }) => open(ResConfig.worldGiftPreviewPop, { gift: prize(), state: Complete })),
  'help-offer': dialog((game) =>
    game.open(ResConfig.worldHelpChallengePop, { gift: Object.assign(costume(SAILOR), { owner: neighbour(game) }) }),
  ),
  won: ended(ChallengeEndType.Own),
  helped: ended(ChallengeEndType.Helped),
  helping: ended(ChallengeEndType.Helper),
  'too-late': dialog(({ open }) => open(ResConfig.helpStopPop)),
  'so-good': dialog(({ open }) => open(ResConfig.worldSoGoodPop)),
  'change-mind': dialog(({ open }) => open(ResConfig.worldChangeMindPop)),
};
