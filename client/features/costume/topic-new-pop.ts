import { reportTACommon } from '#core/analytics/analytics';
import { getBuildNumber } from '#core/environment/build-only';
import { use } from '#core/feature';
import type { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { I18n } from '#core/text/i18n';
import type { Label, RichText } from '#engine';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { popIn } from '#ui/motion';
import { type TopicNewData, TopicNewType } from '#ui/reward/dialog-data';
import { GiftDialog } from '#ui/reward/gift-dialog';
import { GameClub } from '../community/community.api';
import { Costume } from './costume.api';

/** What the dialog says of a costume that an app has given, by the app's short name. */
const greetings: Record<string, string> = { wx: '来自公众号', qq: 'QQ卡券兑换成功', ks: '老铁，666' };

/** A costume that a player has painted. The dialog says so. */
const DRAWN = 2141;
/** Stands for costumes that nobody has seen yet. */
const MYSTERY = 'Circle/453';

/** After this many seconds the button shows, even if the game club still has a question for the player. */
const PATIENCE = 2.5;

interface Words {
  name: string;
  line?: string;
  desc?: string;
}

/** The player has something new to wear: a mibo shows it. */
export class TopicNewPop extends GiftDialog<TopicNewData> {
  titleLabel!: Label;
  mibo!: ScatteredSpineSetter;
  nameLabel!: Label;
  lineLabel!: Label;
  descLabel!: RichText;

  override init(data: TopicNewData): void {
    this.tellWhenClosed(data.callBack);
    this.celebrate();
    this.titleLabel.text = I18n.instance.trans('dress_up');
    this.confirm.label.text = I18n.instance.trans('common_confirm');
    if (data.type === TopicNewType.advance) {
      this.present(MYSTERY, { name: '装扮预支包', desc: '装扮已满，请前往邮件查看。' });
    } else if (data.type === TopicNewType.costume) {
      const { clothesId, spSkin, desc, name } = data.data;
      this.mibo.onSkinError = (error) => {
        // The figure is loaded again and again. One report is enough.
        this.mibo.onSkinError = null;
        reportSkin(this.mibo.skinName, error);
      };
      this.showCostume(spSkin, { name, desc: clothesId === DRAWN ? desc : '' });
    } else {
      const costume = use(Costume)?.getSkinNameAndMiboName(data.data.reward_id);
      if (costume) this.showCostume(costume.skinName, thanks(data.plat_reward));
      else this.present(this.mibo.skinName, { name: '', ...thanks(data.plat_reward) });
    }
    void this.offerPost(data.type === TopicNewType.costume ? data.gameType : undefined);
  }

  /** If a game has won the costume, the player may first post that to the game club. */
  private async offerPost(gameType?: GAMETYPE): Promise<void> {
    if (gameType !== undefined) await this.wait(Promise.resolve(use(GameClub)?.offerPost(gameType)), PATIENCE);
    this.offerConfirm(0.6);
  }

  /** Prefers the costume's name in the player's language to the one in `words`. */
  private showCostume(spSkin: string, words: Partial<Words>): void {
    const skin = use(Costume)?.getGroupSkin(spSkin) ?? spSkin;
    const name = I18n.instance.has(spSkin) ? I18n.instance.trans(spSkin) : (words.name ?? '');
    this.present(skin, { ...words, name });
  }

  private present(skin: string, { name, line = '', desc = '' }: Words): void {
    this.nameLabel.text = name;
    this.lineLabel.text = line;
    this.descLabel.text = desc;
    popIn(this.mibo.node, { seconds: 0.2 });
    this.mibo.setSkin(skin);
    this.mibo.play('Jump1', 0);
  }
}

function thanks(app = ''): Omit<Words, 'name'> {
  const line = greetings[app];
  if (line) return { desc: '恭喜你获得新皮肤', line };
  return { desc: I18n.instance.trans('topic_new_text1'), line: I18n.instance.trans('topic_new_text2') };
}

/** Tells the makers of the game that a player can't see the costume that they have won. */
function reportSkin(skin: string, error: unknown): void {
  Log.Error('皮肤报错：', error);
  const message = error instanceof Error ? error.message : `${error}`;
  reportTACommon('skin_game_over_win', { skin, buildNumber: getBuildNumber(), error: message });
}
