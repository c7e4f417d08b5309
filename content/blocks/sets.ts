/**
 * Sixteen things that belong together on each line, by the names of their emoji, after the number and the name of their
 * theme. The number stands in what players own: it stays.
 */
const lines = `
1 粽香小铺 rice-ball moon-cake dumpling steaming-bowl bento-box chopsticks red-envelope takeout-box teapot chestnut pine-decoration peanuts fortune-cookie rice-cracker red-paper-lantern firecracker
2 日月换班 sun crescent-moon glowing-star ringed-planet comet sunrise night-with-stars cloud rainbow milky-way shooting-star sun-behind-cloud full-moon sparkles telescope satellite
3 再睡五分钟 bed teddy-bear zzz crescent-moon candle alarm-clock couch-and-lamp socks glass-of-milk cookie window cloud yarn night-with-stars thought-balloon hot-beverage
4 深夜食堂 sushi steaming-bowl curry-rice fried-shrimp oden sake pea-pod bento-box cooked-rice dango fish-cake-with-swirl pot-of-food teacup-without-handle rice-ball takeout-box chopsticks
5 甜品实验室 shortcake cupcake doughnut ice-cream custard chocolate-bar cookie candy lollipop soft-ice-cream pie birthday-cake shaved-ice honey-pot alembic test-tube
6 果园早市 red-apple pear peach cherries grapes banana kiwi-fruit mango pineapple coconut melon watermelon strawberry tangerine lemon basket
7 菜场砍价王 carrot broccoli eggplant ear-of-corn cucumber tomato potato onion garlic bell-pepper hot-pepper mushroom leafy-green ginger-root pea-pod balance-scale
8 星际快递 rocket flying-saucer alien satellite ringed-planet comet astronaut package satellite-antenna telescope robot shooting-star alien-monster glowing-star globe-showing-asia-australia new-moon-face
9 海底散步 fish octopus squid crab lobster shrimp jellyfish tropical-fish blowfish whale dolphin coral oyster spiral-shell turtle seal
10 云上气象台 sun cloud cloud-with-rain cloud-with-snow cloud-with-lightning rainbow snowflake tornado umbrella wind-face thermometer fog high-voltage droplet cyclone sun-behind-small-cloud
11 阳台花房 tulip rose sunflower hibiscus cherry-blossom hyacinth lotus cactus potted-plant seedling bouquet four-leaf-clover blossom maple-leaf herb butterfly
12 乐队还缺人 guitar drum violin trumpet saxophone accordion banjo musical-keyboard maracas flute long-drum microphone musical-notes headphone radio studio-microphone
13 早餐铺子 croissant pancakes waffle cooking bacon bagel glass-of-milk hot-beverage butter honey-pot bread cheese-wedge bowl-with-spoon tangerine sandwich jar
14 开学第一课 pencil crayon backpack straight-ruler triangular-ruler abacus books notebook-with-decorative-cover scissors globe-with-meridians microscope paintbrush paperclip red-apple school graduation-cap
15 夏日泳池 ring-buoy one-piece-swimsuit sunglasses beach-with-umbrella watermelon ice-cream tropical-drink thong-sandal water-pistol diving-mask palm-tree volleyball lotion-bottle coconut water-wave sailboat
16 雪人不怕冷 snowman snowflake skis sled ice-skate gloves scarf hot-beverage christmas-tree ice coat snow-capped-mountain penguin curling-stone socks bell
17 小镇不堵车 automobile taxi bus ambulance fire-engine tractor bicycle motor-scooter locomotive police-car kick-scooter delivery-truck racing-car fuel-pump construction light-rail
18 会飞的都来了 airplane helicopter balloon parachute kite rocket flying-disc parrot butterfly small-airplane cloud aerial-tramway flying-saucer feather wind-chime honeybee
19 游乐园夜场 ferris-wheel carousel-horse roller-coaster circus-tent balloon popcorn lollipop ticket fireworks magic-wand party-popper sparkler teddy-bear bullseye playground-slide mirror-ball
20 运动会报名 soccer-ball basketball baseball tennis ping-pong badminton bowling boxing-glove skateboard roller-skate running-shoe trophy stopwatch sports-medal rugby-football chequered-flag
21 魔法自习室 crystal-ball magic-wand top-hat alembic scroll old-key owl candle closed-book sparkles broom black-cat game-die puzzle-piece hourglass-not-done feather
22 海盗的周末 pirate-flag anchor world-map compass parrot money-bag sailboat coin crown gem-stone old-key spouting-whale telescope desert-island bomb coconut
23 武侠茶馆 crossed-swords teapot folding-hand-fan scroll dragon-face bow-and-arrow horse-face sake flute red-paper-lantern shield yin-yang lotus peach dumpling full-moon
24 猫猫便利店 cat-face yarn fish glass-of-milk package mouse-face feather bell canned-food paw-prints basket shrimp ribbon crescent-moon potted-plant fishing-pole
65 最后一圈 racing-car chequered-flag wheel fuel-pump trophy stopwatch wrench rescue-workers-helmet motorcycle triangular-flag megaphone 1st-place-medal construction battery gloves bottle-with-popping-cork
201 秋天寄到了 maple-leaf chestnut brown-mushroom pear tangerine scarf hedgehog umbrella pie owl roasted-sweet-potato hot-beverage wood chipmunk coat grapes
207 春天别迟到 cherry-blossom tulip seedling butterfly honeybee baby-chick kite rainbow umbrella-with-rain-drops strawberry bird lady-beetle basket snail sun nest-with-eggs
208 放学排好队 baby-bottle crayon abacus teddy-bear balloon lollipop kick-scooter rabbit-face bus musical-notes playground-slide t-shirt banana cookie duck star
`;

export const sets = lines
  .trim()
  .split('\n')
  .map((line) => {
    const [number, name, ...things] = line.split(' ');
    return { number: Number(number), name: name!, things };
  });
