/*
 * Each function returns a whole-body food costume: a call to suit with the parts listed from back
 * to front, so a straw or stick that should vanish behind the body comes before it. A body is
 * usually one solid, with its surface details as the third argument; these often run past the
 * outline and count on solid to trim them. Outlines for even give just the right-hand half,
 * starting and ending on x = 0, while twin takes the parts of one side. Pieces for each are drawn
 * once and shifted by the listed x,y pairs.
 */
import { brown, cream, gold, green, lime, orange, pine, pink, red, rose, sand, sky, sun, white, wood } from '../dyes';
import { checked, scattered, seed, sprinkle } from '../patterns';
import { at, light, oval, patch, scallops, shade } from '../pen';
import { around, bead, block, dots, each, even, fanned, gleam, poly, seam, solid, suit, tube, twin } from './tailor';

// Suits that look good enough to eat: meals first, then sweets, then what grows.

export const toast = () => {
  // The outline serves twice: once as the crust and once, shrunk to 0.87, as the bread inside it.
  // Scaling works towards y = 0, so the copy is also lifted by 15: its top lands at -15 - 0.87 ×
  // 218, about -205, and its bottom at about -32. That leaves a crust 12 to 14 units wide, whereas
  // without the lift the bread would poke out below the slice.
  const slice = even('M0,-218C60,-220 112,-208 110,-170Q108,-150 92,-144L94,-34Q94,-20 80,-20L0,-20');
  return suit(
    solid(slice, wood, at(0, -15, patch(slice, cream), 0, 0.87)),
    at(34, -186, solid(block(-22, -14, 22, 14, 6), sun, '', 5), 12),
  );
};

export const riceBall = () =>
  suit(
    solid(
      poly('0,-262 140,-20 -140,-20', 72),
      white,
      patch(block(-46, -70, 46, 0), '#4F6B62') + each('-14,-190 16,-178 -82,-52 80,-48', seam('M-3,2l6,-4', sand)),
    ),
  );

/** Sticky rice in a bamboo leaf, tied with a string. */
export const riceDumpling = (leaf: string, string: string) =>
  suit(
    solid(
      poly('0,-256 142,-18 -142,-18', 44),
      '#FFF7E0',
      solid('M-150,-170L110,0H-150z', leaf, seam('M-120,-110L40,-10M-130,-70L-40,-14', light(leaf, 0.4))) +
        solid('M150,-170L-60,0H150z', shade(leaf, 0.1), seam('M120,-110L-10,-10M130,-70L60,-14', light(leaf, 0.4))),
    ),
    tube('M-108,-52Q0,-24 108,-52', string, 5),
    twin(tube('M0,-38C20,-62 40,-34 0,-38L16,-18', string, 4)),
  );

/**
 * The pleats are fanned around 0,-70 before the body is drawn, so only their outer ends show. At
 * angle 0 the oval is centred at -70 - 112 = -182 and reaches up to -214, while the body stops at
 * -184. The angles run from the outside in, which lays the middle pleat over its neighbours.
 */
export const dumpling = () =>
  suit(
    fanned(0, -70, [-72, 72, -48, 48, -24, 24, 0], solid(oval(0, -112, 30, 32), cream, seam('M0,-128V-104', sand))),
    solid(even('M0,-184C70,-184 118,-130 128,-72C110,-30 60,-20 0,-20'), '#FFF9EC'),
  );

export const bun = () =>
  suit(
    solid(
      even('M0,-222Q20,-228 22,-206C80,-190 112,-140 110,-86C108,-34 60,-20 0,-20'),
      '#FFFAF0',
      twin(seam('M8,-204Q18,-186 20,-172M20,-202Q50,-186 62,-162', sand, 5)),
    ),
  );

export const steamedBread = () =>
  suit(
    solid(even('M0,-204C84,-204 104,-170 104,-110L104,-44Q104,-22 80,-22L0,-22'), white),
    dots('0,-190 -9,-181 9,-181 0,-173', red, 4.5),
  );

/**
 * The layers are stacked from the bottom up, each reaching into the one before so that no gap
 * shows: the brown layer ends at -48, 8 units below the top of the lower bun at -56. The gold
 * layer must follow the brown one, or its hanging corners at y = -66 would be hidden.
 */
