import { MailType } from '#schema/mails';
import { Dice } from '../../frame/dice';
import type { Feature } from '../../services/feature';
import { aCostume, coins } from '../../services/gifts';
import type { Letter } from '../../services/mail';

/** For players who have all costumes that could be given. */
export const ADVANCE: Letter = { type: MailType.CostumeAdvance, gifts: [coins(200)] };

/** The day's first win brings a costume that the player lacks. */
export const wonDay: Feature = ({ clock, costumes, wallet, mail, gameEnded }) => {
  gameEnded.on(({ uid, kind, won, bestBefore }) => {
    if (kind !== 'daily' || !won || bestBefore === 100) return;
    const lacking = costumes.stillToWin(uid);
    if (lacking.length === 0) {
      mail.send(uid, ADVANCE);
      return { is_advance: true };
    }
    const prize = new Dice('won day', uid, clock.day).pick(lacking);
    wallet.grant(uid, [aCostume(prize)], 'daily');
    return { skin_id: prize };
  });
};
