import { offerBtnPrefab, WeeklyCardPackageBtn } from './offer-btns';

/** An entrance with the sign of the limited-time package, and the countdown of the week card. */
class LimitedTimePackageBtn extends WeeklyCardPackageBtn {
  protected override get animation(): string {
    return '60Limited-time gift';
  }
}

export default offerBtnPrefab(LimitedTimePackageBtn, { name: '限时', paint: 'lilac' });