export const burger = () =>
  suit(
    solid(block(-98, -56, 98, -18, 22), sand),
    solid(block(-106, -96, 106, -48, 22), brown),
    solid(poly('-108,-112 108,-112 84,-66 40,-90 -40,-90 -84,-66'), gold),
    solid(block(-104, -132, 104, -106, 12), red),
    solid(scallops(0, -140, 108, 16, 16), green),
    solid(
      even('M0,-222C64,-222 104,-192 104,-156Q104,-146 90,-146L0,-146'),
      '#F5B565',
      each('-56,-182 -24,-200 16,-204 52,-188 0,-180 76,-166', seam('M-3,1l6,-2', cream, 5)),
    ),
  );

/**
 * The crust is a thick line laid along the top edge after the slice, so it hides that edge and any
 * topping that touches it.
 */
export const pizza = () =>
  suit(
    solid(
      even('M0,-200L112,-182Q84,-70 12,-6Q0,2 0,0'),
      gold,
      dots('-80,-160 80,-156 -8,-36', red, 14) + dots('-50,-172 50,-174 26,-46 -34,-50', pine, 5),
    ),
    tube('M-106,-190Q0,-226 106,-190', '#F0B068', 24),
  );

/**
 * The pairs are offsets for a stripe already placed near the top of the fish. With -84,0 it runs
 * from x = -74 to -94, and the 84,8 pair also drops it by 8. The dark band is last because it
 * wraps over both fish and rice.
 */
export const sushi = (fish: string) =>
  suit(
    solid(scallops(0, -92, 98, 68, 18), white),
    solid(
      'M-122,-140C-126,-196 -60,-216 0,-216S126,-196 122,-140Q110,-128 96,-142C50,-172 -50,-172 -96,-142Q-110,-128 -122,-140z',
      fish,
      each('-84,0 -48,-4 48,0 84,8', seam('M10,-216L-10,-150', light(fish, 0.7), 6)),
    ),
    solid(block(-18, -220, 18, -150, 4), '#4F6B62'),
  );

export const friedEgg = () =>
  suit(
    solid(
      'M-10,-216C40,-232 62,-196 92,-182C136,-160 108,-124 118,-92C128,-44 76,-42 50,-26C10,-6 -30,-30 -66,-26C-124,-26 -108,-84 -118,-116C-132,-170 -84,-168 -66,-192Q-46,-212 -10,-216z',
      white,
    ),
    solid(oval(0, -110, 80, 73), '#FFC94D', gleam('M-58,-148Q-46,-168 -22,-173', 6)),
  );

export const cheese = () =>
  suit(
    solid(poly('-104,-168 60,-226 106,-168', 8), light(gold, 0.4)),
    solid(
      block(-104, -170, 106, -22),
      gold,
      dots('-84,-146 86,-44 -100,-70', '#EDAA3B', 15) + dots('-66,-42 84,-142 20,-34', '#EDAA3B', 8),
    ),
  );

/**
 * index % 3 makes the tops step through -62, -72 and -82 and then start again, so neighbours
 * differ in height. x / 6 leans each piece outwards, by -11 degrees at x = -66. Their lower ends,
 * at about y = -130, are hidden only because the box is drawn after them.
 */
export const fries = () =>
  suit(
    ...[-66, 66, -42, 44, -20, 22].map((x, index) =>
      at(x, -150, solid(block(-12, -62 - (index % 3) * 10, 12, 20, 4), gold), x / 6),
    ),
    solid(
      even('M0,-170Q60,-168 102,-186L80,-30Q78,-20 66,-20L0,-20'),
      '#5FB8E8',
      patch(block(-99, -46, 99, -34), white),
    ),
  );

export const popcorn = () =>
  suit(
    each('-76,-186 76,-186 -44,-208 46,-210 0,-216 -24,-186 28,-186', solid(scallops(0, 0, 22, 20, 5), '#FFF3C4')),
    solid(poly('-102,-178 102,-178 78,-20 -78,-20'), white, twin(seam('M84,-180L64,-20M30,-180L22,-20', red, 24))),
  );

/**
 * The straw goes in first and starts at -186, behind the lid that covers -200 to -176, so it seems
 * to pass through it.
 */
export const bubbleTea = (tea: string) =>
  suit(
    tube('M44,-186L66,-246', rose, 14),
    solid(
      poly('-96,-186 96,-186 76,-18 -76,-18', 16),
      tea,
      dots('-58,-34 -34,-32 -10,-36 14,-31 38,-36 60,-32 -66,-58 66,-58', '#6B4A44', 9),
    ),
    solid(block(-104, -200, 104, -176), white),
  );

