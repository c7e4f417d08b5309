import { reportTACommon } from '#core/analytics/analytics';
import { loadRemoteJson } from '#core/assets/load-utils';
import { checkIsTest, getEnvConfig } from '#core/environment/data-env';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { PayState } from '#core/player/pay-state';
import { player } from '#core/player/player';
import { settings, setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { ActMaster } from '#live/act/act-master';
import { openDialog } from '#ui/dialog';
import { MiboRally } from '../../mibo-rally/mibo-rally.api';

/** News from the makers, as the file on the web has it. */
export interface Notice {
  id?: number;
  /** 1 when it is published. */
  status?: number;
  /** Where it is published, by the environment's `reportPrefix`. */
  report?: Record<string, unknown>;
  /** "vip" is for players who have paid. */
  type?: string;
  date?: string;
  /** The pages, by language. */
  [language: string]: unknown;
}

/** The pages that the player may read here. */
export function pagesOf(notice: Notice): readonly string[] {
  const isPublished = notice.status === 1 && Boolean(notice.report?.[getEnvConfig().reportPrefix ?? '']);
  return (isPublished && (notice[I18n.instance.langCode] as string[] | undefined)) || [];
}

/** The notices that are open, or wait for their turn. */
const coming = new Set<Notice['id']>();

/** Players with a cheer card are on their way to the rally, which needs the hall's data but no notice over it. */
const isAway = (): boolean => Boolean(use(MiboRally)?.holdsCard) || ActMaster.instance.gameType !== GAMETYPE.GAMEMAIN;

/**
 * Shows each notice once. One that isn't for this player counts as shown. Players who aren't in the hall see it when
 * they are back. False when an answer is still missing.
 */
export async function requestNotice(): Promise<boolean> {
  if (isAway()) return true;
  // The settings tell which notice the player has read.
  if (!settings.isKnown) return false;
  const notice = await loadRemoteJson<Notice>(`${checkIsTest() ? 'datas_test' : 'datas'}/notice_v2.json`);
  if (!notice) return false;
  if (isAway()) return true;
  const { id } = notice;
  if (!id || id === userSetting.notice || coming.has(id)) return true;
  const isPublished = pagesOf(notice).length > 0;
  // Two answers tell whether the player has paid. Either may still be missing when the hall is first shown.
  const hasPaid = PayState.instance.hasPaid || player.payAmount > 0;
  const onSeen = () => {
    void setUserSetting('notice', id);
    if (isPublished) reportTACommon('show_notice', { action: id });
  };
  if (isPublished && (hasPaid || notice.type !== 'vip')) {
    coming.add(id);
    void openDialog(ResConfig.noticePop, notice, { inTurn: true, onSeen }).closed.then(() => coming.delete(id));
  } else onSeen();
  return true;
}

declare module '#core/res-config' {
  interface Dialogs {
    noticePop: Notice;
  }
}
