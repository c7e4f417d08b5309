/*
 * Holds the words of the terms and finds out who runs the game. `PrivacyUserPop` looks up a page
 * in `terms` by its type, turns each section into a block of rich text and, except for the advice
 * on age, adds the result of `contact` at the end. Name and address are looked up on each call,
 * while the sections are fixed.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import type { TermsPage } from '#ui/terms';

/**
 * Both parts go into rich text unescaped, so a `<` in them could be read as the start of a tag.
 */
type Section = readonly [heading: string, text: string];

interface Terms {
  title: string;
  /**
   * `PrivacyUserPop` compares this array by identity with that of `age`. A copy of the age
   * sections would count as a long text and get the tall board and the contact section.
   */
  sections: readonly Section[];
}

/**
 * A function, so that the platform is asked when the words are needed and not while the modules
 * load. `Platform.tt` has an operator of its own; the other platforms share one.
 */
const operator = () => (isPlatform(Platform.tt) ? release.douyinOperator : release.operator);
export const getCompany = (): string => operator().name;
export const getAddress = (): string => operator().address;

/** The last section of every text that players agree to. */
export function contact(): Section {
  const [name, address] = [getCompany(), getAddress()];
  // An empty name or address drops out together with its label and full stop. With name A and no
  // address, the text ends in “运营者：A。”.
  return [
    '联系我们',
    `有任何疑问或建议，都可以在“设置”里联系客服。${name && `运营者：${name}。`}${address && `地址：${address}。`}`,
  ];
}

/** The terms, in words that players read: short, friendly, and true. */
export const terms: Record<TermsPage, Terms> = {
  user: {
    title: '用户协议',
    sections: [
      ['欢迎来到咪波星球', '咪波三合一是一款休闲消除游戏。点击“同意”并进入游戏，就表示我们一起遵守下面这些约定。'],
      [
        '你的账号',
        '账号由你所在的平台提供；在浏览器里，它保存在这个浏览器中，清除浏览器数据就会丢失。请不要出借、转让或买卖账号。',
      ],
      ['公平游戏', '请不要使用外挂、修改数据或攻击服务器。这样得来的成绩会被取消，情节严重的账号会被停用。'],
      ['友善相处', '昵称、留言和聊天请文明友善，不发布违法、骚扰或侵犯他人的内容。'],
      ['道具和装扮', '金币、道具和装扮只能在游戏里使用，不能兑换成现金。需要付费的内容都会先标明价格。'],
      ['服务变化', '我们会不断更新游戏，偶尔也需要停机维护。重要变化会提前在公告里告诉你。'],
    ],
  },
  privacy: {
    title: '隐私政策',
    sections: [
      ['一句话说明', '我们只收集让游戏运行所需要的信息，不出售你的信息。'],
      [
        '我们收集什么',
        '平台提供的账号标识；你允许后平台提供的昵称和头像；你的关卡成绩、操作步骤、道具、装扮和设置；设备系统类型和游戏版本；以及你在游戏中的点击等使用情况。',
      ],
      ['用来做什么', '登录和保存进度、核对成绩、显示排行榜、发放奖励，以及发现问题、改进游戏。'],
      ['谁能看到', '其他玩家可以在排行榜和名片上看到你的昵称、头像、装扮和成绩。你选择的地区只用于地区排行。'],
      [
        '保存在哪里',
        '游戏进度保存在游戏服务器上，登录信息和一部分设置保存在你的设备上。清除应用或浏览器数据，就会删除设备上的部分。',
      ],
      ['你的权利', '你可以随时查看和修改昵称、头像和设置，也可以联系我们更正或删除你的信息。'],
      ['未成年人', '未满14周岁的玩家，请在监护人同意和陪伴下游戏。'],
    ],
  },
  children: {
    title: '儿童隐私保护声明及监护人须知',
    sections: [
      [
        '写给小朋友',
        '玩游戏前，请先让爸爸妈妈或其他监护人读一读这份说明。不要在昵称和聊天里写下真实姓名、学校、电话或住址。',
      ],
      [
        '写给监护人',
        '孩子使用游戏时，我们收集的信息和其他玩家一样，详见《隐私政策》；我们不会为了广告而分析孩子的喜好。',
      ],
      ['您可以做什么', '您可以查看、更正或要求我们删除孩子的信息，也可以要求停用账号。请和孩子一起约定游戏时间。'],
    ],
  },
  age: {
    title: '8+适龄提示说明：',
    sections: [
      [
        '适合8岁以上的玩家',
        '游戏画面可爱，没有暴力和恐怖内容。玩法是找出三块相同的方块，需要一点观察力和耐心；低龄玩家请在家长陪伴下体验。',
      ],
      ['关于消费', '游戏中有可以购买的内容。未成年人付费前，请先得到监护人的同意。'],
      ['关于时间', '每天的挑战不长，玩好了就休息一下眼睛，去外面走走吧。'],
    ],
  },
};