/**
 * The wave starts at -99, and its four 50-unit steps end at 101, beyond both sides of the 90-wide
 * block. Each t mirrors the control point before it, so crests and dips alternate without being
 * spelled out.
 */
export const carton = (colour: string) =>
  suit(
    solid(block(-66, -232, 66, -210, 4), white),
    solid(poly('-66,-214 66,-214 90,-172 -90,-172', 3), colour),
    solid(block(-90, -174, 90, -20, 6), white, patch('M-99,-62q25,-22 50,0t50,0t50,0t50,0V0H-99z', colour)),
  );

/**
 * The eight marks from around go with the 8 passed to the scallops beneath them, so change both
 * numbers together. The filling is drawn last and covers the middle of that ring.
 */
export const moonCake = (filling: string, bits: string) =>
  suit(
    solid(scallops(0, -110, 102, 88, 22), '#B9743F'),
    solid(
      scallops(0, -122, 102, 86, 8, 22, 1.25),
      '#F0B565',
      around(8, seam('M-17,-80C-22,-108 22,-108 17,-80M0,-80v-8', '#B9743F', 5)),
    ),
    solid(oval(0, -108, 77, 70), filling, around(11, dots('0,-63', bits, 4)), 5),
  );

/**
 * The icing is traced from right to left along its lower edge: from 110,-146 the drips reach
 * 60,-148, a straight run leads to -60, and the last drips end at -110,-140. It is a detail of the
 * cake block, so the overshoot beyond ±102 has to be trimmed. The plate comes last to cover the
 * bottom edge of the cake.
 */
export const layerCake = (icing: string) =>
  suit(
    solid(
      block(-102, -186, 102, -24, 20),
      '#FFE3A8',
      seam('M-110,-84H110', white, 14) +
        seam('M-110,-52H110', rose, 9) +
        solid('M-110,-200H110V-146q-12,30 -24,4t-26,-6H-60q-14,34 -26,8t-24,0z', icing, '', 5),
    ),
    each('-72,-194 0,-198 72,-194', solid(scallops(0, 0, 17, 11, 6), white, '', 5)),
    twin(solid('M38,-226Q58,-206 52,-190Q38,-182 24,-190Q18,-206 38,-226z', red, dots('34,-202 43,-198', cream, 2), 5)),
    solid(block(-116, -32, 116, -16, 8), sky),
  );

/**
 * The caramel's relative steps add up so that its lower edge leaves the right side at -168 and
 * returns to -168 on the left. Altering one step shifts everything after it up to the closing z.
 */
export const pudding = () =>
  suit(
    solid(
      even('M0,-204L56,-204Q76,-202 80,-180L108,-46Q108,-22 0,-22'),
      '#FFDE82',
      patch('M-110,-220H110V-168q-24,34 -36,8t-30,-10H-44q-14,22 -28,14t-38,-12z', '#B9743F') + gleam('M-58,-190H-30'),
    ),
    solid(scallops(30, -208, 24, 12, 7), white, '', 5),
    bead(36, -226, 11, red),
  );

export const doughnut = (icing: string) =>
  suit(
    solid(oval(0, -116, 106, 98), '#F0BE86'),
    solid(scallops(0, -119, 88, 79, 9, 10, 1.5), icing, '', 5),
    scattered(sprinkle(white), sprinkle('#FFE27A'), sprinkle('#8FD8F5')),
  );

/**
 * The flags 1 0 send the arc the long way round, anticlockwise from 46,-206 to 100,-146. The two
 * curves after it cut the bite out of the top right; with the large-arc flag at 0 only a short
 * piece of the rim would remain.
 */
export const biscuit = () =>
  suit(
    solid(
      'M46,-206A104,98 0 1 0 100,-146Q76,-142 76,-168Q46,-172 46,-206z',
      '#E8B478',
      each(
        '-64,-168 -14,-190 -84,-96 -54,-48 12,-36 74,-62 22,-178',
        patch(poly('-9,-7 7,-10 10,6 -6,9', 4), '#74493C'),
      ),
    ),
  );

/**
 * The bite at the top right is part of the body outline, so this path cannot be built from one
 * half with even. The stick starts at -50, hidden behind a body that ends at -34, and shows from
 * there down to -2.
 */
