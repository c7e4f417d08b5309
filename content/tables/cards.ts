/*
 * Flattens the album's seasons into four tables: cards, bags, season rewards and star boxes. The
 * ids are positions within each table; the links between them use the album's own numbers.
 */
import { seasons } from '../album/seasons';
import type { Source } from '../source';

/** How often a card of one to five stars is drawn from a normal, an advanced and a rare box. */
const weights = [
  [12, 8, 4],
  [8, 8, 5],
  [5, 6, 6],
  [2, 3, 4],
  [1, 1, 2],
];
/**
 * By stars, from one to five: 3 stars look up index 2 and get quality 1.
 */
const qualities = [0, 0, 1, 1, 2];

const numbered = <Row>(rows: Row[]) => rows.map((row, index) => ({ id: index + 1, ...row }));

const cards = seasons.flatMap(({ bags, prize }) =>
  bags.flatMap((bag) =>
    bag.cards.map(({ id, stars, slot, name }) => ({
      cardId: id,
      cardBagId: bag.id,
      cardQuality: qualities[stars - 1],
      cardStar: stars,
      slot,
      cardName: name,
      cardWeight: prize ? weights[stars - 1] : [],
    })),
  ),
);

const bags = seasons.flatMap((season) =>
  season.bags.map(({ id, name, prize }) => ({
    cardBagId: id,
    activityTemplateId: season.id,
    cardBagName: name,
    dropId: prize.drop,
    condition: 1,
  })),
);

/**
 * A season without a prize adds no row, as flatMap drops the empty list.
 */
const rewards = seasons.flatMap(({ id, prize }) =>
  prize ? { activityTemplateId: id, dropId: prize.drop, desc: prize.slogan } : [],
);

/**
 * The boxes cost 50, 100 and 150 stars, in the order of their drops.
 */
const starBoxes = [7395, 7377, 7396].map((dropId, index) => ({
  starBoxId: index + 1,
  dropId,
  cardStarNum: 50 * (index + 1),
  timeLimit: 1440,
}));

export const files: Source['files'] = {
  'data/gd_card_data.json': numbered(cards),
  'data/gd_card_skin_data.json': numbered(bags),
  'data/gd_card_reward_data.json': numbered(rewards),
  'data/gd_card_star_box_data.json': numbered(starBoxes),
};
