/** The costumes' names in English. A line has some of them, each behind the number of its skin. */
const names = `
0 Mibo / 1 Clear Skies / 2 A Hundred Whys / 3 Carefree Strawberry / 4 After You, Sir / 5 Abstract Artist / 6 Astronaut
7 King on Holiday / 8 Unwrapped Candy / 9 Song on Repeat / 10 Pinch of Salt / 11 Trainee Wizard / 12 Fairy off Duty
13 Donut Let Go / 14 Winter Shivers / 15 Sweet Dreams / 16 Always in a Ring / 17 Seasick Sailor / 18 Mushroom, Mushroom
19 The Party Goes On / 20 Melon Tip / 21 Hearts Away / 22 Weekend Hero / 23 Runaway Cloud / 24 Rainbow Collector
25 Three-Minute Hike / 26 Dipped in Chocolate / 27 Skiing on My Bottom / 28 On Tiptoe / 29 Off-Key Singer / 30 Taste of the Tropics
31 The Champion / 32 Fan on My Head / 33 Pocket Garden / 41 Bricklayer / 42 Firefighter / 43 Drink Water, Says the Doctor
44 It Won’t Hurt / 45 Pull Over, Please / 46 You’ve Got Mail / 47 Parcel for You / 48 Three Minutes Away / 49 Top Barber
50 Farmer at Noon / 51 Dig, Dig, Dig / 52 Gone Fishing / 53 Works on My Machine / 54 This Will Be in the Test / 55 Roadworks Ahead
56 Your Captain Speaking / 57 Working Underground / 58 Order, Order / 59 Bright Idea / 60 Late-Night Florist / 61 Fish Today
62 Pancake, Two Eggs / 63 One Clean Sweep / 64 Live on Air / 65 And Action / 66 Watch This / 67 Joy Wholesale / 68 Made to Measure
69 Master Joiner / 70 Fresh Paint / 71 Red Stops, Green Goes / 72 Hush Now / 73 Handle with Care / 74 Quick on the Abacus
75 Stewing in My Own Pot / 76 Busy Doing Nothing / 77 Slow Cowboy / 78 Lifeguard / 79 Open Wide / 80 The Boss’s Pie in the Sky
81 Toast of the Town / 82 Captain Riceball / 83 Thin Skin, Big Heart / 84 Salmon Chanted Evening / 85 Sunny Side Up
86 Cheese Is Power / 87 Want Some Fries / 88 Popcorn Heart / 89 Grow Tall / 90 Cookie Night / 91 Somebody Took a Bite
92 A Cup of Luck / 93 Cool Pineapple / 94 Avo Good Day / 95 Not a Sour Lemon / 96 Sweet Corner / 97 Radish Squats
98 Lucky Cabbage / 99 A Tiny Bit Hot / 100 Pea Bunk Beds / 101 Grape Expectations / 102 Candied on a Stick / 103 A Pot of Good Mood
104 Soaking in Cocoa / 105 Orange You Glad / 106 Feeling Blueberry / 107 Stewed with Love / 108 Upside-Down Cone / 109 Candy Floss Cloud
110 Raised on Honey / 111 Curry Favour / 112 Tempura Romance / 113 Hot Sweet Potato / 114 Co-Co-Coconut / 115 Cherry on Top
116 Three-Colour Dumplings / 117 Let’s Be Bananas / 118 Mushroom for Tears / 119 Noodle Fan / 120 A Tough Nut / 121 Local Showers
122 All Thunder, No Rain / 123 Not a Drop Left / 124 Miss Six Corners / 125 Chill Out / 126 Spinning Round / 127 Puddle Champion
128 Lotus Leaf Umbrella / 129 Facing the Sun / 130 Tulip Sprinkler / 131 Maple Whispers / 132 A Bit Hot-Tempered / 133 Cloud Rider
134 Snowed Under / 135 Melting Away / 136 Which Way the Wind Blows / 137 Late Northern Lights / 138 Flowers in the Mist
139 Maybe Sun Tomorrow / 140 Static Hair / 141 Seven Days of Blossom / 142 Dandelion Take-Off / 143 Sprouting in the Rain
144 Forty Below / 145 Little Flame / 146 Walking on Waves / 147 Water Lily / 148 No Clouds, Please / 149 Four-Leaf Lucky
150 Don’t Go, Tide / 151 Red Packets, Please / 152 Short Fuse / 153 Lanterns Up / 154 Rolling in Ingots / 155 Wake the Lion
156 Here Comes Fortune / 157 Plenty Every Year / 158 Lantern Riddles / 159 The Dragon Looks Up / 160 Kite on a String
161 First Oar / 162 Meet Me on the Bridge / 163 Rabbit Pounding Rice / 164 Up the Hill in Autumn / 165 Winter Porridge
166 Happy Pumpkin / 167 Coming Unwrapped / 168 Little Devil off Duty / 169 Broom Speed Limit / 170 Hung on the Tree
171 Gifts on the Way / 172 What’s in the Sock / 173 Gingerbread House / 174 Jingle Jingle / 175 Oh Deer / 176 Easter Egg Here
177 Prettiest Today / 178 New Year Countdown / 179 Splash Festival / 180 Nobody’s Fool / 181 Tree Planter / 182 Forever a Child
183 Birds of a Feather / 184 Net Gain / 185 Strike / 186 Bull’s-Eye / 187 Lifting the Cup / 188 Small Ball, Big Boss
189 Soft Punch / 190 Third-Degree Black Belt / 191 None Shall Pass / 192 Home Run / 193 Triple Axel / 194 Downhill All the Way
195 No Brakes / 196 On Board / 197 Doggy Paddle Champion / 198 Hula Hula / 199 Ribbons in the Air / 200 Go, Go, Go
201 Hole in One / 202 Sharpshooter / 203 Touché / 204 Last Kilometre / 205 Free Fall / 206 Paddle a Little / 207 Soft Beats Hard
208 No Take-Backs / 209 Yellow Card / 210 My Ball / 211 Here to Take Part / 212 Queen of the Square Dance / 213 Vinyl Spinning
214 Rewind / 215 Boom Box / 216 Brightest Disco Ball / 217 Between the Strings / 218 Dong, Dong, Clang / 219 Good Karma
220 Steady Tempo / 221 Black and White Keys / 222 Neighbours, Don’t Knock / 223 High Mountain, Flowing Water / 224 Two Strings Will Do
225 Here Comes the Horn / 226 Extra-Large Tuba / 227 Tuning Angel / 228 Push and Pull / 229 Midnight Sax / 230 Little Drummer
231 Ting-a-Ling / 232 Boots and Cats / 233 Rhyme Time / 234 Front-Row Fan / 235 Streaming Star / 236 Final Gavel / 237 Opera Star
238 Music Box Dancer / 239 Seventy-Two Changes / 240 Wheels of Fire / 241 Flight to the Moon / 242 Nine Tails / 243 The Emperor Has Read It
244 In Father’s Place / 245 What’s in the Gourd / 246 Whoever Bites / 247 Dragon King of the Sea / 248 Little Red Cloak
249 Granny Is Me / 250 Little Daughter of the Sea / 251 Midnight Already / 252 Hair Too Long / 253 One Kiss Short
254 Another Hundred Years’ Sleep / 255 Shared Flying Carpet / 256 Tin Soldier / 257 Ace of Hearts / 258 Late for Tea
259 Archer of the Greenwood / 260 Northern Rover / 261 Pharaoh Enough / 262 The Sword Came Loose / 263 Not a Lonely Horn
264 Cloud Intern / 265 Born of Fire / 266 Cat in Boots / 267 Duckling No More / 268 The Last Match / 269 Magic Brush
270 Moving Mountains / 271 No Garlic for the Count / 272 Gone without a Trace / 273 Bumpy Throne / 274 Says the Crystal Ball
275 Own Halo / 276 Earth Is My Home / 277 On the Moon’s Face / 278 Twinkle, Twinkle / 279 Quick, a Wish / 280 Black Hole, Good Eater
281 Full Signal / 282 Beep Boop / 283 Slow Mail from Mars / 284 From the Planet Next Door / 285 Moon Cradle
286 Centre of the Universe / 287 Is Anybody Listening / 288 Stargazing Tonight / 289 Captain’s Log / 290 Stardust Collector
291 Fully Charged / 292 Cyber Mibo / 293 Diamond Planet / 294 Ferry across the Galaxy / 295 Potatoes in Space / 296 Time Traveller
297 Alien TV / 298 Octopus from the Stars / 299 Bear Hug / 300 Small Lion, Small Roar / 301 Foxy Muddle / 302 Mouse of the House
303 Koala-ty Time / 304 Pigs Might Fly / 305 Bullish / 306 Elephantastic / 307 First Day out of the Egg / 308 Night Owl
309 Shark Attack Plan / 310 Whale, Hello / 311 Little Axolotl / 312 A Bit Prickly / 313 Eight Busy Hands / 314 Crab You Very Much
315 All Puffed Up / 316 Going with the Flow / 317 Podium, Left / 318 Podium, Middle / 319 Podium, Right / 320 Seven-Star Review
321 Seven-Second Memory / 322 Slow Is Fast / 323 Turtle Speed / 324 Showing Off / 325 Coo, Coo / 326 Frog in a Well
662 Mibo the Guide / 663 Mibo on Tour / 670 Soon to Trend / 749 Overtime Hero / 800 Retired Captain / 929 Biggest Fan
962 Cone Knight / 963 Lollipop Princess / 1887 Bath Champion / 1888 Scrub Master / 2127 Takeaway Taking Off
2128 Parcel to the Moon / 2141 Out of a Painting / 2228 Life of the Party / 2229 Shy One / 2361 Stay, Summer / 2362 Come, Winter
2572 Mibo of the Year / 2601 Moon, Here I Come / 2602 First a Wish / 2603 My Big Day / 2604 Full of Blessings / 2605 Dragon’s Arrival
2606 Luck at a Gallop / 2690 Carrot Champion / 2700 Old Captain at the Helm / 2701 Lookout / 2702 Full Sail
2703 One-Eyed Treasure Hunter / 2704 Anchor Lifter / 2705 Parrot First Mate / 2706 Deep-Sea Salvager / 2707 Whale-Back Pilot
2708 Follow the Little Flag / 2709 Saturn Was Here / 2710 Chartered Saucer / 2711 Too Much Luggage / 2712 Picnic on the Moon
2713 Light-Year Jet Lag / 2714 Meteor Souvenir / 2715 Lost the Group / 2716 Nap in the Shade / 2717 Melon from the Well
2718 Soft Wind Chime / 2719 Cicada Catcher / 2720 Fizzy Pop / 2721 Boat on the Lotus Pond / 2722 Bowl of Goldfish
2723 Fireflies at Dusk / 2724 The Last Rose / 2725 Gardener on Duty / 2726 Bee Off Work / 2727 Under the Vines / 2728 Butterfly Letter
2729 Snail among Flowers / 2730 Tea in the Garden / 2731 Ripe Sunflower Seeds / 2732 Dream Conductor / 2733 Never-Ending Carousel
2734 Cloud of Candy Floss / 2735 Fly Me, Balloon / 2736 Spinning Teacup / 2737 Moon Clown / 2738 Star Coaster / 2739 Seller of Dreams
2740 Spring Hairpin / 2741 Tea before the Rain / 2742 Zither on a Summer Night / 2743 Home with Lotus / 2744 Chrysanthemums by the Fence
2745 Poem on a Red Leaf / 2746 Alone on the Cold River / 2747 Plum Branch for Afar / 2748 First Snowflake / 2749 Roast Chestnuts
2750 Scarf Too Long / 2751 Squirrel Stocking Up / 2752 Persimmon Wishes / 2753 Leaf Sweeper / 2754 Bear Going to Bed
2755 Postman in the Frost / 2756 The Blanket Won’t Let Go / 2757 Cocoa with Marshmallow / 2758 Bedtime Story / 2759 The Ninth Sheep
2760 Fire in the Hearth / 2761 Hug the Teddy / 2762 Snowman on Watch / 2763 Sledge of Dreams / 2764 The Rose’s Confession
2765 The Lily’s Happiness / 2766 The Lavender’s Patience / 2767 The Daisy’s Secret / 2768 Forget Me Not / 2769 Peach Blossom Luck
2770 The Water Lily’s Dream / 2771 Queen of Flowers / 2780 Fruit Picker / 2781 Head Gardener / 2782 Little Rancher / 2783 Harvest King
2784 Coconut Breeze / 2785 Coral Diver / 2786 First Mate Far Away / 2787 Lord of Seven Seas / 2788 Breakfast Boss / 2789 Icing Princess
2790 Night Market Trader / 2791 God of Cooking / 2792 Star Counter / 2793 Postman of the Stars / 2794 Doctor Idea / 2795 Lord of the Galaxy
2796 Pine Cone Butler / 2797 Campfire Guard / 2798 Bug Watcher / 2799 Guardian of the Forest / 2800 Crossing Conductor
2801 Shopping Pro / 2802 Stay-at-Home Champion / 2803 Mayor Mibo / 2804 Jazz Player / 2805 Master of Colours / 2806 Carousel Knight
2807 Final Act Star / 2808 All-Round Ace / 2809 Flying over Snow / 2810 Level Master / 2811 Grand Slam / 2812 Star Pupil of Magic
2813 Rose Knight / 2814 King of Mischief / 2815 Lord of Fairy Tales / 2816 Round-the-World Backpacker / 2817 Prairie Photographer
2818 Rainforest Guide / 2819 Great Traveller / 2820 Herald of Spring / 2821 Cool by the Lotus / 2822 Autumn Gatherer
2823 Spirit of Four Seasons / 2824 New Year Doll / 2825 Birthday Child / 2826 Gift Helper / 2827 God of Celebration
2840 Snow Racer / 2841 Last Lap / 2850 Strawberry Birthday / 2852 Rat with Riches / 2853 Ox of Spring / 2854 Mighty Tiger
2855 Rabbit with a Lantern / 2856 Dragon with a Pearl / 2857 Snake of Blessings / 2858 Horse in the Lead / 2859 Three Sunny Rams
2860 Monkey with a Peach / 2861 Rooster at Dawn / 2862 Happy Dog / 2863 Pig with a Full Barn / 2864 Star Picker / 2865 Tony the Stylist
2870 Gold Mine at Home`;

