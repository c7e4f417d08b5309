/**
 * What a lucky bag may foretell: its name, two lines, and for its picture the thing that it is about and two that float
 * beside the mibo. The later ones are the grander.
 */
const lines = `
睡到自然醒 闹钟今年很懂事 该响的时候才响 bed zzz crescent-moon
饭饭都香 随手点的那一份 正好是招牌菜 steaming-bowl dumpling chopsticks
一路绿灯 你走到哪个路口 哪个路口就想通了 vertical-traffic-light bicycle four-leaf-clover
袜子成双 失踪多年的那一只 今年会自己回家 socks red-heart sparkles
电量满满 说好只剩百分之一 却陪你撑到了家 battery high-voltage mobile-phone
出门就晴 带伞的日子有小雨 忘带的日子有太阳 sun umbrella cloud
快递飞快 刚想起它到哪了 门铃就响了 package bell dashing-away
绿植常青 你只管偶尔浇水 它自己会努力 potted-plant droplet seedling
奶茶加料 店员今天手一抖 珍珠多了一大勺 bubble-tea sparkles strawberry
发量惊人 烦恼一根根地掉 头发一根也不掉 lion ribbon sparkles
逢考必过 会的全都考到 蒙的全都蒙对 hundred-points pencil graduation-cap
准点下班 会议提前散场 晚霞正好等你 briefcase alarm-clock sunset
光吃不胖 热量看你太可爱 决定绕道走 shortcake doughnut cookie
猫见猫爱 路过的每一只猫 都想蹭蹭你 cat paw-prints yarn
说走就走 假期比想的更长 机票比想的便宜 luggage airplane palm-tree
旧衣有钱 去年的外套口袋 替你存了一笔 coat coin dollar-banknote
好友常在 你讲的冷笑话 总有人笑到打嗝 teddy-bear speech-balloon balloon
灵感冒泡 洗个澡的工夫 难题自己想开了 light-bulb bubbles artist-palette
身体倍棒 一口气上六楼 还能哼完一首歌 flexed-biceps red-apple running-shoe
一把通关 想要的那块砖 永远就在最上面 trophy puzzle-piece glowing-star
财神敲门 他说没有走错 找的就是你家 money-bag coin red-envelope
锦鲤本鲤 别再转发别人了 今年大家转发你 tropical-fish water-wave sparkles
心想事成 流星为了听清楚 特地飞慢了一点 glowing-star sparkles crystal-ball
桃花朵朵 你偷偷喜欢的人 也在偷偷看你 cherry-blossom love-letter sparkling-heart
阖家团圆 筷子一双不少 饺子一个不剩 pot-of-food dumpling house
红包成山 今年唯一的辛苦 是拆红包拆到手酸 red-envelope coin firecracker
一飞冲天 请系好安全带 好运马上起飞 rocket ringed-planet star
神龙罩你 天大的事别慌 神龙说它来办 dragon cloud red-paper-lantern
岁岁平安 风浪都绕着你走 日子都向着你甜 tangerine red-apple dove
好运爆棚 四叶草见了你 都想再长一片 four-leaf-clover rainbow game-die
万事如意 前面三十张好签 这一张全都算上 crown wrapped-gift party-popper
`;

/**
 * The place of a line gives its id and its rank, so a line put in the middle renumbers those after
 * it. Trimming matters, for otherwise the line breaks at both ends would count as fortunes.
 */
export const fortunes = lines
  .trim()
  .split('\n')
  .map((line, index) => {
    // Fields are parted by exactly one space: a second one would add an empty field and shift the
    // rest. That is why the names of things are written with hyphens. The cast is not checked at
    // run time, so a short line would go unnoticed here. The rest gathers the three things, with
    // the subject first.
    const [name, first, second, ...things] = line.split(' ') as [string, string, string, string, string, string];
    const id = index + 1;
    // Ids 1 to 9 have rank 1, 10 to 19 rank 2, and from 20 on rank 3, so the 31 lines give 9, 10
    // and 12 fortunes.
    return { id, rank: id < 10 ? 1 : id < 20 ? 2 : 3, name, words: `${first}\n${second}`, things };
  });
