import { costumesFor, EJoinLimit, type Settings } from '../../services/guilds/guild';
import { hasRefusedWord } from '../../services/words';

const NAME_LENGTH = 8;
const NOTICE_LENGTH = 16;

const joinLimits: readonly number[] = [EJoinLimit.ALLOW_ANYONE, EJoinLimit.NEEDS_APPROVAL, EJoinLimit.NOT_ALLOWED];

/** The settings that a founder or a chief asks for. */
export function settingsOf(wish: { name: string; notice?: string; joinRestriction: number; skinNumLimit: number }) {
  const { name, notice = '', joinRestriction: joinLimit, skinNumLimit: skinLimit } = wish;
  return { name: name.trim(), notice: notice.trim(), joinLimit, skinLimit } satisfies Settings;
}

/** What is wrong with the settings. Mails split at `|` and `:`, and apps put `*` in the place of refused words. */
export function flawOf({ name, notice, joinLimit, skinLimit }: Settings): 'name' | 'notice' | 'limits' | undefined {
  if (!name || name.length > NAME_LENGTH || /[*|:\p{Control}]/u.test(name) || hasRefusedWord(name)) return 'name';
  if (notice.length > NOTICE_LENGTH || /[*\p{Control}]/u.test(notice) || hasRefusedWord(notice)) return 'notice';
  return joinLimits.includes(joinLimit) && costumesFor(skinLimit) !== undefined ? undefined : 'limits';
}