/** The names of costumes that compete, each with its short name before the long one. */
const rivals = `
01A Scholar: Scholar / 01B Swordsman: Swordsman / 02A Sunrise: Sunrise / 02B Moonlight: Moonlight / 03A Early Bird: Early Bird
03B Sleepyhead: Sleepyhead / 04A Rice: First to the Rice / 04B Noodles: Noodle Fan / 05A Cake: Piece of Cake / 05B Pudding: Wobbly Pudding
06A Crisp Peach: Crunchy Peach / 06B Soft Peach: Softest Peach / 07A Coriander: Extra Coriander / 07B No Coriander: Coriander, Go Away
08A Rocket: Light and Go / 08B Saucer: Me in the Saucer / 09A Diving: Steps under the Sea / 09B Beachcombing: Beach Treasure
10A Sun: Open on Sunny Days / 10B Rain: Rainy-Day Nap / 11A Flowers: Bloom and Riches / 11B Succulents: No Need to Water
12A Rock: Rock, Don’t Roll / 12B Classical: Andante Cantabile / 13A Soy Milk: Soy Milk and Dough Sticks / 13B Coffee: Life-Saving Coffee
14A Arts: Gifted Pen / 14B Science: Obvious Answer / 15A Snowman: Snowman without a Cold / 15B Blanket: Sealed in Blankets
16A Bus: Next Stop, Home / 16B Bike: Wind on Two Wheels / 17A Plane: On-Time Take-Off / 17B Balloon: Wherever It Drifts
18A Coaster: Front-Row Screams / 18B Carousel: One More Round / 19A Football: Shot at Goal / 19B Basketball: Nothing but Net
20A Magic: Wrong Spell / 20B Lab: It Blew Up Again / 21A Captain: The Captain Decides / 21B Treasure: I’m the Treasure
22A Hero: Hero, Please Wait / 22B Innkeeper: This Way, Guests / 23A Cats: Head of the Cat Club / 23B Dogs: Dog Fan Club
24A Sweet Dumpling: Sweet Dumpling / 24B Savoury Dumpling: Savoury Dumpling / 25A Hot Broth: The Hotter the Better / 25B Clear Broth: Clear Soup Is Soup
26A Dumplings: Lucky Dumplings / 26B Rice Balls: Round and Together / 27A Camping: Under the Sky / 27B Hotel: Do Not Disturb
28A Mountains: Mountain Outside the Door / 28B Sea: Facing the Sea / 29A Paper Books: I’m in the Book / 29B Audio Books: To Be Continued
30A Gamepad: One More Game / 30B Board Games: Roll a Six / 31A Comedy: Laughs at Anything / 31B Thriller: Peeking through Fingers
32A Full Sugar: All Sugar, Extra Pearls / 32B No Sugar: Calm as Tea / 33A Burger: Burgermeister / 33B Pizza: The Last Slice
34A Weights: Iron Will / 34B Yoga: Breathe In, Breathe Out / 35A Hoarding: In Case I Need It / 35B Tidying: Nothing Left
36A Saving: Money Only Comes In / 36B Spending: The Last Purchase / 37A Dinosaur: Short-Armed King / 37B Robot: Starting Up
38A Country: Tractor to the Field / 38B City: Rush Hour / 39A Knight: Tight Armour / 39B Dragon: Dragon’s Roar
40A Trick: A Little Scare / 40B Treat: Plenty of Candy / 41A Detective: Here’s a Clue / 41B Thief: I’ll Come Tonight
42A Shower: King of Shower Songs / 42B Bath: Five More Minutes / 43A Pool: Little Boss of the Pool / 43B Air Con: Saved by the Air Con
44A Office: Clocked In / 44B Home Office: One with the Sofa / 45A Suit: Dressed to Impress / 45B Hoodie: Comfort First
46A Long Hair: Hair to My Feet / 46B Short Hair: Dry in Three Minutes / 47A Drawing: Soulful Painter / 47B Photos: Three, Two, One, Cheese
48A Repair: Still Good / 48B New: Just Unpacked / 49A Healthy: Berries in Everything / 49B Night Owl: The Last Episode
50A Bee: Buzzing to Work / 50B Butterfly: Fluttering By / 51A Panda: I Want a Colour Photo / 51B Tiger: Strong as a Tiger
52A Penguin: Waddle, Waddle / 52B Flamingo: Graceful on One Leg / 53A Desert: Sand in My Eyes / 53B Rainforest: Jungle Scout
54A Typing: Is Typing ... / 54B Voice: Sixty-Second Messages / 55A Nuts: Nuts about Nuts / 55B Egg Yolk: Runny Yolk
56A Surprise: Guess Who / 56B Wish: Candles That Won’t Go Out / 57A Stars: Mercury, Go Away / 57B Zodiac: My Own Year
58A Barbecue: More Cumin / 58B Salad: Happy with Greens / 59A Fishing: Never Empty-Handed / 59B Dawdling: Paid to Dawdle
60A Fast Train: There in a Blink / 60B Slow Train: Clickety-Clack / 61A Bricks: One Piece Missing / 61B Plush: Can’t Sleep without It
62A Letter: As If We Met / 62B Straight Out: Just Say It / 63A Baguette: Hard-Core Baguette / 63B Steamed Bun: Bun and Proud
64A Gas: Foot to the Floor / 64B Brake: Safety First / 65A Long Johns: Mum Says It’s Cold / 65B Style: Beautiful and Frozen
66A Spring Walk: On Time for Spring / 66B Spring Nap: Spring Sleeps In`;

