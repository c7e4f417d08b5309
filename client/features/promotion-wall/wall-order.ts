import { getDayZeroTime } from '#core/time/dates';
import { PlayPlayManager, PlayPlayMaxHeadCnt } from './play-play-manager';
import type { GamePlayModel } from './wall-list';

/** The cards of the wall, from the top. Games that are pinned now come first, and each card has its dog. */
export function cardsOf(list: readonly GamePlayModel[], now: number): GamePlayModel[][] {
  const pin = (entry: GamePlayModel) => (isPinned(entry, now) ? (entry.top_sort ?? 0) : 0);
  const sorted = [...list].sort((one, other) => pin(other) - pin(one) || (other.index ?? 0) - (one.index ?? 0));
  return updateGameListByHead(updateSortList(sorted));
}

function isPinned({ top_open, top_start, top_end, top_loop, updated_at = '' }: GamePlayModel, now: number): boolean {
  if (!top_open || !top_start || !top_end) return false;
  const midnight = getDayZeroTime(now);
  if (!top_loop && getDayZeroTime(new Date(updated_at)) !== midnight) return false;
  const today = (time: string): number => {
    const date = new Date(time);
    return midnight + ((date.getHours() * 60 + date.getMinutes()) * 60 + date.getSeconds()) * 1000;
  };
  return today(top_start) <= now && now <= today(top_end);
}

function updateSortList(sorted: readonly GamePlayModel[]): GamePlayModel[][] {
  const cards: GamePlayModel[][] = [];
  for (const entry of sorted) {
    const last = cards.at(-1);
    if (entry.group && last?.[0]?.group === entry.group) last.push(entry);
    else cards.push([entry]);
  }
  return cards;
}

/** Gives each card a dog. If the server has chosen none, the dogs take turns. */
function updateGameListByHead(cards: GamePlayModel[][]): GamePlayModel[][] {
  let turn = 0;
  return cards.map((entries) => {
    const wanted = entries[0]!.bg_img || (turn++ % PlayPlayMaxHeadCnt) + 1;
    const head_idx = PlayPlayManager.instance.checkHeadIdxUseful(wanted) ? wanted : 1;
    return entries.map((entry) => ({ ...entry, head_idx }));
  });
}
