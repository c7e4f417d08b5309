import { assets, Json, Letters, machine, Picture, type Sprite } from '#engine';
import { retry } from '../calls';
import { isDasmirOS } from '../environment/data-env';
import { Log } from '../log';
import { formatStr, formatStrMail } from './str-utils';

/** Languages with one table for all countries. */
const foreign = ['en', 'ja', 'ko', 'fr', 'de'];
const written = ['zh', 'zh_hk', 'pt_br', ...foreign];

/** Finds the game's texts by their keys; `content/tables/` holds them. */
export class I18n {
  static readonly instance = new I18n();
  private texts: Record<string, string> | undefined;
  private chosen: string | undefined;

  /** The language of this run: Chinese, except in the partner's app abroad, which takes the device's. */
  get langCode(): string {
    this.chosen ??= isDasmirOS() ? languageOf(machine().language) : 'zh';
    return this.chosen;
  }

  /** Loads all texts in that language, once for the run. Abroad, texts that it lacks are in English. */
  async init(): Promise<void> {
    if (this.texts) return;
    Log.Info('当前系统语言码：', machine().language, '实际使用语言码：', this.langCode);
    const wanted = new Set([isDasmirOS() ? 'en' : 'zh', this.langCode].filter((code) => written.includes(code)));
    const tables = await Promise.all([...wanted].map((code) => retry(3, () => loadTexts(code))));
    this.texts = Object.assign({}, ...tables);
    if (['zh_hk', 'ja', 'ko'].includes(this.langCode)) Letters.leaveToSystem();
  }

  /** The text of a key, with the values in its places `{0}`, `{1}` and so on; empty when there is none. */
  trans(key: string, ...values: unknown[]): string {
    return formatStr(this.find(key), ...values);
  }

  /** Whether a key has a text. False for all keys until the table has loaded. */
  has(key: string): boolean {
    return Boolean(this.texts?.[key]);
  }

  /** The words of a label in the player's language. Labels of the main screens have their Chinese words as keys. */
  word(words: string): string {
    return (!/^\w*$/.test(words) && this.texts?.[words]) || words;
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

async function loadTexts(language: string): Promise<Record<string, string>> {
  const file = await assets.load(`data/gd_language/${language}`, Json);
  file.destroy();
  const texts = Object(file.content);
  // The answer may not be our table.
  if (!texts.common_confirm) throw new Error('These are no texts');
  return texts;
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