/**
 * Turns one of the long texts above into its single entries. `trim` has to come first: the texts
 * open with a line break right after the backtick, and without it the first entry would be empty
 * and fail the patterns below. A slash separates only with a space on both sides, so a name may
 * hold a bare slash, but not " / ". An entry has to fit on one line, since a line break ends it
 * too. For the same reason a blank line or an indented one inside a text breaks the patterns. A
 * line break in a template string is `\n` however the file is saved, so no other kind needs a
 * case.
 */
const entries = (lines: string): string[] => lines.trim().split(/\n| \/ /);

/** By the keys of the texts' table. */
export const costumeNames: Record<string, string> = {
  453: 'Mystery',
  Gift1: 'Present',
  ...Object.fromEntries(
    entries(names).map((entry) => {
      // Digits, one space, and the rest is the name: "25 Three-Minute Hike" gives "25" and
      // "Three-Minute Hike". The name may hold digits, commas or more spaces, as only the first
      // run of digits is cut off. The empty place before `number` skips the whole match, which
      // `exec` puts first. The `!` only quiets the type checker. If an entry doesn't fit, `exec`
      // gives null, and taking it apart throws while the module loads. So a slip in the text stops
      // everything that imports this table, and no costume goes missing quietly.
      const [, number, name] = /^(\d+) (.+)$/.exec(entry)!;
      // The number stays a string and is filled up to two digits: "7" becomes `skin_07` and "0"
      // becomes `skin_00`, while "33" and "662" stay as they are, because `padStart` never
      // shortens. Whoever looks up a name has to build the key in the same way, as there is no
      // `skin_7`. The numbers have gaps, for example between 33 and 41, and a key in a gap gives
      // undefined although the type promises a string. If a number stands in the text twice, the
      // later name wins without an error, so check that a new number is free.
      return [`skin_${number!.padStart(2, '0')}`, name!];
    }),
  ),
  ...Object.fromEntries(
    entries(rivals).flatMap((entry) => {
      // Reads the code up to the first space, then the short name up to the first colon with a
      // space, then the long name. "25A Hot Broth: The Hotter the Better" gives "25A", "Hot Broth"
      // and "The Hotter the Better". The `?` makes the short name end as early as it can, so a
      // long name could hold a colon of its own, but a short name can't hold one followed by a
      // space. Both names may have spaces, the code may not. An entry without the colon doesn't
      // match and throws on load, as with the numbered costumes above.
      const [, code, short, name] = /^(\w+) (.+?): (.+)$/.exec(entry)!;
      // Each entry gives two pairs, which is why this is a `flatMap`: `fromEntries` needs one flat
      // list of pairs, and a plain `map` would hand it pairs of pairs and so wrong keys. The order
      // turns round here. The long name, last in the text, gets the plain key, and the short one
      // gets the key with the ending: "04A Rice: First to the Rice" becomes `The04A` with "First
      // to the Rice" and `The04A_abbreviation` with "Rice". Both are strings, so the compiler
      // wouldn't notice if they were swapped. The code isn't padded, so its leading zero has to be
      // in the text.
      return [
        [`The${code}`, name!],
        [`The${code}_abbreviation`, short!],
      ];
    }),
  ),
};
