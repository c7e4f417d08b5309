/*
 * Keeps one group picture for each guild and guards it with tokens that work once. A player asks
 * for a token over the socket; the chief spends a Write token on the upload route, and a Read
 * token is spent on the open route without a session. Both routes go through redeem, which checks
 * the right again at that moment. Uploads and pictures are kept under the guild's id and go when
 * its last member leaves.
 */
import { randomUUID } from 'node:crypto';
import { C2PS_QRCodeInfo, C2PS_QRCodeToken, PS2C_QRCodeInfo_Ack, PS2C_QRCodeToken_Ack } from '#messages/planet';
import { GroupQrcodeErrCode as Code, LARGEST_QRCODE, QRCODE_UPLOAD } from '#schema/group-qrcode';
import { DAY, MINUTE, SECOND } from '#schema/times';
import { Refusal } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { chiefOf, type Guild } from '../../services/guilds/guild';

const CODE_LIFE = 7 * DAY;
const TOKEN_LIFE = 5 * MINUTE;
/** How PNG and JPEG files begin. */
const SIGNATURES = ['89504e470d0a1a0a', 'ffd8ff'];

const { Read, Write } = C2PS_QRCodeToken.Type;
const { AckCode } = PS2C_QRCodeToken_Ack;

interface Token {
  uid: string;
  type: C2PS_QRCodeToken['type'];
  end: number;
}

/** A chief uploads the code of the guild's group in WeChat, and the game's service there hands it to the members. */
export const groupQrcode: Feature = ({ routes, messages, store, clock, timers, switches, guilds }) => {
  const uploads = store.table<{ time: number; day: string }>('guildQrCodes');
  /** In Base64. They are large, and read only by the service. */
  const images = store.table<string>('guildQrImages');
  const tokens = store.table<Token>('guildQrTokens');
  // Only clears the table. Whether a token is too old is decided by its end in redeem.
  const forgetting = timers.lasting<null>('guild/qr-token', (token) => tokens.delete(token));
  switches.add({ wx_group_qr_code: true });

  // A guild without an upload counts from minus infinity, so it is never valid. With one, the code
  // is good until just before seven full days have passed.
  const isValid = (id: string): boolean => clock.now < (uploads.get(id)?.time ?? -Infinity) + CODE_LIFE;
  // This compares days and not hours: after an upload late in one day, the next is possible as
  // soon as clock.day changes.
  const mayUpload = (id: string): boolean => uploads.get(id)?.day !== clock.day;
  // The check for a guild must come first, since chiefOf needs one. Any member may read, but only
  // the chief may write.
  const mayHave = (type: Token['type'], uid: string, guild?: Guild): guild is Guild =>
    guild !== undefined && (type === Read || chiefOf(guild).uid === uid);

  /** Uses up a token, and gives its guild. The player must still have the right to it. */
  function redeem(code: string, type: Token['type'], uid?: string): Guild | Refusal {
    const token = tokens.get(code);
    // Without a uid the token is compared with its own owner, so holding it is enough. A mismatch
    // returns before the deletion, and the token stays usable for its owner.
    if (token?.type !== type || (uid ?? token.uid) !== token.uid)
      return new Refusal(Code.AuthCodeNotRightErr, 'There is no such token.');
    // From here on the token is spent, even if it is too old or the picture is rejected later.
    tokens.delete(code);
    if (token.end <= clock.now) return new Refusal(Code.AuthCodeExpireErr, 'The token is too old.');
    // The guild is looked up now and isn't stored in the token: who has changed guilds since gets
    // the new one.
    const guild = guilds.of(token.uid);
    return mayHave(type, token.uid, guild) ? guild : new Refusal(Code.AuthCodePermissionErr, 'The right is gone.');
  }

  messages.on('planet', C2PS_QRCodeInfo, (_, { uid }) => {
    const guild = guilds.of(uid);
    const time = guild && uploads.get(guild.id)?.time;
    return new PS2C_QRCodeInfo_Ack({
      uploadTime: time && Math.floor(time / SECOND),
      expireTime: time && Math.floor((time + CODE_LIFE) / SECOND),
      todayCanUpload: mayHave(Write, uid, guild) && mayUpload(guild.id),
    });
  });

  messages.on('planet', C2PS_QRCodeToken, ({ type }, { uid }) => {
    const guild = guilds.of(uid);
    if (!mayHave(type, uid, guild))
      return new PS2C_QRCodeToken_Ack({ code: type === Write ? AckCode.NoPermission : AckCode.Fail });
    if (type === Read && !isValid(guild.id)) return new PS2C_QRCodeToken_Ack({ code: AckCode.NoQRCode });
    const token = randomUUID();
    tokens.set(token, { uid, type, end: clock.now + TOKEN_LIFE });
    // Remembered for ten minutes, twice its life. Between five and ten minutes redeem can thus
    // answer that it is too old; later it is unknown.
    forgetting.after(2 * TOKEN_LIFE, token, null);
    return new PS2C_QRCodeToken_Ack({ code: AckCode.Success, token });
  });

  routes.post(QRCODE_UPLOAD, ({ uid, body }) => {
    const guild = redeem(body.text('write_code'), Write, uid);
    if (guild instanceof Refusal) return guild;
    if (!mayUpload(guild.id)) return new Refusal(Code.UploadQrcodeCountLimit, 'One upload a day.');
    const text = body.text('image_base64', Number.POSITIVE_INFINITY);
    const image = Buffer.from(text, 'base64');
    // Buffer.from skips characters that aren't Base64 instead of throwing. Encoding the bytes
    // again and comparing shows whether anything was skipped; missing padding fails too.
    if (image.toString('base64') !== text) return new Refusal(Code.Base64DecodeErr, 'That is no Base64.');
    // Eight bytes give 16 hex digits, the length of the longer signature. A JPEG needs to match
    // just the first six.
    const isPicture = SIGNATURES.some((start) => image.toString('hex', 0, 8).startsWith(start));
    if (!isPicture || image.length > LARGEST_QRCODE)
      return new Refusal(Code.QrcodeConvertErr, 'A code is a PNG or a JPEG of up to 1 MiB.');
    uploads.set(guild.id, { time: clock.now, day: clock.day });
    images.set(guild.id, text);
    return {};
  });

  // The service has no session. It proves its right by the member's token.
  routes.open('POST', '/image/wx/wx_group_qrcode', ({ body }) => {
    const guild = redeem(body.text('read_code'), Read);
    if (guild instanceof Refusal) return guild;
    return isValid(guild.id) ? { image_base64: images.get(guild.id) } : new Refusal(Code.NoData, 'There is no code.');
  });

  guilds.on('leave', ({ id, members }) => {
    if (members.length === 0) for (const table of [uploads, images]) table.delete(id);
  });
};
