/*
 * Offers the open-book emoji at size 72 under one key.
 */
import { emoji, type Pictures } from '../../drawing';

export const pictures: Pictures = { 'summary-entrance/book': emoji('open-book', 72) };
