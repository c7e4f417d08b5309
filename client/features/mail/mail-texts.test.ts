/*
 * Checks how the parameters and templates of mails become the words that players read, and how a
 * remaining time becomes a deletion note. The setup runs once, before the tests: it starts the
 * game, loads the templates, and puts simple managers in place of the race and the star fleet.
 * After that, the tests only compare texts, so their order doesn't matter.
 */
import { expect, test } from 'vitest';
import { ItemId } from '#schema/items';
import { MailType } from '#schema/mails';
import { playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Race, type RaceManager } from '../race/race.api';
import { StarFleet, type StarFleetManager } from '../star-fleet/star-fleet.api';
import { MailDataManager } from './mail-data-manager';
import { analysisStr, deletionNote } from './mail-texts';

await playing();
const mailbox = MailDataManager.instance;
// Without templates, mails show their raw texts, and the expectations about titles and contents
// below would fail.
await mailbox.loadMailCfg();

// These names show which season and level were asked for.
Race.manager = { getRankName: (level, season) => `${season}/${level}` } as RaceManager;
StarFleet.manager = { RankNameMap: { 3: '黄金' } as Record<number, string> } as StarFleetManager;

// Pairs are read from left to right, so a season that comes after its division is too late:
// "segment:5|last_season:3" falls back to season 14. A level that isn't a number counts as 1, and
// a value ends at its second colon, so "9:30" becomes "9".
test.each([
  ['last_season:3|segment:5', { segment: '3/5' }],
  ['segment:5|last_season:3', { segment: '14/5' }],
  ['segment:x|inherit:2', { segment: '14/1', inherit: '15/2' }],
  ['last_season:3|inherit:2', { inherit: '3/2' }],
  ['last_season:3|current_season:4|inherit:2', { inherit: '4/2', current_season: '4' }],
  ['air_segment:3|air_inherit:99', { air_segment: '黄金', air_inherit: '' }],
  ['time:9:30|rank:2', { time: '9', rank: '2' }],
])('%s reads as %j', (parameters, values) => {
  // Other keys are allowed in the result: the first row also yields last_season, which isn't
  // listed there.
  expect(analysisStr(parameters)).toMatchObject(values);
});

test('a package names its items, without those that the game doesn’t know', () => {
  const nameOf = (id: number) => ItemDataManager.instance.getItemOnceCf(id)!.itemName;
  // The item in the middle has no config, so it must vanish together with its count and its plus
  // sign.
  const content = `title:周末礼包|content:${ItemId.Diamond}*5&424242*1&${ItemId.AdCard}*2`;
  expect(mailbox.mailInfoTranslationTitle(MailType.NamedPackage, '', content)).toBe('周末礼包已送达');
  expect(mailbox.mailInfoTranslationContent(MailType.NamedPackage, content)).toContain(
    `${nameOf(ItemId.Diamond)}x5+${nameOf(ItemId.AdCard)}x2`,
  );
});

test('all types of mail but two have texts, and mails without a template keep their own', () => {
  // An empty result means that neither text exists. The two arguments joined together mean that
  // both came back unchanged.
  const words = (type: number) =>
    mailbox.mailInfoTranslationTitle(type, '题') + mailbox.mailInfoTranslationContent(type, '文');
  const types = Array.from({ length: 48 }, (_, type) => type);
  expect(types.filter((type) => words(type) === '')).toEqual([35, 46]);
  expect(types.filter((type) => words(type) === '题文')).toEqual([0, 47]);
  expect(words(MailType.RaceSeasons)).toBe(words(MailType.RaceSeason));
});

test('markup in a guild’s name is shown as it is', () => {
  // Escaping the opening bracket is enough to keep the rich text from reading a tag, so the
  // closing one stays.
  expect(mailbox.mailInfoTranslationContent(MailType.PlanetInvite, 'name:<size=99>大')).toContain('&lt;size=99>大');
});

// Only the largest unit is shown, rounded down: 5400 seconds are 1 hour, without the other 30
// minutes. A mail counts as expired only below zero.
test.each([
  [2 * 86400 + 5, '2天后删除'],
  [90 * 60, '1小时后删除'],
  [59 * 60 + 59, '59分钟后删除'],
  [30, '0分钟后删除'],
  [-1, '已过期'],
])('%i seconds are %s', (seconds, note) => {
  expect(deletionNote(seconds)).toBe(note);
});
