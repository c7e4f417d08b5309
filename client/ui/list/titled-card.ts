import type { Node } from '#engine';
import { picture, pill } from '#ui/kit';
import { CarouselCard } from './ui-scroll-card';

/** A card whose name lies on its lower edge while it is in the middle. */
class TitledCard extends CarouselCard {
  title!: Node;

  showTitle(): void {
    this.title.active = true;
  }

  hideTitle(): void {
    this.title.active = false;
  }
}

/** A postcard for a carousel, with room for something to stand on its hill. It needs the atlas "widgets". */
export function titledCard(parent: Node, words: string): CarouselCard {
  const { node } = picture(parent, 'widgets/card', { name: 'card' });
  return node.add(TitledCard, { title: pill(node, words, { y: 18 - node.height / 2, width: 240, zIndex: 1 }).node });
}