export const popsicle = (one: string, other: string) =>
  suit(
    solid(block(-14, -50, 14, -2, 12), sand),
    solid(
      'M-88,-48V-150Q-88,-226 0,-226Q20,-226 34,-222Q34,-196 56,-194Q60,-170 87,-168L88,-48Q88,-34 74,-34H-74Q-88,-34 -88,-48z',
      one,
      patch('M-99,-90q25,16 50,0t50,0t50,0t50,0V0H-99z', other) + gleam('M-66,-168Q-60,-198 -34,-206'),
    ),
  );

export const sweet = (colour: string) =>
  suit(
    twin(solid(poly('76,-136 126,-196 134,-164 146,-142 128,-116', 7), light(colour, 0.35))),
    solid(oval(0, -110, 96, 88), colour, each('-80,0 -24,0 32,0 88,0', seam('M30,-210Q-20,-110 -30,-10', white, 16))),
  );

/**
 * The three lumps of topping grow wider downwards, each covering the foot of the one above. The
 * paper is drawn last so that its straight top edge hides the bottom of the widest lump.
 */
export const cupcake = (topping: string, paper: string) =>
  suit(
    solid('M-44,-196Q-40,-224 4,-222Q16,-230 16,-238Q52,-222 44,-196z', topping),
    solid(block(-76, -206, 76, -150, 28), topping),
    solid(block(-102, -172, 102, -76, 44), topping),
    each('-50,-186 40,-188 -84,-136 84,-140 0,-180', at(0, 0, sprinkle(white), 30, 1.2)),
    solid(
      poly('-98,-88 98,-88 74,-18 -74,-18'),
      paper,
      twin(seam('M72,-86L56,-20M40,-86L32,-20M12,-86L10,-20', white)),
    ),
  );

export const peachy = (colour: string) =>
  suit(
    solid(
      even('M0,-228C30,-196 108,-190 108,-106C108,-40 50,-14 0,-24'),
      light(colour, 0.45),
      patch(oval(0, -206, 110, 72), colour) + seam('M0,-224Q-22,-196 -20,-166', shade(colour, 0.3)),
    ),
    twin(solid('M4,-26C30,-62 86,-62 110,-44C86,-12 36,-10 4,-26z', green, seam('M20,-28Q54,-42 88,-42', pine))),
  );

export const strawberry = () =>
  suit(
    solid(
      even('M0,-196C60,-214 110,-184 106,-128C102,-70 50,-10 0,-10'),
      '#FF7F88',
      each('-86,-140 86,-140 -76,-92 76,-92 -44,-48 44,-48 0,-32 -64,-170 64,-170', seed('#FFF0B8')),
    ),
    solid(poly('0,-214 66,-212 44,-196 62,-174 22,-184 0,-166 -22,-184 -62,-174 -44,-196 -66,-212', 5), green),
  );

/**
 * The checks are turned by -45 degrees to make diamonds. They are shifted as well, since the turn
 * swings the pattern around its own origin.
 */
export const pineapple = () =>
  suit(
    fanned(0, -176, [-58, 58, -30, 30, 0], solid('M-16,0Q-20,-44 0,-72Q20,-44 16,0z', pine)),
    solid(block(-94, -196, 94, -20, 70), gold, at(76, -30, checked('#EDAA3B'), -45)),
  );

export const avocado = () => {
  // Used for the skin and again at 0.87 for the flesh. The shift of -14 keeps the rim on all
  // sides: about 16 units at the top and 12 at the bottom.
  const fruit = even('M0,-230C44,-230 52,-190 74,-162C124,-100 112,-18 0,-18');
  return suit(solid(fruit, pine, at(0, -14, patch(fruit, lime), 0, 0.87)), solid(oval(0, -106, 72, 65), brown, '', 5));
};

/**
 * The two rind bands are fitted to each other. At the ends the cream one reaches down to -70 + 7 =
 * -63 and the green one up to -52 - 11 = -63, and in the middle they overlap by about 1. Change a
 * width or a height alone and a strip of red may show between them.
 */
export const melonSlice = () =>
  suit(
    solid(
      even('M0,-240Q8,-240 14,-230L128,-56Q80,-14 0,-14'),
      '#FF8088',
      seam('M-134,-70Q0,-4 134,-70', cream, 14) +
        seam('M-134,-52Q0,12 134,-52', pine, 22) +
        each('0,-202 -18,-178 20,-180 -78,-82 78,-82', seed('#4A3B52')),
    ),
  );

