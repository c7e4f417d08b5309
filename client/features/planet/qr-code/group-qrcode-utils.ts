import { getEnvConfig } from '#core/environment/data-env';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { requireWeChat } from '#host/sdk';
import { WxSdk } from '#host/wechat/wx-sdk';
import { C2PS_QRCodeToken, PS2C_QRCodeToken_Ack } from '#messages/planet';
import { ask } from '#net/ask';
import { FILE_LIMIT } from '#net/http';
import { post } from '#net/server';
import { GroupQrcodeErrCode as Code, LARGEST_QRCODE, QRCODE_UPLOAD } from '#schema/group-qrcode';

const AGAIN = '上传失败, 请稍候重试';
const NO_CODE = '二维码格式错误,请选择正确的群二维码';

/** For the image service's other codes the player is asked to try again. */
const uploadToasts: Partial<Record<number, string>> = {
  0: '上传成功',
  [Code.QrcodeConvertErr]: NO_CODE,
  [Code.Base64DecodeErr]: NO_CODE,
  [Code.UploadQrcodeCountLimit]: '今日上传次数已达上限',
  [Code.UpdateQrcodeRateLimit]: '操作频繁, 请稍候重试',
};

/** Brings the QR code of a guild's WeChat group from the chief to the members. Each step tells why it failed. */
export const GroupQrcodeUtils = {
  async reqQrcodeToken(type: C2PS_QRCodeToken['type']): Promise<string | undefined> {
    const { ack } = await ask('planet', new C2PS_QRCodeToken({ type }), PS2C_QRCodeToken_Ack, {
      toasts: { NoPermission: '只有球长才能上传', NoQRCode: '球长还未上传过二维码', else: '获取失败, 请稍后重试' },
    });
    return ack?.token;
  },

  async reqUploadQrcode(write_code: string, image_base64: string): Promise<boolean> {
    const upload = post({
      url: QRCODE_UPLOAD,
      data: { write_code, image_base64 },
      limit: FILE_LIMIT,
      hasOwnCodes: true,
    });
    const code = (await upload.catch(() => null))?.err_code ?? -1;
    tell(uploadToasts[code] ?? (code in Code ? AGAIN : '上传失败'));
    return code === 0;
  },

  /** Lets the player pick a picture, and gives it in Base64. */
  async chooseImg(): Promise<string | undefined> {
    if (!isPlatform(Platform.wx)) return undefined;
    const file = await WxSdk.chooseImage().catch(() => undefined);
    if (!file || file.size > LARGEST_QRCODE) {
      tell(file ? '图片大小不能超过1M' : '选择图片失败');
      return undefined;
    }
    const image = await WxSdk.readAsBase64(file.tempFilePath).catch(() => undefined);
    if (!image) tell('读取图片失败');
    return image;
  },

  /** Opens the chat with the game's customer service, which hands out the code. */
  async revealQrcodeInGroup(readCode: string): Promise<boolean> {
    if (!requireWeChat('非微信平台，不能打开客服会话')) return false;
    return WxSdk.openCustomerServiceConversation({
      sessionFrom: JSON.stringify({ params: JSON.stringify({ pushType: 'wxGroupQrcode', readCode }) }),
      showMessageCard: true,
      sendMessageTitle: '点我加群',
      sendMessageImg: release.wechat.groupBanner || `${getEnvConfig().cfgHost}images/wx-group-qrcode-banner.png`,
    }).then(
      () => true,
      () => false,
    );
  },
};
