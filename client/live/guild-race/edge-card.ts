import { bringTypedLetters } from '#core/text/typed-letters';
import {
  Animator,
  type Clip,
  Component,
  DESIGN,
  type Label,
  Node,
  type NodeFields,
  type Picture,
  Sprite,
  tween,
} from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';

const CARD = { width: 226, height: 80 };
/** The arrow's place on the card, and the room that it needs at the screen's edge. */
const ARROW_X = 118.5;
const ARROW_WIDTH = 16;

const { ink, white } = colours;
const looks = {
  own: { ground: ink, name: 0xfffc53, words: white },
  other: { ground: white, name: ink, words: ink },
};

const score_add_label_float: Clip = {
  seconds: 0.2,
  nodes: {
    '': {
      scale: [
        [0, 1],
        [0.08, 1.22],
        [0.2, 1],
      ],
    },
  },
};

/**
 * A team's name, place and score beside its vehicle. While the vehicle is out of sight, the card stays at the screen's
 * edge and points to it.
 */
export class EdgeCard extends Component {
  /** The card's x in its parent while that place is in sight. */
  cardXInParent = 0;
  /** The screen's width in the card's own units. */
  screenWidth: number = DESIGN.width;
  nameLabel!: Label;
  planetIdLabel!: Label;
  scoreLabel!: Label;
  /** Where flying scores land. */
  scoreIcon!: Node;
  rankSprite!: Sprite;
  /** The pictures of the places, beginning with the first place. */
  rankSpriteFrameArray: Picture[] = [];
  bgSpriteNode!: Node;
  arrowNode!: Node;
  scoreLabelFloatAni!: Animator;
  button!: UiButton;

  showTeam(isOwn: boolean, planetId: string, planetName: string): void {
    bringTypedLetters();
    const { ground, name, words } = looks[isOwn ? 'own' : 'other'];
    this.bgSpriteNode.tint = this.arrowNode.tint = ground;
    this.nameLabel.node.tint = name;
    this.planetIdLabel.node.tint = this.scoreLabel.node.tint = words;
    this.nameLabel.text = planetName;
    this.planetIdLabel.text = `ID:${planetId}`;
  }

  /** The first place is 0. */
  showPlace(index: number): void {
    const sign = this.rankSpriteFrameArray[index] ?? null;
    if (this.rankSprite.picture !== sign) this.rankSprite.picture = sign;
  }

  updateScore(score: number): void {
    this.scoreLabel.text = `${score}`;
  }

  playFloatAni(): void {
    if (!this.scoreLabelFloatAni.playing) this.scoreLabelFloatAni.play('score_add_label_float');
  }

  playShowAni(): void {
    tween(this.node).to(0.5, { scale: 1 }, { easing: 'elasticOut' }).start();
  }

  playHideAni(): void {
    tween(this.node).to(0.5, { scale: 0 }, { easing: 'elasticOut' }).start();
  }

  /** Call it in every frame, after the camera has moved. `parentX` is the parent's x from the screen's middle. */
  keepOnScreen(parentX: number): void {
    const wanted = parentX + this.cardXInParent;
    const farthest = (this.screenWidth - this.node.width) / 2;
    const side = Math.abs(wanted) >= farthest ? Math.sign(wanted) : 0;
    this.node.x = side ? side * (farthest - ARROW_WIDTH) - parentX : this.cardXInParent;
    this.arrowNode.active = side !== 0;
    if (side) this.arrowNode.set({ x: side * ARROW_X, scaleX: -side });
  }
}

/** A card of some kind, hidden until `playShowAni`. Needs the atlas `guild-race`, and that of the score's picture. */
export function edgeCard<Card extends EdgeCard>(
  parent: Node,
  Kind: new () => Card,
  look: { scorePicture: string; places: Picture[] },
  fields?: NodeFields,
): Card {
  const node = parent.addChild(new Node({ name: 'card', ...CARD, scale: 0, ...fields }));
  const body = node.addChild(new Node({ name: 'body', ...CARD }));
  const arrowNode = picture(body, 'guild-race/arrow', { name: 'arrow', active: false }).node;
  picture(body, 'guild-race/card-rim', { width: CARD.width + 6, height: CARD.height + 6 });
  const bgSpriteNode = picture(body, 'guild-race/card', { name: 'bg', ...CARD }).node;
  const scoreIcon = picture(body, look.scorePicture, { name: 'score-icon', x: 6, y: -16, width: 32, height: 32 }).node;
  const rankSprite = body.addChild(new Node({ name: 'rank', x: -92, y: 26 })).add(Sprite);
  const line = (name: string, x: number, y: number, width: number, overflow: Label['overflow'] = 'shrink') =>
    text(body, '', texts.mark, { name, x, y, width, height: 32, overflow });
  const scoreLabel = line('score', 64, -16, 82);
  return Object.assign(node.add(Kind), {
    cardXInParent: node.x,
    nameLabel: line('name', 20, 17, 164, 'name'),
    planetIdLabel: line('id', -57, -18, 90),
    scoreLabel,
    scoreIcon,
    rankSprite,
    rankSpriteFrameArray: look.places,
    bgSpriteNode,
    arrowNode,
    scoreLabelFloatAni: scoreLabel.node.add(Animator, { clips: { score_add_label_float } }),
    button: body.add(UiButton),
  });
}
