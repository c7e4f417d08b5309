import { offerBtnPrefab, WeeklyCardPackageBtn } from './offer-btns';

/** The week card's countdown beside the sign of the limited-time package. */
class LimitedTimePackageBtn extends WeeklyCardPackageBtn {
  protected override get animation(): string {
    return '60Limited-time gift';
  }
}

export default offerBtnPrefab(LimitedTimePackageBtn, { name: '限时', paint: 'lilac' });
