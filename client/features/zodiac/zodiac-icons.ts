import { assets, Component, type Picture } from '#engine';
import { CAMPS } from '#schema/zodiac';

export const iconPath = (size: 'big' | 'small', camp: number): string =>
  `pop-dialog/dialog-zodiac/image/icon-${size}/${camp}`;

/** The camps' pictures. That of camp 1 is the first. The big ones need the atlas `zodiac-signs`. */
export class ZodiacIcons extends Component {
  get bigIconSfs(): Picture[] {
    return CAMPS.map((camp) => assets.picture(iconPath('big', camp)));
  }

  get smallIconSfs(): Picture[] {
    return CAMPS.map((camp) => assets.picture(iconPath('small', camp)));
  }
}
