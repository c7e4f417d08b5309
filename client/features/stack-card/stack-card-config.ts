import { checkIsTest } from '#core/environment/data-env';
import { EMITKEY } from '#core/events/emit-key';
import { TEvent } from '#core/events/t-event';
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { events } from '#engine';
import type { LoadedGame } from '#net/level-maps';
import { getFirstMapCfg, type Layers, type Stage } from '#rules/stack-card/levels';

/** How a ring gets onto the spoon. Only `Normal` plays the sound of a click. */
export enum StackCardTakeType {
  Default = 0,
  Normal = 1,
  Prop = 2,
}

export const StackCardStartGameEvent = new TEvent();
export const StackCardQuitGameEvent = new TEvent<[bySettings?: boolean]>();
export const StackCardClickEvent = new TEvent<[cardId: string]>();
export const StackCardClickSpoonEvent = new TEvent();
/** The player wants to use the rainbow ring, or the shuffle. */
export const StackCardDealCardPropEvent = new TEvent();
export const StackCardRevocationPropEvent = new TEvent();
/** The player has earned a refill. */
export const StackCardObtainDealEvent = new TEvent();
export const StackCardObtainRevocationEvent = new TEvent();
/** The beat on which all animals bob. */
export const StackCardPlayIdleEvent = new TEvent();
export const StackCardReviveEvent = new TEvent<[isGranted: boolean]>();
export const StackCardSwitchAnimalsEvent = new TEvent<[cardId: string]>();
/** True when the game begins to wait for files or the server, and false when that is over. */
export const StackCardLoadingEvent = new TEvent<[isLoading?: boolean]>();

/** `consoleLogCom` and `consoleLog` write only on test servers. */
export function consoleLogCom(...values: unknown[]): void {
  if (checkIsTest()) Log.Info(...values);
}

export function consoleLog(text: string, colour = 'gray'): void {
  if (checkIsTest()) console.log(`%c${text}`, `color: ${colour}`);
}

/** Holds the day's map. */
class StackCardMapCfg {
  /** The scale of the rings on the current board. */
  cardScale = 1;
  private loaded: LoadedGame | undefined;

  readonly getFirstMapCfg = getFirstMapCfg;

  setCardScale(scale: number): void {
    this.cardScale = scale;
  }

  setMapInfo(result: LoadedGame): void {
    this.loaded = result;
  }

  getDiffPattern(): readonly Stage[] | undefined {
    return this.loaded?.levelDataArray[0]?.difficultyConf;
  }

  getSecondMapCfg(): Layers {
    const layers = Object.entries(this.loaded?.levelDataArray[0]?.levelData ?? {});
    return Object.fromEntries(
      layers.map(([layer, { list }]) => [
        layer,
        list.map(({ layerNum, rolNum, rowNum }) => ({ layerNum, rolNum, rowNum })),
      ]),
    );
  }
}

export const stackCardMapCfg = new StackCardMapCfg();

const own = (name: string): string => `stack-card/sound/${name}`;

const pieces = { bg0: own('bg0'), bg1: own('bg1'), bg2: own('bg2'), bg3: own('bg3'), bg4: own('bg4'), bg5: own('bg5') };

export const stackCardSound = {
  ...pieces,
  click: own('click'),
  Invalid_click: own('Invalid_click'),
  card_prop: own('card_prop'),
  card_prompt: own('card_prompt'),
  dealPrompt: own('deal'),
  revive: own('revive'),
  random_prop: own('random_prop'),
  // Nothing plays these yet.
  drop: 'audio/sound/crush',
  revocation: 'audio/sound/moveOut',
  switch_level: own('switch_level'),
  Eat1: own('Eat1'),
  Exp1: own('Exp1'),
  Exp2: own('Exp2'),
  Exp3: own('Exp3'),
  Exp4: own('Exp4'),
};

/** The pieces of music, in their order. */
export const bgmList = Object.values(pieces).map((path) => ({ path, seconds: 16 }));

export const playSound = (name: keyof typeof stackCardSound): void => Audio.playAudioMusic(stackCardSound[name]);

/** Shows a toast above the rings, where it doesn't hide them. */
export const tellAbove = (text: string): void => events.emit(EMITKEY.SHOWMAINTIPS, text, 450);
