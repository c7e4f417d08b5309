import { MapFigure } from '../../map/figures';

export const TITLES_SKELETON = 'mibo-move/spine/Titles';

/** A moving part of a title. Every mibo has several and few show one, so the skeleton is loaded with the first play. */
export class TitleFigure extends MapFigure {
  override path = TITLES_SKELETON;
}
