import { reportTACommon } from '#core/analytics/analytics';
import { Latest } from '#core/calls';
import { isNativeApp, isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ChangeSelfAreaAdCodeEvent } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import type { Label, Node } from '#engine';
import { copyToClipboard, getUserInfo } from '#host/sdk';
import { UserInfoUpdateEvent, updateUserInfo } from '#net/profile';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { bounce } from '#ui/motion';
import { FriendAddEvent, Friends } from '../friends/friends.api';
import type { Passport } from './passport';
import type { CardQuery, PersonalInfo } from './personal-info.api';
import { PersonalInfoMgr, PersonalInfoRedDotType } from './personal-info-mgr';

const THROTTLE = SECOND;
/** These apps tell the player's name and picture only after the player has agreed. */
const ASKING_APPS = [Platform.wx, Platform.jd, Platform.tt];

const manager = PersonalInfoMgr.instance;

/** A player's card. Players complete their own here. On another's card they can make a friend or visit a guild. */
export class DialogPersonalInfo extends UiDialogCloseable<CardQuery> {
  passport!: Passport;
  header!: Label;
  selfNodes!: Node[];
  otherNodes!: Node[];
  areaBtn!: UiButton;
  genderBtn!: UiButton;
  titleBtn!: UiButton;
  updateBtn!: UiButton;
  copyNumberBtn!: UiButton;
  copyUidBtn!: UiButton;
  uidLine!: UiButton;
  addFriendBtn!: UiButton;
  visitBtn!: UiButton;

  private info: PersonalInfo | null = null;
  private isFirstUpdate = true;
  private readonly lookups = new Latest();

  protected override onLoad(): void {
    this.areaBtn.onClick(() => this.chooseArea(), THROTTLE);
    this.genderBtn.onClick(() => this.chooseGender(), THROTTLE);
    this.titleBtn.onClick(() => this.chooseTitle(), THROTTLE);
    this.updateBtn.onClick(() => void this.updateProfile(), 2 * SECOND);
    this.copyNumberBtn.onClick(() => copyIfAny(this.info?.serial_number), THROTTLE);
    this.copyUidBtn.onClick(() => copyIfAny(this.info?.uid));
    this.uidLine.onClick(() => copyToClipboard(this.info?.uid ?? ''), THROTTLE);
    this.addFriendBtn.onClick(() => this.addFriend(), THROTTLE);
    this.visitBtn.onClick(() => void this.visitPlanet(), THROTTLE);
    const mayCopy = !isPlatform(Platform.qq) && !isNativeApp();
    for (const { node } of [this.copyNumberBtn, this.copyUidBtn]) node.active = mayCopy;

    ChangeSelfAreaAdCodeEvent.on(this.onAreaChanged, this);
    manager.eventMap.genderChangeEvent.on(this.onGenderChanged, this);
    manager.eventMap.titleChangeEvent.on(this.onTitleChanged, this);
    FriendAddEvent.on(this.onFriendAdded, this);
  }

  override async init(query: CardQuery): Promise<void> {
    if (!query.fid && !query.uid) return this.giveUp('用户信息不存在');
    this.fill(null);
    const isWanted = this.lookups.ask();
    const info = await this.wait(manager.getPersonalInfo(query));
    if (!isWanted()) return;
    if (!info) return this.giveUp('获取玩家信息失败');
    this.fill(info);
    // A copy of what is shown, because the record of the player's own card changes in place.
    const seen = JSON.stringify(info);
    // The player may have joined a guild or changed clothes since the card was fetched.
    const fresh = this.isSelf && (await this.wait(manager.reqSelfInfo(true)));
    if (fresh && JSON.stringify(fresh) !== seen && isWanted()) this.fill(fresh);
  }

  private get isSelf(): boolean {
    return this.info?.uid === getUserData().userID;
  }

  private giveUp(why: string): void {
    tell(why);
    this.close();
  }

  /** Without a card the passport is blank. */
  private fill(info: PersonalInfo | null): void {
    this.info = info;
    const { isSelf } = this;
    const other = isSelf ? null : info;
    this.header.text = info ? (isSelf ? '俺的名片' : 'ta的名片') : '';
    this.passport.show(info);
    for (const node of this.selfNodes) node.active = isSelf;
    for (const node of this.otherNodes) node.active = other !== null;
    this.addFriendBtn.node.active = other !== null && !use(Friends)?.getFriendInfo(other.fid);
    this.visitBtn.node.active = Boolean(other?.planet_id && !manager.checkIsCurVisitPlanet(other.planet_id));
  }

  private chooseArea(): void {
    openDialog(ResConfig.chooseAddressPop);
    manager.setServerRedDotRead(PersonalInfoRedDotType.Area);
  }

  private chooseGender(): void {
    const onSetGender = (gender: number) => void manager.changeGender(gender);
    openDialog(ResConfig.personalChangeGenderPop, { onSetGender });
    manager.setServerRedDotRead(PersonalInfoRedDotType.Gender);
  }

  private chooseTitle(): void {
    openDialog(ResConfig.personalChangeTitlePop);
    manager.eraseTitleRedDot();
  }

  /** Takes name and picture from the app, once each time the dialog is opened. */
  private async updateProfile(): Promise<void> {
    if (!this.isFirstUpdate) return tell('请勿频繁操作');
    this.isFirstUpdate = false;
    if (ASKING_APPS.some((app) => isPlatform(app))) {
      UserInfoUpdateEvent.on(this.showOwnProfile, this);
      openDialog(ResConfig.dialogPrivacy);
      return;
    }
    await getUserInfo();
    await this.wait(updateUserInfo());
    this.showOwnProfile();
  }

  private showOwnProfile(): void {
    const { nickName, avatar } = getUserData();
    // If the app doesn't tell the name or the picture, the server keeps the old one.
    if (!this.info || !this.isSelf) return;
    const { passport } = this;
    passport.showProfile(nickName || this.info.name, avatar || this.info.avatar);
    // Often name and picture are the same as before, so a bounce shows that something was done.
    for (const node of [passport.head, passport.lines.name.node]) bounce(node, { by: 1.15 });
  }

  private addFriend(): void {
    if (!this.info) {
      tell('添加好友失败');
      return;
    }
    use(Friends)?.addFriend(this.info.fid);
    reportTACommon('calling_card', { action: 4 });
  }

  private async visitPlanet(): Promise<void> {
    const planetId = this.info?.planet_id;
    if (planetId) {
      reportTACommon('calling_card', { action: 3 });
      this.close();
    }
    if (!planetId || !(await manager.visitPlanet(planetId))) tell('访问星球失败');
  }

  private onAreaChanged(adCode: string): void {
    reportTACommon('calling_card', { action: 2 });
    if (!this.info) tell('修改地区失败');
    else if (this.isSelf) void this.passport.showArea(adCode);
  }

  // The answer to a change may come when somebody else's card is open.
  private onGenderChanged(gender: number): void {
    if (!this.info) tell('修改性别失败');
    else if (this.isSelf) this.passport.showGender(gender);
  }

  private onTitleChanged(titleId: number): void {
    if (this.isSelf) void this.passport.showTitle(titleId);
  }

  private onFriendAdded(isSent: boolean | undefined, fid: string): void {
    if (fid !== this.info?.fid || this.isSelf) return;
    this.addFriendBtn.node.active = !isSent && !use(Friends)?.getFriendInfo(fid);
  }
}

const copyIfAny = (text?: string) => (text ? copyToClipboard(text) : tell('复制失败'));
