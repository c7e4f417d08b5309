/*
 * Tests the group code from both ends: the chief's upload, and the fetch with a member's token.
 * Tokens come over the planet socket and are spent over HTTP, so most cases turn on which attempts
 * use one up. The clock moves only when a test advances it, which makes the limits exact.
 */
import { expect, test } from 'vitest';
import { C2PS_QRCodeToken, PS2C_QRCodeToken_Ack } from '#messages/planet';
import { GroupQrcodeErrCode as Code, LARGEST_QRCODE, QRCODE_UPLOAD } from '#schema/group-qrcode';
import { DAY, MINUTE } from '#schema/times';
import { putInGuild } from '../../services/guilds/prepared';
import { TestPlayer, testServer } from '../../testing';

const { Read, Write } = C2PS_QRCodeToken.Type;
const { AckCode } = PS2C_QRCodeToken_Ack;

/**
 * The pattern repeats until the buffer is full, so any size from three bytes up begins with the
 * JPEG signature ffd8ff.
 */
const jpeg = (size: number): string => Buffer.alloc(size, 'ffd8ffe0101112', 'hex').toString('base64');
const asks = (player: TestPlayer, type: number) =>
  player.ask('planet', new C2PS_QRCodeToken({ type }), PS2C_QRCodeToken_Ack);

async function guildOfTwo() {
  const server = await testServer();
  const [chief, admin] = [await TestPlayer.enter(server, 'chief123456'), await TestPlayer.enter(server, 'admin123456')];
  // The inner call runs first and founds the chief's guild. Its id then puts the administrator in
  // the same one.
  putInGuild(server, admin.uid, { id: putInGuild(server, chief.uid, { job: 'chief' }).id, job: 'admin' });
  const uploads = async (image_base64: string, token?: string, by = chief) =>
    (await by.post(QRCODE_UPLOAD, { write_code: token ?? (await asks(chief, Write)).token, image_base64 })).err_code;
  return { server, chief, admin, uploads };
}

test('only the chief uploads, with a fresh token of their own, one picture of up to 1 MiB a day', async () => {
  const { server, chief, admin, uploads } = await guildOfTwo();
  expect((await asks(admin, Write)).code).toBe(AckCode.NoPermission);
  const [old, spent] = [(await asks(chief, Write)).token, (await asks(chief, Write)).token];
  // The administrator's attempt leaves the chief's token intact. The bad Base64 uses it up, so the
  // good picture after it is turned away.
  expect([
    await uploads(jpeg(9), spent, admin),
    await uploads('not base64!', spent),
    await uploads(jpeg(9), spent),
    await uploads(btoa('GIF89a')),
    await uploads(jpeg(LARGEST_QRCODE + 1)),
  ]).toEqual([
    Code.AuthCodeNotRightErr,
    Code.Base64DecodeErr,
    Code.AuthCodeNotRightErr,
    Code.QrcodeConvertErr,
    Code.QrcodeConvertErr,
  ]);
  // At exactly five minutes the old token has ended but is still remembered, hence "expired" and
  // not "unknown".
  server.clock.advance(5 * MINUTE);
  const codes = [await uploads(jpeg(9), old), await uploads(jpeg(LARGEST_QRCODE)), await uploads(jpeg(9))];
  expect(codes).toEqual([Code.AuthCodeExpireErr, 0, Code.UploadQrcodeCountLimit]);
});

test("a member's token fetches the code once, while they are one and for a week", async () => {
  const { server, admin, uploads } = await guildOfTwo();
  await uploads(jpeg(9));
  const fetches = async (read_code: string) => (await admin.post('/image/wx/wx_group_qrcode', { read_code })).err_code;
  const [first, second] = [(await asks(admin, Read)).token, (await asks(admin, Read)).token];
  // A Read token is no good for an upload, and trying it there doesn't use it up: the first fetch
  // still works.
  expect([await uploads(jpeg(9), first, admin), await fetches(first), await fetches(first)]).toEqual([
    Code.AuthCodeNotRightErr,
    0,
    Code.AuthCodeNotRightErr,
  ]);
  // The second token now leads to the administrator's new guild, which has no code.
  putInGuild(server, admin.uid);
  expect(await fetches(second)).toBe(Code.NoData);
  server.clock.advance(7 * DAY);
  expect((await asks(await TestPlayer.enter(server, 'chief123456'), Read)).code).toBe(AckCode.NoQRCode);
});
