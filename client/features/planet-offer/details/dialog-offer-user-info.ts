/*
 * Fills the player dialog and runs its two buttons. Opening it starts `load`, which waits for both
 * the server's details and the table of areas before it keeps the post and writes the texts. Both
 * buttons read the kept post, so taps before that do nothing. An invitation goes out by the post's
 * id, while a friend request first fetches the player's card by `uid`.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { AddressDataManager, bringLetters } from '#core/player/address-data-manager';
import type { Dialogs } from '#core/res-config';
import { activityText } from '#core/text/time-texts';
import { escapeMarkup, type Label, type RichText } from '#engine';
import {
  C2SS_GetPlanetOfferPlayerInfo,
  C2SS_SendPlanetOffer,
  type OfferInfo,
  SS2C_GetPlanetOfferPlayerInfoAck,
  SS2C_SendPlanetOfferAck,
} from '#messages/planet-offer';
import { ask } from '#net/ask';
import { OFFER_PATH, OfferSendType } from '#schema/planet-offer';
import { SECOND } from '#schema/times';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { Friends } from '../../friends/friends.api';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { PlanetOfferDataMgr } from '../planet-offer-data-mgr';

/**
 * Merged into the shared list of dialogs, so that `init` below is typed by the data an opener has
 * to pass.
 */
declare module '#core/res-config' {
  interface Dialogs {
    offerUserInfo: { info: OfferInfo };
  }
}

const UNKNOWN = '未知';
/**
 * Escapes the value before wrapping it, so markup in a guild's name shows as plain text and can't
 * break the colour tag.
 */
const bright = (value: string | number): string => `<color=#ffff00>${escapeMarkup(`${value}`)}</color>`;

/** An area's name with its city and province. The table of areas must be loaded. */
export function areaText(adCode: string): string {
  // No code at all reads 未知, while a code that the table lacks gives an empty text.
  if (!adCode) return UNKNOWN;
  const areas = AddressDataManager.instance;
  const area = areas.getAreaDataOfAdCode(adCode);
  if (!area) return '';
  bringLetters();
  const { province, city, district, provinceCode, cityCode } = area;
  // A level without a name becomes 未知, so no dot is left with nothing beside it.
  const joined = (...names: string[]) => names.map((name) => name || UNKNOWN).join('·');
  // The province decides how many levels are named: 810000 gives 香港, 110105 gives 北京市·朝阳区, 441900
  // gives 广东·东莞市, and 440103 has all three, 广东·广州市·荔湾区.
  if (areas.judgeIsGAT(provinceCode)) return joined(province);
  if (areas.judgeIsSuperCity(provinceCode)) return joined(city, district);
  return areas.judgeIsSingleCity(provinceCode, cityCode) ? joined(province, city) : joined(province, city, district);
}

/** Shows a player who looks for a guild. Managers can invite them, and anybody can ask to be their friend. */
export class DialogOfferUserInfo extends UiDialogCloseable<Dialogs['offerUserInfo']> {
  labels!: Record<'name' | 'area' | 'online', Label>;
  infoText!: RichText;
  guildText!: RichText;
  face!: CommonPlayerAvatar;
  mibo!: Mibo;
  inviteBtn!: UiButton;
  friendBtn!: UiButton;

  /** Set when the details have come. */
  private post: OfferInfo | undefined;

  override init({ info }: Dialogs['offerUserInfo']): void {
    void this.load(info);
  }

  protected override onLoad(): void {
    this.inviteBtn.onClick(() => this.post && void this.invite(this.post), 2 * SECOND);
    // Hands the promise back to the button, so that with `single` a second tap during a slow
    // request starts no second one. The invitation has `single` on its own request instead.
    this.friendBtn.onClick(async () => this.post && this.befriend(this.post), 2 * SECOND, { single: true });
  }

  private async load(post: OfferInfo): Promise<void> {
    const query = new C2SS_GetPlanetOfferPlayerInfo({ id: post.OfferId });
    const toasts = {
      Fail: '获取玩家信息失败',
      OfferEmpty: '无此招聘信息',
      refused: '获取玩家信息失败{code}',
      else: '',
    };
    const details = ask(`POST ${OFFER_PATH}/player_info`, query, SS2C_GetPlanetOfferPlayerInfoAck, { toasts });
    // The request is already running while the table loads. Both must be done before going on,
    // because `areaText` looks the code up at once.
    const [{ ack }] = await this.wait(Promise.all([details, AddressDataManager.instance.loadCfg()]));
    // Without an answer the texts stay empty and `post` stays unset, so both buttons remain
    // without effect.
    if (!ack) return;
    this.post = post;
    this.labels.name.text = ack.name;
    this.labels.area.text = areaText(ack.adCode);
    this.labels.online.text = activityText(ack.lastLoginTimestamps);
    this.face.init(ack.avatar, 0, false);
    this.mibo.wear(ack.skin, 'Jump2');
    this.infoText.text = [
      `拥有 ${bright(ack.skinNum)} 咪波`,
      `加入咪波群 ${bright(ack.mainWinCount)} 次`,
      `大世界通关 ${bright(ack.worldWinCount)} 次`,
    ].join('<br/>');
    this.guildText.text = `星球：${bright(ack.planetName || '无星球')}`;
  }

  private async invite({ OfferId: id }: OfferInfo): Promise<void> {
    // Uses the role from the user info loaded last, and sends nothing for an ordinary player. The
    // server can still refuse with `IsNotManager`.
    if (PlanetOfferDataMgr.instance.ownType !== OfferSendType.leader) {
      tell('你不是星球管理员，不能邀请');
      return;
    }
    const invitation = ask(`POST ${OFFER_PATH}/send_offer`, new C2SS_SendPlanetOffer({ id }), SS2C_SendPlanetOfferAck, {
      single: true,
      toasts: {
        Success: '邀请成功',
        Fail: '邀请失败',
        IsNotManager: '您不是星球管理员，不能邀请',
        OfferEmpty: '招募信息不存在',
        TooMany: '今日邀请已达上限',
        AlreadySendToUser: '你已经邀请过对方',
        refused: '邀请失败{code}',
        else: '',
      },
    });
    // Without an `ack` the dialog stays open.
    if ((await this.wait(invitation)).ack) this.close();
  }

  /** A friend request needs the `fid` on the player's card, which a post doesn't have. */
  private async befriend({ uid }: OfferInfo): Promise<void> {
    // `use` may give nothing. `Promise.resolve` turns that case into a promise too, so `wait` can
    // take either, and the missing card is told below.
    const card = await this.wait(Promise.resolve(use(PersonalInfo)?.getPersonalInfo({ uid })));
    if (card) use(Friends)?.addFriend(card.fid);
    else tell('获取玩家信息失败');
  }
}
