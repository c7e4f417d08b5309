/*
 * Puts sample dialogs and effects together from the shared pieces, each as a scene under its own
 * key. `board` opens a titled dialog on an empty screen and returns its panel, and `rows` gets
 * that panel with a row builder. A builder makes its nodes once and returns a `show` that fills
 * them from a record. Each value of `RewardEmitterName` gets a scene of its own.
 */
import { ResConfig } from '#core/res-config';
import { formatTimeLeft } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { Atlas, assets, type Node } from '#engine';
import { PlanetGameType } from '#messages/planet-game';
import { scene } from '#testing';
import { countdown } from './countdown';
import { button, dialog, picture, pill, row, text } from './kit';
import { miboFigure } from './mascot/figure';
import { rewardRow } from './reward/reward-row';
import { type Row, rows } from './rows';
import { RewardEmitterName, rewardEmitter } from './shower/reward-emitter';
import { emptyScreen } from './testing';
import { texts } from './theme';

/** The pieces for all dialogs, as a feature would put them together. */

function board(title: string, height: number): Node {
  const { node, panel } = dialog('sample', title, 660, height);
  emptyScreen().addChild(node);
  return panel;
}

function taskRow(parent: Node): Row<[name: string, drop: number]> {
  const node = row(parent, 590, 164);
  const name = text(node, '', texts.line, { anchorX: 0, x: -268, y: 52 });
  const prize = rewardRow(node, 64, { anchorX: 0, x: -272, y: -14, width: 370 });
  button(node, '领取', { size: 'small', paint: 'sun', x: 196 });
  return {
    node,
    show([words, drop]) {
      name.text = words;
      prize.show(drop);
    },
  };
}

function rankRow(parent: Node): Row<{ name: string; skin: number }> {
  const node = row(parent, 590, 124);
  const place = text(node, '', texts.heading, { x: -244 });
  const mibo = miboFigure(node, { x: -150, y: -44, scale: 0.37 });
  const label = text(node, '', texts.line, { anchorX: 0, x: -76 });
  return {
    node,
    show({ name, skin }, index) {
      // The index counts from 0 and places from 1, so index 0 reads "1".
      place.text = `${index + 1}`;
      mibo.wear(skin);
      label.text = name;
    },
  };
}

/**
 * A function, so that each scene gets a board of its own: one for six players, one for the empty
 * list.
 */
const ranking = () => rows(board('排行榜', 760), 590, 600, rankRow, { y: -14, empty: '暂无排名' });

const shower = (kind: RewardEmitterName) =>
  scene({ after: 0.55 }, async () => {
    // The atlas is awaited first, so the 30 pieces are sent only once it is there.
    await assets.load('shower', Atlas);
    rewardEmitter(emptyScreen(), { y: -260 }).send(30, kind);
  });

export default {
  tasks: scene(() => {
    const panel = board('每日任务', 920);
    // Counted from the server's clock in seconds: 200,000 s are 2 days, 7 h, 33 min and 20 s.
    const end = DateManager.instance.serverSeconds + 200_000;
    countdown(pill(panel, '', { y: 350 }).label, end, { format: (left) => `剩余 ${formatTimeLeft(left)}` });
    rows(panel, 590, 700, taskRow, { y: -40 }).show([
      ['通关一次', 6031],
      ['使用三个道具', 8260],
      ['换一身装扮', 7230],
      ['登录游戏', 6278],
    ]);
  }),
  ranking: scene(() => {
    // The skins run 2, 5, 8 and so on up to 17, so no two players look alike by number.
    const players = ['棉花糖', '小星星', '我自己', '汤圆不圆', '布丁', '云朵'].map((name, index) => ({
      name,
      skin: 3 * index + 2,
    }));
    ranking().show(players, { own: ({ name }) => name === '我自己' });
  }),
  nobody: scene(() => ranking().show([])),
  ...Object.fromEntries(Object.values(RewardEmitterName).map((kind) => [`shower-${kind}`, shower(kind)])),
  'prop-flight': scene({ after: 0.1, hall: false }, ({ open }) => {
    const screen = emptyScreen();
    // Beneath the game's dialogs, in place of the hall.
    screen.siblingIndex = 0;
    // The square stands in the scene only to give the dialog its `targetNode`.
    const { node: targetNode } = picture(screen, 'ui/square-lilac', { x: -280, y: -400 });
    return open(ResConfig.propFlyPop, { itemType: 0, targetNode, gameType: PlanetGameType.Zandor });
  }),
};
