/** The image service, which keeps the codes of the guilds' groups in WeChat. */
export const QRCODE_UPLOAD = '/image/wx/upload_wx_group_qrcode_base64';

/** In bytes. */
export const LARGEST_QRCODE = 1 << 20;

/** The error codes of the image service. Some of these numbers mean something else to the game server. */
export enum GroupQrcodeErrCode {
  ParamsInvalid = 10001,
  DatabaseErr = 10004,
  NoData = 10017,
  QrcodeConvertErr = 10024,
  UploadQrcodeCountLimit = 10026,
  UploadTempMediaInvalid = 10027,
  UpdateQrcodeRateLimit = 10028,
  Base64DecodeErr = 10029,
  DecryptAuthCodeErr = 10031,
  AuthCodeExpireErr = 10032,
  AuthCodePermissionErr = 10033,
  AuthCodeNotRightErr = 10034,
}
