import { use } from '#core/feature';
import { filterEmoji } from '#core/text/str-utils';
import { escapeMarkup } from '#engine';
import { type OfferWordsCfg, OWN_RECORD_WORDS } from '#schema/planet-offer';
import { Planet } from '../planet/planet.api';

/** What a post says, as rich text. */
export function wordingOf(
  { id, desc }: OfferWordsCfg,
  [first = '', second = '']: readonly (string | number)[],
): string {
  const required = use(Planet)?.getSKinRequire().get(Number(second))?.memberRequire ?? 0;
  const values = [first, id === OWN_RECORD_WORDS ? second : required];
  // Replaces both values at once, because a guild may be called "{1}".
  return filterEmoji(desc.replace(/\{([01])\}/g, (_, place) => escapeMarkup(`${values[place]}`)));
}
