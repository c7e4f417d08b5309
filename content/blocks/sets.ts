/**
 * Each line is a theme: its number, its name, and sixteen things that belong together. A thing is one of our own from
 * `things.ts`, or an emoji. Players own blocks by the theme's number, so it must not change.
 */
const lines = `
1 文武状元 ink-brush inkstone name-seal scholars-hat bamboo-book spear opera-mask opera-flags gong blue-vase go-stones martial-arts-uniform horse scroll blue-book dagger
2 日月换班 sun full-moon-face sunrise night-with-stars milky-way shooting-star sunset sparkles first-quarter-moon sleepy-face cloud diya-lamp rooster owl dizzy mantelpiece-clock
3 再睡五分钟 bed teddy-bear zzz candle alarm-clock couch-and-lamp socks glass-of-milk window sleeping-face ewe sloth thought-balloon bell-with-slash door koala
4 夜宵时间到 sushi steaming-bowl curry-rice fried-shrimp oden sake spaghetti bento-box cooked-rice dango fish-cake-with-swirl pot-of-food rice-cracker rice-ball takeout-box chopsticks
5 甜品实验室 shortcake cupcake ice-cream custard chocolate-bar cookie candy soft-ice-cream pie shaved-ice honey-pot alembic test-tube petri-dish blueberries goggles
6 果园早市 red-apple pear peach cherries banana kiwi-fruit mango pineapple coconut melon lime tangerine lemon basket olive deciduous-tree
7 菜场砍价王 carrot broccoli eggplant ear-of-corn cucumber tomato potato onion garlic bell-pepper hot-pepper mushroom leafy-green ginger-root pea-pod balance-scale
8 星际快递 flying-saucer alien satellite ringed-planet comet astronaut package satellite-antenna telescope robot crescent-moon globe-showing-asia-australia new-moon-face atom-symbol rocket label
9 海底散步 fish octopus squid crab lobster shrimp jellyfish tropical-fish blowfish whale dolphin coral oyster shark turtle seal
10 云上气象台 sun cloud-with-rain cloud-with-lightning snowflake tornado umbrella wind-face thermometer fog high-voltage droplet cyclone sun-behind-cloud closed-umbrella dashing-away rainbow
11 阳台花房 rose sunflower hibiscus cherry-blossom hyacinth lotus cactus potted-plant seedling bouquet four-leaf-clover blossom tulip herb shamrock amphora
12 乐队还缺人 guitar drum violin trumpet saxophone accordion banjo musical-keyboard maracas flute long-drum microphone musical-notes headphone radio control-knobs
13 早餐铺子 croissant pancakes waffle cooking bacon bagel hot-beverage butter bread cheese-wedge bowl-with-spoon sandwich jar egg beans rolled-up-newspaper
14 开学第一课 pencil crayon backpack straight-ruler triangular-ruler abacus books notebook-with-decorative-cover scissors globe-with-meridians microscope hundred-points input-numbers school graduation-cap magnet
15 夏日泳池 ring-buoy one-piece-swimsuit sunglasses umbrella-on-ground shorts tropical-drink thong-sandal water-pistol diving-mask palm-tree volleyball lotion-bottle water-wave sailboat ice watermelon
16 雪人不怕冷 snowman skis sled ice-skate gloves scarf christmas-tree coat snow-capped-mountain polar-bear curling-stone bell ice-hockey moose snowboarder santa-claus
17 小镇不堵车 automobile taxi bus ambulance fire-engine bicycle motor-scooter police-car kick-scooter delivery-truck auto-rickshaw fuel-pump construction tram bus-stop vertical-traffic-light
18 会飞的都来了 airplane helicopter balloon parachute flying-disc small-airplane aerial-tramway feather wind-chime boomerang wing pilot carp-streamer money-with-wings baby-angel kite
19 游乐园夜场 ferris-wheel carousel-horse roller-coaster circus-tent popcorn ticket fireworks clown-face candy bullseye playground-slide mirror-ball fountain slot-machine lollipop balloon
20 运动会报名 soccer-ball basketball baseball tennis ping-pong badminton bowling cricket-game skateboard roller-skate running-shoe trophy goal-net sports-medal rugby-football flag-in-hole
21 魔法自习室 crystal-ball magic-wand top-hat scroll old-key closed-book broom black-cat hourglass-not-done man-mage dna nazar-amulet woman-genie light-bulb man-fairy owl
22 海盗的周末 pirate-flag anchor world-map compass parrot money-bag coin whale desert-island bomb hook knot trident-emblem woman-merpeople ship beer-mug
23 武侠茶馆 crossed-swords teapot folding-hand-fan bow-and-arrow horse-face yin-yang ninja prayer-beads mahjong-red-dragon peach poultry-leg tanabata-tree teacup-without-handle gourd scroll flute
24 猫猫便利店 cat yarn mouse-face canned-food paw-prints dog-face bone poodle hamster convenience-store mouse-trap black-cat guide-dog fish glass-of-milk package
25 粽香小铺 green-zongzi sweet-zongzi salted-egg dragon-boat sachet steamer chestnut peanuts pine-decoration sheaf-of-rice fortune-cookie canoe tamale drum herb teapot
26 火锅开啦 split-pot beef-rolls lotus-root tofu enoki fish-balls dipping-sauce cut-of-meat fondue hot-face spoon shallow-pan-of-food fire hot-pepper leafy-green shrimp
27 除夕不睡觉 dumpling tangyuan candied-haws fortune-sign couplets dancing-lion spring-rolls ingot lucky-knot red-envelope red-paper-lantern firecracker television clinking-glasses fireworks tangerine
28 帐篷搭好了 tent canoe flashlight hiking-boot wood axe evergreen-tree bear deer mosquito sport-utility-vehicle bellhop-bell raccoon hotel fire compass
29 假期余额不足 luggage palm-tree mount-fuji national-park sunrise-over-mountains statue-of-liberty moai sailboat mountain-cableway speedboat hot-springs tokyo-tower womans-hat airplane-departure spiral-shell passport-control
30 图书馆占座 open-book green-book candle bookmark bookmark-tabs glasses newspaper fountain-pen ledger memo shushing-face ladder studio-microphone classical-building chair books
31 再来一局 game-die chess-pawn joystick video-game joker flower-playing-cards puzzle-piece pool-8-ball spade-suit club-suit diamond-suit crown timer-clock 2nd-place-medal mahjong-red-dragon go-stones
32 今晚有好戏 clapper-board movie-camera film-projector film-frames performing-arts admission-tickets seat videocassette face-with-tears-of-joy face-screaming-in-fear ballet-shoes speaker-high-volume optical-disk collision popcorn opera-mask
33 奶茶三分糖 bubble-tea taro-milk matcha-latte berry-soda soda-can sugar-cubes cup-with-straw beverage-box mate cocktail-glass wine-glass tumbler-glass pouring-liquid lemon ice strawberry
34 薯条加大份 hamburger pizza french-fries hot-dog taco burrito pretzel falafel stuffed-flatbread salt fork-and-knife-with-plate face-savoring-food receipt doughnut soft-ice-cream poultry-leg
35 明天就健身 dumbbell kettlebell yoga-mat skipping-rope boxing-glove flexed-biceps running-shirt person-lifting-weights person-in-lotus-position person-biking person-swimming sweat-droplets watch stopwatch avocado towel
36 周末大扫除 washing-machine spray-bottle bucket sponge wastebasket recycling-symbol plunger safety-pin card-file-box fire-extinguisher house sewing-needle thread spider-web broom basket
37 清空购物车 shopping-cart shopping-bags credit-card piggy-bank purse handbag dollar-banknote bank department-store chart-decreasing money-mouth-face atm-sign heavy-dollar-sign articulated-lorry label coin
38 博物馆不关灯 t-rex sauropod mammoth dodo ammonite spotted-egg volcano rock mechanical-arm mechanical-leg gear pick skull microbe robot bone
39 农场早点名 cow-face pig-face chicken goat donkey llama duck turkey tractor farmer egg hut goose ear-of-corn cityscape sheaf-of-rice
40 城堡童话 castle crown shield dragon unicorn prince princess phoenix-bird fleur-de-lis postal-horn guard troll frog mirror crossed-swords red-apple
41 不给糖就捣蛋 jack-o-lantern ghost bat spider cauldron witchs-hat man-vampire man-zombie derelict-house smiling-face-with-horns wolf ogre eyes candy candle crescent-moon
42 真相只差一步 detective magnifying-glass-tilted-left fingerprint footprints old-key locked gem-stone police-officer disguised-face red-question-mark chains identification-card round-pushpin police-car-light top-hat flashlight
43 泡泡澡堂 bathtub shower soap bubbles toothbrush roll-of-paper toilet rubber-duck towel razor tooth potable-water person-in-steamy-room briefs sponge lotion-bottle
45 准点下班 briefcase laptop printer paperclip pushpin clipboard calendar bar-chart file-folder file-cabinet office-building computer-mouse keyboard necktie chart-increasing hot-beverage
46 今天穿什么 t-shirt jeans dress kimono womans-clothes billed-cap high-heeled-shoe mans-shoe womans-boot flat-shoe clutch-bag sari bikini safety-vest socks scarf
47 只剪一点点 barber-pole hair-dryer comb perfume lipstick nail-polish hair-pick kiss-mark ribbon person-getting-haircut person-getting-massage woman-curly-hair man-beard star-struck scissors mirror
48 灵感画室 artist-palette paintbrush framed-picture camera video-camera artist black-nib selfie spiral-notepad pencil eye large-blue-diamond triangular-ruler sunflower crayon amphora
49 修修补补 hammer wrench screwdriver carpentry-saw nut-and-bolt toolbox clamp brick rescue-workers-helmet electric-plug oil-drum building-construction mechanic factory light-bulb ladder
50 保温杯诊所 thermos mortar pill syringe stethoscope adhesive-bandage x-ray lab-coat hospital crutch face-with-medical-mask brain lungs drop-of-blood ginger-root thermometer
51 草丛小邻居 honeybee butterfly lady-beetle ant beetle bug cricket snail worm dragonfly fly shamrock hedgehog lizard mushroom honey-pot
52 动物园下班了 panda tiger-face lion elephant giraffe zebra hippopotamus sloth gorilla kangaroo fox leopard bison skunk camel koala
53 鸟儿开大会 penguin flamingo peacock swan eagle dove bird blackbird hatching-chick nest-with-eggs baby-chick parrot owl goose feather rooster
54 探险队出发 camel desert scorpion crocodile orangutan see-no-evil-monkey military-helmet pickup-truck cowboy-hat-face compass hindu-temple boar cactus palm-tree world-map banana
55 对方正在输入 mobile-phone telephone speech-balloon e-mail postbox pager fax-machine battery low-battery wireless floppy-disk desktop-computer thumbs-up closed-mailbox-with-raised-flag loudspeaker headphone
56 月亮圆了 moon-cake snow-cake yolk-cake osmanthus pomelo sky-lantern rabbit full-moon moon-viewing-ceremony bridge-at-night houses cloud crab red-paper-lantern grapes teapot
57 生日惊喜 birthday-cake wrapped-gift party-popper confetti-ball piata partying-face bottle-with-popping-cork calendar folded-hands clapping-hands glowing-star camera musical-score balloon crown cupcake
58 本命年好运 mouse ox tiger rabbit-face dragon-face snake horse ram monkey-face rooster dog pig hamsa aries four-leaf-clover lucky-knot
59 夜市烟火 lamb-skewer grill meat-on-bone green-salad roasted-sweet-potato clinking-beer-mugs ear-of-corn night-with-stars drooling-face squid lobster oyster eggplant oden candied-haws garlic
60 池塘边摸鱼 fishing-pole lily-pad reeds otter beaver water-buffalo motor-boat person-rowing-boat frog duck lotus dragonfly tropical-fish worm bucket turtle
61 下一站出发 locomotive high-speed-train railway-car monorail mountain-railway station railway-track soda-can left-luggage japanese-castle stadium post-office foggy ticket bento-box luggage
62 玩具店不打烊 building-bricks spinning-top pinwheel rattle-drum yo-yo nesting-dolls japanese-dolls input-latin-letters softball teddy-bear rubber-duck puzzle-piece locomotive unicorn water-pistol kite
63 小鹿乱撞 red-heart love-letter ring heart-with-arrow heart-with-ribbon bouquet wedding person-with-veil person-in-tuxedo heart-hands smiling-face-with-heart-eyes heart-on-fire purple-heart rose dove chocolate-bar
64 面团醒了 baguette-bread steamed-bun rolling-pin whisk flour-sack kitchen-knife cook fork-and-knife glass-of-milk steamer pretzel butter bread croissant timer-clock salt
65 最后一圈 racing-car chequered-flag wheel stopwatch motorcycle triangular-flag megaphone 1st-place-medal stop-sign motorway warning oncoming-automobile fuel-pump trophy wrench gloves
201 秋天寄到了 maple-leaf fallen-leaf brown-mushroom chipmunk incoming-envelope scarf sneezing-face wilted-flower chestnut pear hedgehog grapes roasted-sweet-potato coat deer yarn
207 春天别迟到 leaf-fluttering-in-wind umbrella-with-rain-drops yawning-face front-facing-baby-chick person-running rainbow tulip cherry-blossom seedling butterfly honeybee lady-beetle bird snail bicycle kite
208 放学排好队 baby-bottle children-crossing teacher child bus name-badge abacus waving-hand crayon backpack kick-scooter playground-slide pinwheel straight-ruler beverage-box star
211 飞向月亮 space-mibo moon-rover moon-lander moon-flag moon-boot jetpack ray-gun black-hole constellation observatory star-jar space-shuttle moon-crystals three-eyes space-supper space-wheel
212 又长大一岁 party-hat number-candle bunting party-blower balloon-dog jack-in-the-box macarons jelly swiss-roll party-bag rosette star-glasses candy-floss gingerbread-man gumball-machine sundae
213 福气装满袋 lucky-bag koi cloth-tiger beckoning-cat paper-cut string-of-cash rabbit-lantern plum-branch sweets-tray silk-jacket wealth-hat treasure-bowl lucky-cloud kumquat-tree sugar-butterfly new-year-bell
230 龙年大满贯 dance-dragon dragon-pearl dragon-egg dragon-claw dragon-tail dragon-horns dragon-seal dragon-gate leaping-carp jade-ring dragon-banner fish-lantern cymbals sugar-dragon dragon-robe dragon-scale
`;

/**
 * The text is parsed once, when the module loads, and the result keeps the order of the lines. The
 * trim is needed because the text begins and ends with a line break: without it the first entry
 * would come from an empty line, with number 0 and no name. A blank line between themes would do
 * the same, so leave none. Don't use a theme's number as an index: theme 1 is at index 0, but 44
 * is absent, so theme 45 is at index 43, and after 65 the numbers jump to 201. Find a theme by its
 * number field.
 */
export const sets = lines
  .trim()
  .split('\n')
  .map((line) => {
    const [number, name, ...things] = line.split(' ');
    // Number turns '211' into 211, which the sheet writes back into paths such as
    // block/theme211/block_1 and names such as block-theme211, so write it without leading zeros.
    // Text that is not a number would give NaN and not an error. The mark after name only
    // satisfies the type checker and tests nothing when the code runs. That a line has sixteen
    // things and a number of its own is a rule for whoever edits the text, not one kept here.
    // Importers share these objects and their arrays, so copy things before sorting or changing
    // it.
    return { number: Number(number), name: name!, things };
  });
