/**
 * What players have drawn, a work a line: its name, its first words on the stage, its shape and colour, and the things
 * on its head, in its hand and in its sky.
 */
const lines = `
荷包蛋咪|单面熟，心很软。|round #FFE9A8 cooking spoon sun
仙人掌咪|想抱抱，可是不敢。|tall #7FD07F cactus droplet sun
雨云咪|我不是哭，是在浇花。|cloud #A9C8F5 cloud-with-rain tulip rainbow
火山咪|脾气上来就冒烟。|peak #F58A6B volcano ice fire
寿司咪|被子是海苔做的。|wide #FFFFFF sushi chopsticks fish
灯泡咪|一有主意就发光。|tall #FFE45C light-bulb open-book star
章鱼咪|八只手也写不完作业。|cloud #F59AC0 octopus pencil bubbles
冰箱咪|半夜别来找我。|box #BFEAF2 snowflake ice-cream crescent-moon
蘑菇咪|下雨天请到我这里躲。|round #F3D9B8 mushroom snail cloud-with-rain
披萨咪|少了一块，是我自己吃的。|peak #FFC46B pizza cheese-wedge red-heart
闹钟咪|叫醒别人，自己再睡。|round #FF9C9C alarm-clock bell zzz
西瓜咪|最中间那一口给你。|wide #8FD98A watermelon spoon sun
机器咪|电量只剩一格了。|box #C3C9DB satellite-antenna battery high-voltage
海盗咪|宝藏是一颗糖。|tall #C9A98A pirate-flag candy parrot
蜂巢咪|住户太多，有点吵。|cloud #FFD25E honey-pot sunflower honeybee
雪糕咪|别看我，我会化。|tall #FFD9EC cherries umbrella sun
快递咪|我把自己寄给你啦。|box #E0B57E ribbon love-letter dove
鲸鱼咪|头上自带小喷泉。|wide #7FB8F0 sweat-droplets ring-buoy tropical-fish
帐篷咪|走到哪里睡到哪里。|peak #9FDCC0 triangular-flag flashlight crescent-moon
爆米花咪|一紧张就开花。|cloud #FFF3C9 popcorn cup-with-straw film-projector
恐龙咪|我很凶的，嗷呜。|tall #A5D66B t-rex meat-on-bone comet
电视咪|今天播我的心事。|box #B9A4F0 television microphone musical-notes
鸟窝咪|头发乱是有原因的。|round #D9C2A0 nest-with-eggs worm bird
火箭咪|五分钟后到月亮。|peak #F2F2F8 rocket telescope ringed-planet
茶壶咪|慢慢来，水还没开。|wide #9ED9D2 teapot teacup-without-handle leaf-fluttering-in-wind
气球咪|别松手，我会飘走。|round #FFA3B8 balloon kite cloud
国王咪|今天的命令是放假。|wide #D2B0F2 crown magic-wand sparkles
`;

/**
 * The trim takes away the line breaks beside the backticks, so that the first and the last entry
 * are real works. A blank line between two works would throw, since it has no third field to
 * split.
 */
export const works = lines
  .trim()
  .split('\n')
  .map((line, index) => {
    const [name, words, look] = line.split('|') as [string, string, string];
    // One space parts these values, so a picture name of several words is written with hyphens. A
    // doubled space would give an empty value and push the later ones along by one.
    const [form, colour, hat, toy, sky] = look.split(' ') as [Form, ...string[]];
    // Ids count from 1 by position: 荷包蛋咪 is 1 and 仙人掌咪 is 2. A work put in between renumbers those
    // below it; one added at the end does not.
    return { id: index + 1, name, words, form, colour: colour!, hat: hat!, toy: toy!, sky: sky! };
  });

/**
 * The cast above hides a misspelt shape in the text from the compiler, and nothing here compares
 * it at run time.
 */
export type Form = 'round' | 'tall' | 'wide' | 'cloud' | 'box' | 'peak';
