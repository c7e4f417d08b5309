/*
 * Builds a shelf for one game and brings it to life. The layout function puts up the television,
 * the speech bubble and the button, then hands them to the component as its fields. From there two
 * loops run apart from each other: a timer that changes the comment, and the video's own events,
 * which start it again after its end or an error. A tap on the button goes through the table of
 * games to the host.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Component, type Label, Node, tween, VideoPlayer } from '#engine';
import { WxSdk } from '#host/wechat/wx-sdk';
import type { UiButton } from '#ui/dialog';
import { button, picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { type GameComment, MoreGameDataMgr, MoreGameEnum } from './more-game-data-mgr';
import { television, videoOf } from './television';

const games = MoreGameDataMgr.instance;
const UPDATE_INTERVAL = 3;

/** One of the maker's games: its video in a loop, comments of players in turn, and a button that opens the game. */
export class DialogGameDetail extends Component {
  selfGame = MoreGameEnum.Fennix;
  /** The parent of the two labels. */
  words!: Node;
  commentLabel!: Label;
  authorLabel!: Label;
  videoNode!: VideoPlayer;
  jumpButton!: UiButton;

  private comments: GameComment[] = [];
  private index = 0;

  protected override onLoad(): void {
    this.jumpButton.onClick(() => this.onClickJumpButton());
    // Read once, so the comments must be loaded before the shelf is made. A game without any gets
    // no timer, and its labels stay empty.
    this.comments = games.getGuideCommentsDataByPlatform(this.selfGame);
    if (this.comments.length > 0) {
      void this.showCommentWithAnimation(0);
      // Wraps round: with three comments the order is 0, 1, 2, 0. A change takes 0.6 seconds, so
      // it is over before the next one starts.
      this.schedule(() => void this.showCommentWithAnimation((this.index + 1) % this.comments.length), UPDATE_INTERVAL);
    }
    this.videoNode.events.on('end', this.play, this);
    // A video that fails is tried again after a second, as often as it fails.
    this.videoNode.events.on('error', this.playSoon, this);
  }

  protected override onEnable(): void {
    // HarmonyOS has only the still picture.
    if (WxSdk.getPlaform() !== 'ohos') this.playSoon();
  }

  private playSoon(): void {
    this.scheduleOnce(this.play, 1);
  }

  private play(): void {
    this.videoNode.play();
  }

  private async showCommentWithAnimation(index: number): Promise<void> {
    const { comment, lastname } = this.comments[index]!;
    this.index = index;
    // The text changes only after the old words have faded out. The new ones then rise from 30
    // below.
    await tween(this.words).to(0.3, { y: 30, opacity: 0 }).start();
    this.commentLabel.text = comment;
    this.authorLabel.text = lastname;
    tween(this.words).set({ y: -30 }).to(0.3, { y: 0, opacity: 255 }).start();
  }

  private onClickJumpButton(): void {
    const config = games.getConfig(this.selfGame);
    if (!config) return;
    // The paths are kept by the game that opens, so the first argument is this game and not the
    // one on the shelf.
    games.jump(MoreGameEnum.Tufflo, config);
    reportTACommon('guide_act', { channel: config.name });
  }
}

/** A shelf with the game's television. */
export function gameDetail(selfGame: MoreGameEnum, isCovered: () => boolean): Node {
  const node = new Node({ name: MoreGameEnum[selfGame], width: 660, height: 330 });
  picture(node, 'other-games/shelf', { y: -158, width: 650 });
  const screen = television(node, selfGame, { x: -134, y: 6 });
  const speech = picture(node, 'other-games/speech', { x: 194, y: 22, width: 254, height: 166 }).node;
  const words = speech.addChild(new Node('words'));
  text(node, MoreGameEnum[selfGame], texts.tab, { x: 194, y: 134 });
  return node.add(DialogGameDetail, {
    selfGame,
    words,
    commentLabel: text(words, '', texts.note, { y: 22, width: 224, height: 84, wrap: true, overflow: 'shrink' }),
    authorLabel: text(words, '', faded(texts.mark), { y: -46 }),
    videoNode: screen
      .addChild(new Node({ name: 'video', width: screen.width, height: screen.height }))
      .add(VideoPlayer, { path: videoOf(selfGame), isCovered }),
    jumpButton: button(node, '点击即玩', { name: 'play', size: 'small', paint: 'sun', x: 194, y: -104, width: 220 })
      .button,
  }).node;
}
