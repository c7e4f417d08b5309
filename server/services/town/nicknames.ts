const words = (text: string): string[] => text.trim().split(/\s+/);

const moods = words(`
  爱笑的 发呆的 早起的 熬夜的 迷路的 会飞的 慢吞吞 圆滚滚 软乎乎 亮晶晶 香喷喷 毛茸茸 一口 两勺 半个 三分甜
  快乐 元气 无敌 神秘 隔壁 山顶 海边 云上 月亮 星星 晚风 初夏 雨后 周末 午后 深夜
  草莓 柠檬 抹茶 蜜桃 薄荷 椰子 芝士 焦糖 海盐 桂花 想吃 再来点 不吃 偷吃 路过的 散步的
  打盹的 唱歌的 认真的 幸运 暴走 佛系 超级 迷你 冰镇 火山 彩虹 泡泡 追风 听雨 摘星 看海的`);

const things = words(`
  汤圆 布丁 团子 年糕 奶茶 可乐 麻薯 饭团 包子 小笼包 糖葫芦 棉花糖 甜甜圈 冰淇淋 小饼干 爆米花
  土豆 南瓜 番茄 玉米 蘑菇 豆芽 花生 栗子 橘子 柚子 西瓜 葡萄 芒果 荔枝 山竹 菠萝
  小猫 小熊 兔子 松鼠 企鹅 海豹 水獭 刺猬 河豚 小鹿 熊猫 考拉 鲸鱼 海星 小鸭 柴犬
  咪波 毛球 云朵 气球 风筝 铃铛 贝壳 口袋 船长 同学 队长 店长 大王 小仙 骑士 旅人`);

/** Each number below 4096 has a name of its own. The names of neighbouring numbers share neither half. */
export function nicknameOf(number: number): string {
  const scattered = (number * 1367 + 911) % (moods.length * things.length);
  return moods[scattered % moods.length]! + things[Math.floor(scattered / moods.length)]!;
}
