/*
 * Holds the English title and content of each mail under the mail's type, in the same shape as the
 * Chinese words in `../mails`. `english.ts` passes the table through `keyed`, which turns the
 * types into text keys and moves those above 30 down by one, so the words of type 31 end up under
 * `mail_title_30`. Type 30 shares the keys of type 2, and an entry for it here would replace those
 * words. Names in braces are plain text at this point. They should be ones that the Chinese words
 * of the same type have too, because the parameters of a mail are collected from those.
 */
import { mark, type Words } from '../mails';

/**
 * One pair shared by many types, so a change here shows in all of them. It has no names in braces,
 * as it must fit whatever the activity was. To give one type its own words, replace its entry
 * below and leave this alone. It has to stand above `mails`, which reads it as soon as the module
 * loads.
 */
const unclaimed: Words = [
  'Rewards you left',
  'The event is over, and some rewards were still waiting for you. The mibos packed them up. Here they are!',
];
/**
 * Builds the words for types 12 to 15, which differ only in the task. `circle('like')` puts “like”
 * in colour into the content. The title is the same for all four, unlike the Chinese one, which
 * names the task.
 */
const circle = (task: string): Words => [
  'Thanks from the circle',
  `You finished the task “${mark(task)}”. Thank you for making this place livelier!`,
];

/** The mails in English, by their type. */
export const mails: Record<number, Words> = {
  1: ['Race reward', `You came in ${mark('no. {rank}')} in the race of {time}! Here is your reward. Keep running!`],
  2: [
    'End of the season',
    `The season is over. You reached ${mark('{segment}')}.<br/>You start the next one from ${mark('{inherit}')}!`,
  ],
  3: [
    'The season is over',
    'Season {n} has ended. No rank reward this time, but the new track is ready, and the mibos wait at the start.',
  ],
  4: [
    'Weekly race reward',
    `The ranking of {time} is out, and you are ${mark('no. {rank}')}! Take your reward and a little rest.`,
  ],
  5: [
    'An outfit in advance',
    'You have every outfit there is! While the tailor sews new ones, take this little present.',
  ],
  6: [
    'Last season’s outfit',
    `Season {current_season} has begun, and you start from ${mark('{inherit}')}. Here is the outfit that you won!`,
  ],
  7: ['This season’s outfit', `You reached ${mark('{inherit}')} in season {current_season}. This outfit is yours!`],
  8: ['Finals reward', `Among the very best you came in ${mark('no. {prank}')}. All mibos applaud!`],
  9: unclaimed,
  10: ['Welcome present', 'Welcome to the mibo community! Here is a present for our new neighbour. Come by often.'],
  11: unclaimed,
  12: circle('join'),
  13: circle('like'),
  14: circle('comment'),
  15: circle('post'),
  16: ['Not this planet', 'Sadly the planet did not take you in this time. Space is wide: try another one!'],
  17: ['You left the planet', 'You were removed from your planet. Don’t be sad: many others look for company.'],
  18: ['You are in', `Your request was ${mark('accepted')}! They have tidied up a room for you. Go and say hello.`],
  19: [
    'A tile in advance',
    'You have every tile there is! While the painter draws new ones, take this little present.',
  ],
  20: ['Lucky draw', 'The draw is over, and luck came to you. Take your present!'],
  21: ['You won', `The draw is over, and you won ${mark('prize no. {rank}')}. The mibos’ leaves stand up with envy.`],
  22: ['The draw', 'The draw is over, and luck just missed you. Save it up for next time!'],
  23: unclaimed,
  24: unclaimed,
  25: unclaimed,
  26: ['A planet invites you', `${mark('{name}')} invites you to move in. Have a look!`],
  27: unclaimed,
  28: unclaimed,
  29: unclaimed,
  31: ['Thanks for coming', 'You followed a friend’s hint and found the mibos! Here is the present we promised.'],
  32: ['Member package', `Your member package for ${mark('{days} days')} is here. Have fun!`],
  33: unclaimed,
  34: ['From the shop', 'What you took in the shop today is here. There is more tomorrow.'],
  36: [
    'The fleet is home',
    `The fleet is back! Your planet reached ${mark('{air_segment}')}, and takes off next from ${mark('{air_inherit}')}.`,
  ],
  37: unclaimed,
  38: ['Thanks for following', 'Thank you for following the mibos! You will hear the news first.'],
  39: unclaimed,
  40: ['Your package is here', 'The package that you bought is here. Thank you for supporting the mibos!'],
  41: ['{title} is here', `${mark('{title}')}, which you bought, is here. It holds: {content}. Thank you!`],
  42: ['Thanks for taking part', 'Thank you for taking part in the draw! Everybody gets a little present.'],
  43: ['Visitor’s reward', 'Back from a visit to another game? Here is your reward.'],
  44: ['Thanks for subscribing', 'When there is something new, a mibo will knock. Until then, take this present.'],
  45: ['The short way home', 'You found the short way back! Here is your reward. Use it often.'],
};
