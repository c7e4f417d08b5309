import { rnd } from '#core/random';
import { Share } from '#host/share';

/** Shares the game under one of the titles. */
export function shareZandor(titles: readonly string[]): void {
  Share.customCommonShare2({
    imgId: `wx_block_${rnd(1, 3)}`,
    title: titles[rnd(titles.length - 1)],
    queryKey: 'zandor',
  });
}
