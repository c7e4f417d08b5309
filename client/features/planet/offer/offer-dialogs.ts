/*
 * Shows a guild that wants members and lets the player join it. The base class asks the server for
 * the guild by the offer's id, then fills the texts, the board and the ring in that order. The
 * subclasses supply the request's route and the texts, and the recruiting post also has its own
 * way of joining.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { type Dialogs, ResConfig } from '#core/res-config';
import { escapeMarkup, type Label, type RichText } from '#engine';
import { PlanetBaseInfo } from '#messages/planet';
import {
  C2SS_GetPlanetOfferPlanetInfo,
  type PlanetLiteInfo,
  PS2C_GetPlanetOfferPlanetInfoAck,
} from '#messages/planet-offer';
import { ask } from '#net/ask';
import { OFFER_PATH } from '#schema/planet-offer';
import { SECOND } from '#schema/times';
import { PopManagerNew, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import type { PlanetInfoBoard } from '../board/planet-info-board';
import type { MemberRing } from '../info/member-ring';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { hasJoined } from '../manager/planet-joining';

type Data = Dialogs['offerPlanetInfo'];

const guilds = PlanetDataMgr.instance;
const { NEEDS_APPROVAL, NOT_ALLOWED } = PlanetBaseInfo.EJoinLimit;
const joinWords: Partial<Record<number, string>> = { [NEEDS_APPROVAL]: '验证通过后加入', [NOT_ALLOWED]: '不可加入' };
const toasts = { Fail: '获取星球信息失败', OfferEmpty: '无此招聘信息', refused: '获取星球信息失败{code}', else: '' };

/** A guild that wants members, with its board, its members in a ring, and a button to join. */
abstract class OfferedPlanetDialog extends UiDialogCloseable<Data> {
  board!: PlanetInfoBoard;
  ring!: MemberRing;
  joinBtn!: UiButton;

  protected abstract readonly route: 'planet_info' | 'planet_info_from_mail';
  /**
   * Stays undefined until the details have come, or for good if they fail. The join button does
   * nothing until then.
   */
  private planet: PlanetLiteInfo | undefined;

  override init({ info }: Data): void {
    void this.load(info.OfferId);
  }

  protected abstract showTexts(planet: PlanetLiteInfo): void;

  protected override onLoad(): void {
    // Membership is read at the tap and not when the dialog opens, so it includes whatever
    // reqPlanetStatus has brought in the meantime.
    const tapped = async () => {
      if (!this.planet) return;
      if (guilds.inPlanet) tell('你已经在星球中');
      else await this.join(this.planet);
    };
    this.joinBtn.onClick(tapped, 2 * SECOND, { single: true });
  }

  protected async join(planet: PlanetLiteInfo): Promise<void> {
    await guilds.joinPlanet(planet);
  }

  private async load(id: string): Promise<void> {
    const query = new C2SS_GetPlanetOfferPlanetInfo({ id });
    const details = ask(`POST ${OFFER_PATH}/${this.route}`, query, PS2C_GetPlanetOfferPlanetInfoAck, { toasts });
    // The player may have been removed, or admitted, since the hall last asked.
    void guilds.reqPlanetStatus();
    // The details and the tables load side by side. Both must be finished before showTexts, which
    // looks up the costume requirement in the tables.
    const [{ ack }] = await this.wait(Promise.all([details, guilds.loadCfg()]));
    const planet = ack?.planet;
    if (!planet) return;
    this.planet = planet;
    this.showTexts(planet);
    // The lite info holds the guild's basic fields at its top level, so the same object also
    // serves as baseInfo.
    this.board.setPlanetInfo({ ...planet, baseInfo: planet });
    await this.wait(0.5);
    // A member without a fid can't be opened, and the tap does nothing either when the
    // PersonalInfo feature is absent.
    this.ring.show(planet.members, ({ fid }) => fid && use(PersonalInfo)?.showInfo({ fid }));
  }
}

/** The guild behind a post of the recruiting board. */
export class DialogOfferPlanetInfo extends OfferedPlanetDialog {
  conditionLabel!: Label;
  protected readonly route = 'planet_info';

  protected showTexts({ joinLimit, skinLimitType }: PlanetLiteInfo): void {
    // A limit type without a row in the table counts as 0 costumes. A row with memberRequire 20
    // puts 20 into the second line below, and a joinLimit without words of its own reads 无.
    const costumes = guilds.getSKinRequire().get(skinLimitType)?.memberRequire ?? 0;
    this.conditionLabel.text = `加入限制：${joinWords[joinLimit] ?? '无'}\n所需装扮数量：${costumes}咪波`;
  }

  protected override async join(planet: PlanetLiteInfo): Promise<void> {
    const ack = await this.wait(guilds.joinPlanet(planet));
    // enterOwn runs in any case. The dialog stays open only if it returns a falsy value and no
    // answer came, so the player can try again. Any answer, even one that isn't a joining, closes
    // this dialog and the guild chat.
    if (!guilds.enterOwn(hasJoined(ack), 'fennix_click', { action: 4 }) && !ack) return;
    this.close();
    PopManagerNew.instance.close(ResConfig.planetChatPop);
  }
}

/** The guild behind an invitation in the mail. */
export class DialogOfferPlanetInvite extends OfferedPlanetDialog {
  titleLine!: RichText;
  protected readonly route = 'planet_info_from_mail';

  protected showTexts({ name }: PlanetLiteInfo): void {
    // The name lands inside rich text, so it is escaped: a name such as <b> would otherwise be
    // read as markup.
    this.titleLine.text = `星球<color=#FBE800>${escapeMarkup(name)}</color>邀请你加入星球！`;
  }
}
