import { initTA, reportTACommon } from '#core/analytics/analytics';
import { loadJsonDataAsync, loadRemoteJson } from '#core/assets/load-utils';
import { sleep } from '#core/calls';
import { checkIsTest } from '#core/environment/data-env';
import {
  getOperatingSystem,
  getPlatform,
  isNativeApp,
  OperatingSystem,
  Platform,
} from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { player } from '#core/player/player';
import { getUserSetting, SetupKey, setSetup } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { initData } from '#core/save/save';
import { SceneName } from '#core/scene-name';
import { type BaseConfig, getBaseConfig, setBaseConfig } from '#core/switches/base-config';
import { ServerStatus } from '#core/switches/server-status';
import { assets, Letters, Prefab, type Progress, scenes } from '#engine';
import { host } from '#host/hosts';
import { JoinedEvent, joinGame } from '#net/join-game';
import { MsgMarkerManager } from '#net/msg-marker-manager';
import { mustKnow } from '#net/must-know';
import { getAdCount } from '#net/statistics';
import { SECOND } from '#schema/times';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { NativeScatterredSpineInit } from '#ui/mascot/native-scatterred-spine-init';
import { Block } from '../block/block.api';
import { Costume, Topic } from '../costume/costume.api';
import { keepTrying } from './keep-trying';
import type { StartScreen } from './start-up';

const learnSettings = mustKnow(getUserSetting);
const beginDay = mustKnow(() => joinGame());
/** How long the start waits for a late answer of `joinGame`, which tells how the hall greets a returning player. */
const GREETING = 8 * SECOND;
const learnBaseConfig = mustKnow(loadBaseConfig);

/** Loads the data of the player who has logged in, and opens the hall. */
export async function enterGame(screen: StartScreen): Promise<void> {
  initTA();
  host().loaded?.();
  coming = readBaseConfig();
  screen.showStatus('ad report start');
  void getAdCount();
  screen.showStatus('request user Setting start');
  await learnSettings();
  screen.showStatus('request join game start');
  const joined = JoinedEvent.once();
  await beginDay();
  const greeting = Promise.race([joined, sleep(GREETING)]);
  screen.showStatus('load item data');
  await keepLoading(screen, loadTables);
  await ItemDataManager.instance.loadCfg();
  screen.showStatus('load block data');
  await use(Block)?.loadBlockCfg();
  void MsgMarkerManager.instance.getMsgMarker();
  // Xiaohongshu allows no sound effects on iPhones.
  if (getPlatform() === Platform.xhs && getOperatingSystem() === OperatingSystem.IOS) {
    void setSetup(SetupKey.Sound, true);
  }
  initData();
  void ItemDataManager.instance.loadDropCfg();
  await use(Costume)?.loadSkinCfg();
  await use(Topic)?.loadCfg();
  Log.Info('JSON加载完成');
  screen.showStatus('load base');
  await learnBaseConfig();
  // Only now the game knows whether reports are wanted.
  if (player.isNew) reportTACommon('register');
  if (checkContinueGame()) await loadScene(screen, greeting);
}

/** Tries again until the files are loaded. After a failure, players read that the game is trying again. */
const keepLoading = (screen: StartScreen, load: () => Promise<unknown>): Promise<unknown> =>
  keepTrying(load, () => screen.showStatus('网络异常，正在重试...'));

/** Tables that the game reads when a player enters. */
const TABLES = ['gd_item_data', 'gd_block_topic_slot_data', 'gd_skin_list', 'gd_game_topic_list'];

const loadTables = (): Promise<unknown> => Promise.all(TABLES.map((table) => loadJsonDataAsync(`data/${table}`)));

/** Loads the hall and the tables ahead, while the servers answer and the player reads. */
export async function fetchAhead(): Promise<void> {
  await Promise.all([loadHall(), loadTables()]);
}

/** Loads the game's scene, and the hall in it. */
async function loadHall(progress: Progress = () => {}): Promise<void> {
  let parts = 1;
  const scene = scenes.preload(SceneName.game, (done, total) => {
    parts = total + 1;
    progress(done, parts);
  });
  await Promise.all([scene, assets.load(ResConfig.mainLayer.path, Prefab), assets.load('letters/hall', Letters)]);
  progress(parts, parts);
}

const readBaseConfig = (): Promise<BaseConfig | undefined> =>
  loadRemoteJson<BaseConfig>(`${checkIsTest() ? 'datas_test' : 'datas'}/baseconfig.json`);
/** The base config, which is asked for before its turn. */
let coming: ReturnType<typeof readBaseConfig> | undefined;

/** Loads the switches for all players. False without an answer: then the game goes on without them. */
async function loadBaseConfig(): Promise<boolean> {
  Log.Info('加载基础配置');
  const answer = coming ?? readBaseConfig();
  coming = undefined;
  const config = await answer;
  if (!config || typeof config !== 'object') return false;
  setBaseConfig(config);
  return true;
}

/** False when nobody may play in this app now: a dialog tells why, and its one button ends the game. */
export function checkContinueGame(): boolean {
  const reason = getBaseConfig().platformLimit?.[getPlatform()];
  if (reason) ServerStatus.instance.showClosed(reason);
  return !reason;
}

async function loadScene(screen: StartScreen, greeting: Promise<unknown>): Promise<void> {
  if (!screen.isValid) {
    Log.Fatal('状态节点已丢失', scenes.current);
    reportTACommon('login_err', { step: 'loadScene' }, true);
    return;
  }
  void learnSettings();
  screen.showStatus('load game');
  const [hall, costumes] = shareBar(screen);
  if (isNativeApp()) await keepLoading(screen, () => NativeScatterredSpineInit.preload(costumes));
  await keepLoading(screen, () => loadHall(hall));
  await greeting;
  // After a logout there is a new first screen, with a start of its own.
  if (screen.isValid) await scenes.load(SceneName.game);
}

/** Lets two loads move the bar together. */
function shareBar(screen: StartScreen): [Progress, Progress] {
  // Until the first load has told its progress, it counts as far from done.
  const [first, second] = [
    { done: 0, total: 100 },
    { done: 0, total: 0 },
  ];
  const follow =
    (load: typeof first): Progress =>
    (done, total) => {
      Object.assign(load, { done, total });
      screen.showProgress(first.done + second.done, first.total + second.total);
    };
  return [follow(first), follow(second)];
}
