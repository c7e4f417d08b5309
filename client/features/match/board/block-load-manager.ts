import { reportTACommon } from '#core/analytics/analytics';
import { AssetHandler } from '#core/assets/asset-handler';
import { sleep } from '#core/calls';
import { isNativeApp } from '#core/environment/platform-utils';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { assets, calm, Picture, timers } from '#engine';
import { SECOND } from '#schema/times';
import { PackError, PlayerHeadAtlas } from '#ui/atlas/player-head-atlas';
import type { MatchManager } from '../match.api';
import { chosenFace, DailyBlockDir, holdFaces } from './block-paths';

/** The sheet with all pictures: its width in pixels, the pixels of a unit, and the units of a cell. */
const SIZE = 2048;
const SHARPNESS = 1.5;
const CELL = 150;

/** Seconds that a picture may take, and the pause before it is asked for again. */
const PATIENCE = 3;
const PAUSE = 1;

const flashes = Array.from({ length: 11 }, (_, index) => `ref${index + 1}`);
const tiles = ['blackMask', 'block_bg', 'block_bg_change', 'block_bg_top', 'block_bg_gold', 'gold_pro', 'gold_line'];
const cakes = ['block_bg_cake', 'cake_frame', 'cake0', 'cake1', 'cake2', 'cake3'];
/** The types whose pictures the player chooses. */
const slots = Array.from({ length: 16 }, (_, index) => index + 1);

const userBlocks = (): string[] => [
  ...[...tiles, ...flashes].map((name) => `${DailyBlockDir}/${name}`),
  ...(GameManager.instance.gameType === GAMETYPE.GAME_ThemeLevel ? cakes : []).map(
    (name) => `${DailyBlockDir}/${name}`,
  ),
  ...slots.map(chosenFace),
];

/** Draws the pictures of blocks onto one sheet, so that a whole board is shown at once. */
export class BlockLoadManager implements MatchManager {
  static readonly instance = new BlockLoadManager();

  private blockAtlas: PlayerHeadAtlas | null = null;
  /** Pictures outside the sheet: those that didn't fit, and in the native app all of them. */
  private readonly others = new Map<string, Picture>();
  private readonly loading = new Set<string>();
  private readonly requestList = new Set<() => void>();
  /** A number for each path: 110_002 means that the picture came once, and failed to load twice. */
  private loadTimesRecord: Record<string, number> = {};
  private hasReportBlockPackFail = false;

  /** Called when a game begins. */
  loadBlock(): void {
    this.reset();
    this.loadTimesRecord = {};
    holdFaces(slots);
    this.blockAtlas = new PlayerHeadAtlas(SIZE / SHARPNESS, CELL, SHARPNESS);
    for (const path of userBlocks()) void this.preloadBlock(path, this.blockAtlas);
  }

  async preloadUserBlock(): Promise<void> {
    await calm();
    for (const path of userBlocks()) {
      assets.load(path, Picture).catch((error) => Log.Warn('砖块图片预加载失败', path, error));
    }
  }

  /** Returns a picture if it is here. Otherwise loads it, and calls `missing` as soon as any picture has come. */
  find(path: string, missing: () => void): Picture | null {
    const picture = this.blockAtlas?.getDynamicAtlas(path) ?? this.others.get(path);
    if (picture) return picture;
    this.requestList.add(missing);
    if (this.blockAtlas && !this.loading.has(path)) void this.preloadBlock(path, this.blockAtlas);
    return null;
  }

  /** For callers that need the picture: rejects when it can't be loaded, or when the game is over by then. */
  async bring(path: string): Promise<void> {
    const atlas = this.blockAtlas;
    if (this.has(path)) return;
    const file = new AssetHandler(path, Picture);
    try {
      const picture = await file.loadAsync();
      if (!atlas || this.blockAtlas !== atlas) throw new Error('The game is over');
      this.take(path, picture, atlas);
    } finally {
      file.release();
    }
  }

  /** Called when the game is over. */
  reset(): void {
    timers.cancelAll(this);
    this.blockAtlas?.destroy();
    this.blockAtlas = null;
    for (const other of this.others.values()) other.decRef();
    this.others.clear();
    this.loading.clear();
    this.requestList.clear();
    holdFaces([]);
  }

  /** For players' reports: the pictures on the sheet, and those that are still loading. */
  get state(): { urlMap: object; requestLength: string } {
    return { urlMap: this.blockAtlas?.getUrlMapKeys() ?? {}, requestLength: [...this.loading].join(',') };
  }

  get loadTimesRecordStr(): string {
    return JSON.stringify(this.loadTimesRecord);
  }

  private has(path: string): boolean {
    return Boolean(this.blockAtlas?.getDynamicAtlas(path) ?? this.others.get(path));
  }

  private record(path: string, hasCome: boolean): void {
    this.loadTimesRecord[path] = (this.loadTimesRecord[path] ?? 100_000) + (hasCome ? 10_000 : 1);
  }

  /** Tries until the picture is here: nobody can play a block without it. */
  private async preloadBlock(path: string, atlas: PlayerHeadAtlas): Promise<void> {
    this.loading.add(path);
    timers.add(this, this.askAgain, { interval: PATIENCE + PAUSE });
    while (this.blockAtlas === atlas) {
      const file = new AssetHandler(path, Picture);
      try {
        const picture = await file.loadAsync();
        if (this.blockAtlas === atlas) this.take(path, picture, atlas);
        this.record(path, true);
        file.release();
        return;
      } catch (error) {
        Log.Warn('砖块图片加载失败', path, error);
        this.record(path, false);
        await sleep(PAUSE * SECOND);
      }
    }
  }

  /** Asks a second time for all files that are late. The answer that comes first is used. */
  private readonly askAgain = (): void => assets.askAgain(this.loading);

  private take(path: string, picture: Picture, atlas: PlayerHeadAtlas): void {
    if (this.has(path)) return;
    try {
      if (isNativeApp()) this.others.set(path, picture.addRef());
      else atlas.packToDynamicAtlasForBlock(path, picture);
    } catch (error) {
      Log.Error(' load block err ', path, error);
      this.others.set(path, picture.addRef());
      this.report(error);
    }
    this.loading.delete(path);
    if (this.loading.size === 0) timers.cancelAll(this);
    const waiting = [...this.requestList];
    this.requestList.clear();
    for (const call of waiting) call();
  }

  private report(error: unknown): void {
    if (this.hasReportBlockPackFail) return;
    this.hasReportBlockPackFail = true;
    const isKnown = error instanceof PackError;
    reportTACommon('block_pack_error', isKnown ? { action: error.code } : { action: 10, desc: `${error}` });
  }
}
