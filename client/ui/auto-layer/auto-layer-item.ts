import { Component } from '#engine';

/** Marks a part of a row that is to be drawn in a layer, together with the same parts of other rows. */
export class AutoLayerItem extends Component {
  /** Which layer of the `containerList`. */
  index = 0;
}
