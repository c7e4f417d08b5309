import { expect, test } from 'vitest';
import { shuffle } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { HOUR } from '#schema/times';
import { playing } from '#testing';
import { catchUp } from '#ui/reward/catch-up';
import { differencesIn } from '../goods';
import { BadNetwork } from './bad-network';
import { lets, WildFinger } from './finger';

/** `WILD_SEED=7 WILD_STEPS=3000 npx vitest run wild/wild` is a longer run. The seed fixes all that happens. */
const SEED = Number(process.env.WILD_SEED ?? 1);
const STEPS = Number(process.env.WILD_STEPS ?? 300);
/** After this many steps the finger goes home. */
const LEG = 100;

/** What the server can offer in the hall, by the names of `--with`. Each run has a dozen of them. */
const offers = (
  'blessing cards card-collector dinner dragon-boat fennix-free fennix-winner guild-furniture invite linked-game mahjong ' +
  'package race-car-driver race-winner rally-player returning rocket shearer skin-vote spring-fortune sprint stack-card ' +
  'star-fleet-ace star-picker takeaway theme-baker turn-of-year wish-bottle world-35 world-39 world-42 zodiac dealt confirmed'
).split(' ');

const dice = new XorShift([SEED, 2, 3, 4]);
const chance = new XorShift([SEED, 8, 9, 10]);
Math.random = () => chance.random();

const faults: string[] = [];
let isWell = false;
const fails = (fault: unknown) => void faults.push((fault as Error)?.stack ?? `${fault}`);
console.error = (...words) => {
  const bug = words.find(
    (word) => word instanceof TypeError || word instanceof ReferenceError || word instanceof RangeError,
  );
  // The game notices a message that a socket has lost only when the next one comes, however late that is.
  const isBelated = /丢失了消息包/.test(`${words}`);
  if (bug || (isWell && !isBelated)) fails(new Error(words.map((word) => (word as Error)?.stack ?? word).join(' ')));
};
console.warn = () => {};
process.on('unhandledRejection', fails);

const extras = shuffle([...offers], dice).slice(0, 12);
const game = await playing({
  furnished: true,
  with: ['guild-chief', ...extras],
  log: (line) => / failed: /.test(line) && fails(line),
});

/** Plays on a bad network for a while. Then the network is well and the player goes home. Returns what is wrong. */
async function storm(finger: WildFinger, network: BadNetwork): Promise<string[]> {
  network.isBad = true;
  for (let step = 0; step < LEG && faults.length === 0; step++) {
    if (step % 10 === 0) network.stir();
    await finger.plays();
  }
  network.heal();
  finger.story.push('--- the network is well ---');
  // By then the last requests have timed out.
  await lets(60);
  isWell = true;
  const isHome = await finger.goesHome();
  await lets(10);
  // A mahjong game that the player left may have ended just now, and its prize may be on its way.
  if (isHome && differencesIn(game).length > 0) await lets(15);
  const shut = finger.buttons().slice(-20);
  return [
    ...faults.splice(0),
    ...(isHome ? differencesIn(game) : ['There is no way home past:', ...shut.map(({ path }) => path)]),
  ];
}

test(
  'a wild finger on a bad network breaks nothing, finds home, and keeps what it won',
  async () => {
    const finger = new WildFinger(game, dice);
    const network = new BadNetwork(game, SEED, (what) => finger.story.push(what));
    const troubles: string[] = [];
    for (let leg = 0; leg * LEG < STEPS; leg++) {
      isWell = false;
      const trouble = await storm(finger, network).catch((error) => [`${error.stack}`]);
      const story = finger.story.splice(0);
      if (trouble.length === 0) continue;
      troubles.push(
        `${trouble.join('\n')}\n  This is how it came, with the seed ${SEED} and ${extras}:\n${story.slice(-80).join('\n')}`,
      );
      catchUp();
      await game.backToHall();
    }
    expect(troubles.join('\n\n')).toBe('');
  },
  HOUR,
);
