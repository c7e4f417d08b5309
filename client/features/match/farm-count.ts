/*
 * Reports a player's progress to Alipay's farm while a board game runs, without holding the game
 * up.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { encodePb } from '#core/encodings';
import { isAlipayFarmOrTest } from '#core/environment/data-env';
import { Log } from '#core/log';
import { AlipaySdk } from '#host/alipay/alipay-sdk';
import { C2SS_AliFarmUploadCount } from '#messages/match';
import { post } from '#net/server';

/** Tells Alipay's farm of every tenth triple, if the game began there. The farm rewards the player. */
export function afterBlockCrushed(triples: number): void {
  // 30 is sent and 31 is not. A count of 0 would pass this test too.
  if (!isAlipayFarmOrTest() || triples % 10 !== 0) return;
  const options = AlipaySdk.getLaunchOptionsSync();
  const channel = options.query?.channel;
  // A missing channel is reported but doesn't stop the upload, which then goes out under `other`.
  if (!channel) reportTACommon('error_ali_farm_channel', { desc: JSON.stringify(options) });
  const info = encodePb(new C2SS_AliFarmUploadCount({ count: triples, actionChannel: channel || 'other' }));
  // Nobody waits for the reply. A failure ends in the log, so the game goes on and this count
  // isn't sent again from here.
  post({ url: '/mibo/v1/game/ali_farm/upload_count', data: { info } }).then(
    (reply) => Log.Info('农场上报', reply),
    (error) => Log.Warn('农场上报失败', error),
  );
}