export const lemon = () =>
  suit(
    solid(
      'M-122,-150Q-122,-168 -102,-166C-60,-222 70,-216 102,-120Q106,-100 118,-84Q122,-62 100,-60C50,2 -84,-10 -104,-118z',
      '#FFE863',
      dots('60,-176 74,-158 52,-164 -70,-60 -56,-46', '#EDC23B', 3) + gleam('M-70,-166Q-50,-186 -24,-190'),
    ),
  );

/**
 * The pairs differ only in y, from -208 to -120 in steps of 22, so a single line drawn at y = 0
 * becomes five rows of kernels.
 */
export const corn = () =>
  suit(
    solid(
      even('M0,-232C60,-232 84,-170 86,-110C86,-50 60,-22 0,-22'),
      gold,
      twin(seam('M16,-232V0M46,-222Q62,-120 50,0', '#EDAA3B')) +
        each('0,-208 0,-186 0,-164 0,-142 0,-120', seam('M-90,0H90', '#EDAA3B')),
    ),
    twin(solid('M-6,-18C70,-6 116,-60 118,-164C84,-140 76,-64 -6,-44z', green, seam('M40,-32Q92,-56 104,-126', pine))),
  );

export const carrot = (colour = orange) =>
  suit(
    fanned(0, -186, [-46, 46, -18, 18], solid(scallops(0, -36, 13, 24, 6), green, '', 5)),
    solid(
      even('M0,-200C70,-200 100,-180 96,-136C90,-80 40,-14 0,0'),
      colour,
      seam('M-96,-152h24M96,-132h-22M-40,-44h26M10,-28h20M30,-178h26', shade(colour, 0.35)),
    ),
  );

/**
 * The leaves go from back to front: dark outer ones, a green pair at the sides, then the pale
 * heart over their inner edges.
 */
export const cabbage = () =>
  suit(
    solid(scallops(0, -158, 94, 58, 11), pine),
    twin(solid(scallops(58, -140, 46, 50, 8), green, seam('M60,-100L76,-168M68,-134L92,-146', lime))),
    solid(even('M0,-160L70,-130C100,-80 96,-20 0,-20'), '#F4FBE6', twin(seam('M30,-24Q66,-40 74,-80', lime, 5))),
  );

export const chilli = () =>
  suit(
    solid(
      'M0,-200C70,-200 96,-160 92,-100C90,-60 104,-44 134,-48C110,-4 -92,10 -92,-116C-92,-170 -60,-200 0,-200z',
      red,
    ),
    gleam('M-76,-136Q-72,-160 -56,-172'),
    solid('M-54,-182Q-40,-218 0,-218T54,-182Q34,-190 24,-176Q0,-192 -24,-176Q-34,-190 -54,-182z', pine),
  );

export const pumpkin = () =>
  suit(
    twin(solid(oval(58, -108, 58, 82), orange)),
    solid(oval(0, -108, 70, 90), light(orange, 0.15)),
    solid(poly('-16,-190 -10,-220 14,-220 18,-190'), pine),
    tube('M20,-198C50,-226 70,-200 54,-196', green, 3),
  );

/**
 * One grape drawn around 0,0 is stamped at ten points that form a ring. The middle stays open: the
 * grapes at ±68,-96 have a radius of 31 and reach inwards only to x = ±37.
 */
export const grapes = () =>
  suit(
    each(
      '0,-40 -42,-54 42,-54 -68,-96 68,-96 -78,-144 78,-144 -48,-182 48,-182 0,-190',
      solid(oval(0, 0, 31), '#A98BE8', gleam('M-16,-8Q-13,-16 -6,-18', 5)),
    ),
  );

/**
 * The stick is first, so of its run from -60 to -4 only the part below the fruit shows. The gold
 * coating is last because it drips over the lower berry.
 */
export const hawthorns = () =>
  suit(
    tube('M0,-60V-4', sand, 7),
    solid(oval(0, -198, 38, 32), red, gleam('M-22,-204Q-18,-216 -6,-218', 6)),
    solid(oval(0, -104, 92, 78), red, gleam('M-76,-122Q-68,-154 -42,-166') + dots('72,-138 60,-154 70,-70', pink, 3)),
    solid('M-84,-62Q0,-30 84,-62Q80,-24 62,-34Q40,-14 24,-28H-30Q-50,-10 -60,-36Q-80,-28 -84,-62z', gold, '', 5),
  );
