/*
 * Shows a card with the mibo that fits the player and lets them save it as a picture. The row for
 * the card is looked up by registration time while the empty card fades in; draw then fills it,
 * and the button is offered only when both are done. Without a row the page asks the book to move
 * on. During a save, the button and the hint go away and come back afterwards.
 */
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { assets, type Label, Letters, Node, prefab, type RichText, tween } from '#engine';
import { isCanSavePng, savePngToAlbum } from '#host/sdk';
import type { EndReport } from '#schema/summary';
import { SECOND } from '#schema/times';
import { playerAvatar } from '#ui/avatar/avatar-views';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import type { UiButton } from '#ui/dialog';
import { button, picture, richText, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { Mibo } from '#ui/mascot/mibo';
import { colours, texts } from '#ui/theme';
import { AnnualSummaryDataMgr, AnnualSummaryNextPage } from '../annual-summary-data-mgr';
import { AnnualSummaryPage, appear, BOOK, bookYear, group, sky, vanish } from './annual-summary-page';

/** Seconds to wait for the table of portraits, and for the app to say that the picture is saved. */
const PATIENCE = 10;

/** A card to keep, with the mibo that the player was like this year. */
class AnnualSummaryPage7 extends AnnualSummaryPage {
  container!: Node;
  avatar!: CommonPlayerAvatar;
  playerName!: Label;
  miboName!: Label;
  underline!: Label;
  mibo!: Mibo;
  infoText!: RichText;
  partnerText!: RichText;
  forecast!: Label;
  saveBtn!: UiButton;

  async play(): Promise<void> {
    const { avatar, nickName } = getUserData();
    this.avatar.init(avatar, 0, false);
    this.playerName.text = `@${nickName || '咪波'}`;
    this.saveBtn.onClick(() => void this.save(), SECOND);
    // Nothing waits for the font. If it fails, that is logged and the page carries on.
    assets.load('letters/end-report', Letters).catch((error) => Log.Warn('字体加载失败', error));
    // The fade starts before the lookup and is awaited after it, so the two share their time. It
    // takes 0.6 + 1 + 1 = 2.6 seconds, the last of them a pause.
    const shown = appear(this.container, 0.6, 1).delay(1).start();
    const coming = AnnualSummaryDataMgr.instance.getMiboByRegisterTime(this.info.registerTime);
    const row = await this.wait(coming, PATIENCE);
    // Empty here means no row was found or PATIENCE ran out. The dialog listens to this event and
    // turns the page.
    if (!row) return void AnnualSummaryNextPage.emit();
    this.draw(row);
    await shown;
    const { node } = this.saveBtn;
    const easing = 'sineOut';
    tween(node)
      .forever(tween(node).to(1, { opacity: 0 }, { easing }).to(1, { opacity: 255 }, { easing }))
      .start();
    this.offer(true);
  }

  override async reset(): Promise<void> {
    await vanish(this.node, 0.5, 'sineOut');
  }

  private draw({ miboId, name, title, desc, name1, desc1, desc2 }: EndReport): void {
    this.miboName.text = name;
    // The line grows with the name and is rounded down: 3 characters give 150 / 14, so 10
    // underscores, and 4 give 14.
    this.underline.text = '_'.repeat(Math.floor((50 * name.length) / 14));
    this.mibo.wear(miboId, 'Jump3');
    this.infoText.text = `<color=#F162B8><size=42>${title}</size></color>\n${desc}`;
    // With a plain string as pattern, replace changes only the first {0}.
    this.partnerText.text = desc2.replace('{0}', `<color=#FFA700>${name1}</color>`);
    this.forecast.text = desc1;
  }

  private async save(): Promise<void> {
    this.offer(false);
    // Hiding the button needs a moment to reach the screen before the picture is taken.
    await this.wait(0.1);
    // A failure is logged instead of thrown, and PATIENCE limits the wait. Either way the line
    // below runs, so the player isn't left without a way on.
    await this.wait(
      savePngToAlbum().catch((error) => Log.Warn('保存图片失败', error)),
      PATIENCE,
    );
    this.offer(true);
  }

  /** Shows or hides the button and the book's hint. The saved picture must not contain them. */
  private offer(isOffered: boolean): void {
    // Where pictures can't be saved, the button stays hidden, but the page still stops being busy
    // and can be turned.
    this.saveBtn.node.active = isOffered && isCanSavePng();
    this.setBusy(!isOffered);
  }
}

export default prefab(() => {
  const node = new Node('page-7');
  sky(node, 'dusk');
  const container = group(node, 'card', { y: 66 });
  picture(container, 'summary/card');
  text(container, `${bookYear()}年最符合你的咪波村形象`, texts.tab, { y: 488 });
  const heading = (words: string, y: number, paint: 'coral' | 'sun' | 'mint') => tag(container, words, paint, { y });
  heading('评价', -24, 'coral');
  heading('最佳搭档', -192, 'sun');
  heading(`${bookYear() + 1}运势预测`, -310, 'mint');
  // The button belongs to the page and not to the card, so it doesn't fade in with it. It stays
  // inactive until offer turns it on.
  return node.add(AnnualSummaryPage7, {
    container,
    mibo: miboFigure(container, { y: 140, scale: 0.95 }),
    underline: text(container, '', { ...texts.line, colour: colours.coral }, { y: 42 }),
    miboName: text(container, '', texts.title, { y: 66 }),
    infoText: richText(container, '', texts.line, { y: -104, width: 560, wrap: true }),
    partnerText: richText(container, '', texts.line, { y: -246, width: 560, wrap: true }),
    forecast: text(container, '', texts.line, { y: -382 }),
    avatar: playerAvatar(container, 68, { x: -250, y: -480 }),
    playerName: text(container, '', texts.note, {
      x: -16,
      y: -480,
      width: 380,
      height: 40,
      align: 'left',
      overflow: 'name',
    }),
    saveBtn: button(node, '保存图片解锁奖励', { name: 'save', y: -540, width: 420, active: false }).button,
  }).node;
}, BOOK);
