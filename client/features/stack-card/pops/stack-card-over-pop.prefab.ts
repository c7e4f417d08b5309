import { Node, prefab, type RichText, stage, stopTweens, TouchBlocker, tween } from '#engine';
import { UiDialog } from '#ui/dialog';
import { picture, richText } from '#ui/kit';
import { colours, texts } from '#ui/theme';

/** A banner that slides over the pool. Touches work again as soon as it slides out. */
class StackCardOverPop extends UiDialog<{ txt?: string }> {
  box!: Node;
  words!: RichText;

  override init({ txt = '' }): void {
    const { box, holder } = this;
    const away = (stage.visible.width + box.width) / 2 + 100;
    // Coloured letters are hard to read with a dark outline.
    this.words.outline = { colour: txt.includes('#ffffff') ? colours.ink : colours.white, width: 11 };
    this.words.text = txt;
    stopTweens(box);
    box.x = away;
    tween(box)
      .delay(0.2)
      .to(1, { x: 0 }, { easing: 'quartOut' })
      .delay(0.5)
      .call(() => holder?.get(TouchBlocker)?.destroy())
      .to(1, { x: -away }, { easing: 'quartIn' })
      .call(() => this.close())
      .start();
  }
}

export default prefab(() => {
  const node = new Node('stack-card-over-pop');
  const box = picture(node, 'ui/ribbon-sun', { name: 'banner', y: 90, width: 660, height: 160 }).node;
  const words = richText(box, '', { ...texts.sign, size: 62 }, { y: 8 });
  return node.add(StackCardOverPop, { box, words }).node;
});
