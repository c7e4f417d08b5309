import { assets, Json, machine, Picture, type Sprite } from '#engine';
import { retry } from '../calls';
import { isDasmirOS } from '../environment/data-env';
import { Log } from '../log';
import { formatStr, formatStrMail } from './str-utils';

/** Languages that we write in, wherever they are spoken. */
const foreign = ['en', 'ja', 'ko', 'fr', 'de'];

/** Finds the game's texts by their keys; `content/tables/texts.ts` holds them. */
export class I18n {
  static readonly instance = new I18n();
  private texts: Record<string, string> | undefined;

  /** The language that players read: Chinese, except in the partner's app abroad, which speaks as the device does. */
  get langCode(): string {
    return isDasmirOS() ? languageOf(machine().language) : 'zh';
  }

  /** Loads all texts in that language; once is enough. */
  async init(): Promise<void> {
    if (this.texts) return;
    Log.Info('当前系统语言码：', machine().language, '实际使用语言码：', this.langCode);
    const table = await retry(3, loadTexts);
    const fallback = isDasmirOS() ? 'en' : 'zh';
    const inLanguage = (text: string | Record<string, string>): string => {
      const all = typeof text === 'string' ? { zh: text } : text;
      return all[this.langCode] || all[fallback] || '';
    };
    const rows = Object.entries(table);
    this.texts = Object.fromEntries(rows.map(([key, text]) => [key, inLanguage(text)]));
  }

  /** The text of a key, with the values in its places `{0}`, `{1}` and so on; empty when there is none. */
  trans(key: string, ...values: unknown[]): string {
    return formatStr(this.find(key), ...values);
  }

  /** Whether a key has a text. None has before the table is here. */
  has(key: string): boolean {
    return Boolean(this.texts?.[key]);
  }

  /** The text of a key, with the values in the places that bear their names. */
  transMail(key: string, values: Record<string, unknown>): string {
    return formatStrMail(this.find(key), values);
  }

  /** Gives a sprite the picture that has words in the player's language. */
  async transSpr(sprite: Sprite, name: string): Promise<void> {
    const folder = this.langCode.startsWith('zh') ? this.langCode : 'en';
    try {
      const picture = await assets.load(`i18n-res/${folder}/${name}`, Picture);
      if (sprite.isValid) sprite.picture = picture;
    } catch (error) {
      Log.Error(' -- 多语言spriteFrame资源加载失败 path无效 -- ', error);
    }
  }

  private find(key: string): string {
    const text = this.texts?.[key];
    if (text === undefined) Log.Error('!!!错误翻译键值：', key);
    return text ?? '';
  }
}

async function loadTexts(): Promise<Record<string, string | Record<string, string>>> {
  const file = await assets.load('data/gd_language', Json);
  file.destroy();
  const table = Object(file.content);
  // Somebody else may have answered in its place.
  if (!table.common_confirm) throw new Error('This is no table of texts');
  return table;
}

/** Our name for a device's language such as `zh-Hans-CN`. */
function languageOf(device: string): string {
  const code = device.toLowerCase().replaceAll('-', '_');
  const [language = '', region] = code.split('_');
  if (!region) return code || 'en';
  if (language === 'zh') return region === 'cn' || region === 'hans' ? 'zh' : 'zh_hk';
  if (code === 'pt_br') return code;
  return foreign.includes(language) ? language : 'en';
}
