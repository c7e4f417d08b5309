import { Component } from '#engine';

/** Marks figures for an editor's preview. In the game it does nothing. */
export class SpinePreviewMode extends Component {
  static spinePreviewMode(): void {}
}

SpinePreviewMode.spinePreviewMode();
