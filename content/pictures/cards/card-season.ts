/*
 * Puts the season art under the fixed key of season 105.
 */
import { seasonArt } from '../../album/stationery';
import type { Pictures } from '../../drawing';

export const pictures: Pictures = { 'card/image/season/season-105': seasonArt() };
