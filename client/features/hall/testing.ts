import { EMITKEY } from '#core/events/emit-key';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { DateManager } from '#core/time/date-manager';
import { assets, type ComponentClass, events, Node, Prefab, prefab } from '#engine';
import { headless, pass, stage } from '#engine/testing';
import { connect } from '#net/connect';
import type { LoadedGame } from '#net/level-maps';
import { login } from '#net/login';
import { init } from '#net/server';
import { dialogLayer } from '#ui/testing';
import type { GameServer } from '../../../server/server';
import { BoardLayer } from './hall.api';
import hall from './hall.prefab';

/** The games that came to the board. */
export const played: LoadedGame[] = [];

class Board extends BoardLayer {
  override initLevelLayer(game: LoadedGame): void {
    played.push(game);
  }
}

/** A prefab that is only a component. */
export const prefabOf = (type: ComponentClass) =>
  prefab(() => new Node(type.name).add(type as new () => BoardLayer).node);

/** Brings a player of that server to the door of the hall. */
export async function arrive(server: GameServer): Promise<void> {
  const machine = headless();
  Object.assign(machine, { origin: server.address, now: () => machine.time });
  assets.prefabs = {
    hall: async () => ({ default: hall }),
    [ResConfig.gameLayer.path]: async () => ({ default: prefabOf(Board) }),
  };
  await assets.open('content/resources.json');
  await I18n.instance.init();
  connect();
  await init(1069);
  await DateManager.instance.initServerTime();
  await login();
}

/** Opens the hall. What changes on the screen does so at once. */
export async function enterHall(): Promise<Node> {
  dialogLayer();
  played.length = 0;
  const root = (await assets.load('hall', Prefab)).instantiate();
  events.on(EMITKEY.SHOWTRANSITLAYER, (change) => change(), root);
  return stage.root.addChild(root);
}

/** Lets time pass until something is so. */
export async function until(check: () => void): Promise<void> {
  for (let left = 300; ; left--) {
    await pass(0.1);
    try {
      check();
      return;
    } catch (error) {
      if (left === 0) throw error;
    }
  }
}
