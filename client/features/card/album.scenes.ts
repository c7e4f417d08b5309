/*
 * Names states of the card album, each as game settings plus the steps that lead there. Most go
 * through `way`, which opens the season's panel, waits and then taps by visible words or node
 * names. Cards, gifts and link data are prepared before the dialog opens, except in `bag`, which
 * changes a panel that is already open.
 */
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { CardData } from '#messages/card';
import { type RunningGame, scene } from '#testing';
import { TopicCollectTab } from '../collection/collection.api';
import { CardDataMgr } from './manager/card-data-mgr';
import { DialogCardSeasonActivity } from './panel/dialog-card-season-activity';
import { popConfig } from './pop-config';
import { cardsFrom, holds, isSent, opensEarlyPanel } from './testing';

/**
 * Spread first, so a scene can override `after`, as `full-set` does with 4.5.
 */
const season = { activities: ['cards'], with: ['card-collector'], furnished: false, after: 1 };

/** Opens the season's album, and taps these in turn. */
const way =
  (...steps: string[]) =>
  async (game: RunningGame) => {
    await game.open(popConfig.seasonMainPop);
    await pass(1.5);
    for (const each of steps) await game.taps(each);
  };

const collection = (cards: number[]) => async (game: RunningGame) => {
  await holds(game, cards);
  await game.open(ResConfig.topicCollectPop, { index: TopicCollectTab.Card });
};

export default {
  'large-entrance': scene({ ...season, after: 2.5 }, () => {}),
  'small-entrance': scene({ activities: ['late-cards'], after: 2.5 }, () => {}),
  season: scene(season, way()),
  rules: scene(season, way('help')),
  'full-bag': scene(season, way('果园丰收')),
  bag: scene(season, async (game) => {
    await way()(game);
    CardDataMgr.instance.addCard(150_114);
    // The open panel has its own list, so the card must go there as well as to the manager before
    // the bag is tapped.
    game.shown(DialogCardSeasonActivity).moduleInfo!.cardList.push(new CardData({ cardId: 150_114 }));
    await game.taps('菜园小记');
  }),
  'spare-card': scene(season, way('果园丰收', '苹果')),
  'missing-card': scene(season, way('农场朋友', '骏马')),
  gifts: scene(season, async (game) => {
    // The minus marks a gift that was taken already; the other three still wait.
    isSent(game, -150_105, 150_129, 150_114, 150_118);
    await way()(game);
  }),
  'link-give': scene(season, async (game) => {
    CardDataMgr.instance.setSendCardInfo('link', 150_103);
    await way()(game);
  }),
  'full-set': scene({ ...season, after: 4.5 }, async (game) => {
    // The 27 ids from 150_103 to 150_129 are all cards of the season.
    await holds(game, cardsFrom(150_103, 27));
    await game.open(popConfig.seasonMainPop, { isNewGetAllCard: true });
  }),
  'season-over': scene(season, async (game) => {
    await holds(game, cardsFrom(150_400, 14));
    await way()(game);
  }),
  'early-season': scene({ ...season, after: 1.2 }, (game) => opensEarlyPanel(game, 13)),
  collection: scene(season, collection([150_103, ...cardsFrom(150_085, 18), 150_400])),
  'twelve-cards': scene(season, async (game) => {
    // Ten cards in a bag of twelve, so it shows both owned and missing ones.
    await collection(cardsFrom(150_093, 10))(game);
    await game.taps('十二生肖');
  }),
  'no-cards': scene({ day: 28, after: 1 }, collection([])),
};
