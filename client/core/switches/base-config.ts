import { TEvent } from '../events/t-event';
import { getItem, setItem } from '../save/items';
import { STORAGEKEY } from '../save/storage-key';
import { DateManager } from '../time/date-manager';

/** How a free prop is earned; any other number means by sharing and by video. */
export enum GameMapOption {
  share = 1,
  video = 2,
  noShareVideo = 4,
}

/** On days of mourning the game is grey. */
export enum GameTheme {
  normal = 0,
  gray = 1,
}

/** Background music. */
export enum GameBgmSwitch {
  open = 0,
  close = 1,
}

/** The daily ranking of regions. */
export enum GameDailyRankSwitch {
  open = 0,
  close = 1,
}

/** Switches for all players, in a file that changes without a release. */
export interface BaseConfig {
  theme?: GameTheme;
  /** How free props are earned. */
  absent?: GameMapOption;
  dailyrank?: GameDailyRankSwitch;
  bgm?: GameBgmSwitch;
  /** Which environments report events, by their `reportPrefix`. */
  report?: Record<string, unknown>;
  worldMode?: string;
  /** What the promotion of the day shows. */
  miboBrainOpen?: unknown;
  /** Why players of a host may not play now, by the number of its `Platform`. */
  platformLimit?: Record<string, string>;
  /** The partner's channels in which our own app doesn't update its files. */
  disableHot?: string[];
}

/** These values hold until the file has loaded. */
let config: BaseConfig = {
  theme: GameTheme.normal,
  absent: GameMapOption.video,
  dailyrank: GameDailyRankSwitch.open,
  bgm: GameBgmSwitch.open,
};

/** The file has loaded. That may be long after the start. */
export const BaseConfigEvent = new TEvent();

/** Call this each time you need a value. When the file loads, it replaces the whole object. */
export const getBaseConfig = (): BaseConfig => config;

export function setBaseConfig(loaded: BaseConfig): void {
  config = loaded;
  BaseConfigEvent.emit();
}

/** Free props are earned by sharing. */
export const isSharedMapOption = (): boolean => config.absent === GameMapOption.share;

/** Free props are earned by watching videos. */
export const isVideoMapOption = (): boolean => config.absent === GameMapOption.video;

/** There are no free props. */
export const isNoneShareVideoMapOption = (): boolean => config.absent === GameMapOption.noShareVideo;

/** Free props are earned either way. */
export const isShareAndVideoMapOption = (): boolean =>
  !isSharedMapOption() && !isVideoMapOption() && !isNoneShareVideoMapOption();

/** The promotion of the day. Only the first caller on a day gets it. */
export function miboBrainOpen(): unknown {
  if (!config.miboBrainOpen || getItem(STORAGEKEY.MiboSpreadOpen)) return undefined;
  setItem(STORAGEKEY.MiboSpreadOpen, 1);
  return config.miboBrainOpen;
}

export enum WorldModel {
  UFO = 'UFO',
}

/** The look of the world map; empty for the usual one. The UFO comes on Fridays and leaves after Sunday. */
export function getWorldMode(): string {
  const { worldMode = '' } = config;
  if (worldMode !== WorldModel.UFO) return worldMode;
  return [5, 6, 0].includes(new Date(DateManager.instance.serverTime).getDay()) ? worldMode : '';
}
