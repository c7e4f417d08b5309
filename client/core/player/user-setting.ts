import { isPlatform, Platform } from '../environment/platform-utils';
import { TEvent } from '../events/t-event';
import { getItem } from '../save/items';
import { STORAGEKEY } from '../save/storage-key';
import { ServerRecord } from './server-record';

/** Bits of `setup`. The first three turn something off, the others turn it on. */
export enum SetupKey {
  Sound = 1,
  Music = 2,
  Shake = 4,
  NightMode = 8,
  /** All costumes of the player come to the party after a win. */
  BigMibo = 16,
}

/** Bits of `universal_mask`: what the player has seen or done once. */
export enum UniversalMaskE {
  MiboRallyWelcome = 1,
  /** The promotion of the block-moving game: after a win of its small edition, and in the guild. */
  WxToZandorFromEnd = 2,
  WxToZandorFromPlanet = 4,
  RaceCarWelcome = 8,
  RaceCarWelcome2 = 16,
  /** The guides of the stack-card game and of its prop, and the game itself. */
  StackCardGuild = 32,
  StackCardPropGuild = 64,
  StackCardNew = 128,
  StackCardFreePop = 256,
  /** Getting cards by the guild's chat. */
  CardPlanetChatShareGain = 512,
  CollectSkinSearch = 1024,
  WxGroupQrCodeRead = 2048,
}

/** Whether the player lets the game share by itself. */
export enum AutoShareSetting {
  /** Nobody asked yet. */
  NO_INIT = 0,
  ACCEPT = 1,
  REJECT = 2,
}

/** Fetches and keeps the settings. `net/` fills its `keeper`. */
export const settings = new ServerRecord({
  setup: 0,
  universal_mask: 0,
  /** An `AutoShareSetting`. */
  auto_share: 0,
  is_advert_user: 0,
  /** Whether the player prefers a small payment to watching a video: 1 yes, 2 no, 0 not chosen yet. */
  tt_mini_pay_selected: 0,

  // The latest notice, entry of the board, and race results that the player has seen.
  notice: 0,
  board_id: 0,
  read_match_award: '',

  // Guides and welcomes: 1 when they are done.
  planet_tip: 0,
  planet_guide: 0,
  world_help: 0,
  collect_skin: 0,
  ufo_guide: 0,
  change_block_guide: 0,
  zandor_first: 0,
  mahjong_first2: 0,
  mahjong_act_welcome: 0,
  fennix_first: 0,
  fennix_guide: 0,
  zodiac_first: 0,
  /** How far the player has come: province 0, city 1, district 2, done 3. */
  area_rank_new_guide: 0,

  // What the player was asked once.
  has_request_review: 0,
  has_request_ks_add_desktop: 0,
  /** When and how often the player was asked to try another of our games, as JSON. */
  main_alert_jump_info: '',
});

/** What the player chose and has seen, on all devices. Read it afresh each time. */
export const userSetting = settings.values;

/** The bits of `setup` have changed. */
export const SetupStatusEvent = new TEvent();
settings.UpdateEvent.on(({ setup }) => void (setup !== userSetting.setup && SetupStatusEvent.emit()));

type Settings = typeof userSetting;
type Masks = 'setup' | 'universal_mask';

export const getUserSetting = (): Promise<boolean> => settings.read();

/** The value counts at once, unless the server refuses it. True when the server took it. */
export function setUserSetting<Key extends Exclude<keyof Settings, Masks>>(
  key: Key,
  value: Settings[Key],
): Promise<boolean> {
  return settings.set(key, value);
}

export const isUniversalMaskTrue = (bits: number): boolean => (userSetting.universal_mask & bits) === bits;

export const setUniversalMaskValue = (bits: number, isOn: boolean): Promise<boolean> =>
  settings.change('universal_mask', (mask) => withBits(mask, bits, isOn));

export const setSetup = (bits: SetupKey, isOn: boolean): Promise<boolean> =>
  settings.change('setup', (mask) => withBits(mask, bits, isOn));

/** The server's numbers have 64 bits. `|` and `&` work on 32, and would cut off the rest. */
function withBits(mask: number, bits: number, isOn: boolean): number {
  const change = (word: number, part: number): number => (isOn ? word | part : word & ~part);
  const high = (value: number): number => Math.floor(value / 2 ** 32);
  return change(high(mask), high(bits)) * 2 ** 32 + (change(mask, bits) >>> 0);
}

/** Whether the player prefers a small payment to watching a video: 1 yes, 2 no, 0 not chosen yet. */
export function getTtMiniPaySelected(): number {
  if (userSetting.tt_mini_pay_selected) return userSetting.tt_mini_pay_selected;
  // Players who came to Douyin by an ad begin with yes.
  return isPlatform(Platform.tt) ? getItem(STORAGEKEY.TtAdUser) : 2;
}

export const setTtMiniPaySelected = (choice: number): Promise<boolean> =>
  setUserSetting('tt_mini_pay_selected', choice);
