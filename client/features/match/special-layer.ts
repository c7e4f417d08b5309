import { AssetHandler } from '#core/assets/asset-handler';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Component, events, Prefab, stopTweens, tween } from '#engine';
import type { GameMap } from '#messages/level-map';
import { EBlockType } from '#rules/block';
import { Returning } from '../returning/returning.api';
import { Theme } from '../theme/theme.api';
import type { GameBoard } from './board/game-board';

/** Shows what is special about the blocks of a level, above the board. */
export abstract class SpecialLayer extends Component {
  /** Called when a level with such blocks begins. */
  abstract initUI(level: GameMap, board: GameBoard): void;

  /** Set when a dialog stops the game, or lets it go on. */
  set stop(_isStopped: boolean) {}
}

const hasGold = ({ goldBlockData }: GameMap): boolean => (goldBlockData?.collectCount ?? 0) > 0;

const hasFuse = (): boolean =>
  GameManager.instance.gameType === GAMETYPE.GAME_ReturnLevel && Boolean(use(Returning)?.isCdMap);

/** How many cake blocks the running game has. */
export const cakeCount = (): number =>
  GameManager.instance.gameType === GAMETYPE.GAME_ThemeLevel ? (use(Theme)?.getCakeNum() ?? 0) : 0;

const GOLD = 'game/prefab/gold-block-layer';
const COINS = 'game/prefab/coin-block-layer';
/** These layers count blocks from the start of a level, so they are loaded with the board. */
export const counters = [GOLD, COINS].map((path) => [path, Prefab] as const);

/** The prefab of each layer, and which levels need it. */
const layers: { path: string; isNeeded(level: GameMap, index: number): boolean }[] = [
  { path: GOLD, isNeeded: hasGold },
  {
    path: COINS,
    isNeeded: (level) => !hasGold(level) && (level.blockTypeData[EBlockType.Coin] ?? 0) > 0,
  },
  { path: 'game/prefab/cool-down-layer', isNeeded: (_, index) => index > 0 && hasFuse() },
  { path: 'game/prefab/cake-layer', isNeeded: () => cakeCount() > 0 },
];

interface Shown {
  prefab: AssetHandler<Prefab>;
  /** Null while the prefab is loading. */
  layer: SpecialLayer | null;
}

/** Loads the layers that a level needs, and keeps those that the next level needs, too. */
export class SpecialLayers extends Component {
  board!: GameBoard;
  private level!: GameMap;
  private isStopped = false;
  private readonly shown = new Map<string, Shown>();

  set stop(isStopped: boolean) {
    this.isStopped = isStopped;
    for (const { layer } of this.shown.values()) if (layer) layer.stop = isStopped;
  }

  /** A level begins: 0 is the first. */
  show(level: GameMap, index: number): void {
    this.level = level;
    stopTweens(this.node);
    this.node.opacity = 255;
    for (const { path, isNeeded } of layers) {
      if (!isNeeded(level, index)) this.remove(path);
      else if (this.shown.has(path)) this.shown.get(path)!.layer?.initUI(level, this.board);
      else this.bring(path);
    }
  }

  protected override onLoad(): void {
    // The party has the screen to itself.
    events.on(EMITKEY.GAMEOVEREMOVEALL, () => tween(this.node).to(0.4, { opacity: 0 }).start(), this);
  }

  protected override onDisable(): void {
    for (const path of [...this.shown.keys()]) this.remove(path);
  }

  private bring(path: string): void {
    const entry: Shown = { prefab: new AssetHandler(path, Prefab, this), layer: null };
    this.shown.set(path, entry);
    entry.prefab.loadOnComplete((prefab) => {
      entry.layer = this.node.addChild(prefab.instantiate()).get(SpecialLayer)!;
      entry.layer.initUI(this.level, this.board);
      entry.layer.stop = this.isStopped;
    });
  }

  private remove(path: string): void {
    const entry = this.shown.get(path);
    this.shown.delete(path);
    entry?.layer?.node.destroy();
    entry?.prefab.release();
  }
}
