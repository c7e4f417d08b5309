/**
 * A set is the scenery that a title puts on its tile. These are the animations of its front or its back half. A front
 * half without a closing is hidden as soon as the set closes.
 */
interface Act {
  opening: string;
  idle?: string;
  closing?: string;
}

/** A set in one size: what lies behind the mibos, and what may lie before them. */
export interface Form {
  back: Act;
  front?: Act;
}

/** How a set is played. */
export interface Script {
  small(variant: number): Form;
  big(variant: number): Form;
  /** How many looks the set has. Each tile gets a random one. */
  variants?: number;
  /** An open set doesn't open again, and it closes only once. */
  isGuarded?: boolean;
  /** Its front half is drawn above the mibos. */
  isLifted?: boolean;
  /** The set goes as soon as the closing of either half ends. */
  eitherEnds?: boolean;
}

const act = (opening: string, idle?: string, closing?: string): Act => ({ opening, idle, closing });
/** The animations of most acts differ only in the ending of their names. */
const usual = (ending: string, closing = ending): Act => act(`entry_${ending}`, `idle_${ending}`, `out_${closing}`);
const unclosed = (ending: string): Act => act(`entry_${ending}`, `idle_${ending}`);
const halves = (ending: string): Form => ({ back: usual(`${ending}down`), front: usual(`${ending}up`) });
/** Two halves of which only the back one has a closing. */
const curtained = (size: string, gap = ''): Form => ({
  back: usual(`${size}${gap}down`, size),
  front: unclosed(`${size}${gap}up`),
});

const fixed = (small: Form, big: Form): Script => ({ small: () => small, big: () => big });
const plain = (small: string, big: string): Script => fixed({ back: usual(small) }, { back: usual(big) });
const guarded = (small: Act, big: Act): Script => ({ ...fixed({ back: small }, { back: big }), isGuarded: true });
const varied = (variants: number, small: string, big: string): Script => ({
  small: (variant) => ({ back: usual(`0${variant}${small}`) }),
  big: (variant) => ({ back: usual(`0${variant}${big}`) }),
  variants,
  isGuarded: true,
});

const lettered = guarded(act('Open_S', 'Idle_S', 'Close_S'), act('Open_B', 'Idle_B', 'Close_B'));
const orbit = (size: string): Form => {
  const half = (side: string) => act(`in_${size}${side}`, `idle_${size}${side}`, `out_${size}${side}`);
  return { back: half('down'), front: half('up') };
};
const voyage =
  (size: string) =>
  (variant: number): Form => {
    const ending = `0${variant}${size}`;
    return { back: { ...usual(ending), opening: `entry_${ending}_down` }, front: act(`entry_${ending}_up`) };
  };

/** The sets that open, idle and close, by the names of their effects. */
export const scripts = {
  WorldEffectConfessionBg: guarded(
    act('4Love_S_Open', '1Love_S', '5Love_S_Close'),
    act('6Love_B_Open', '2Love_B', '7Love_B_Close'),
  ),
  WorldEffectCircusBg: guarded(
    act('1Circus_begin_S', '2Circus_idle_S', '3Circus_close_S'),
    act('4Circus_begin_B', '5Circus_idle_B', '6Circus_close_B'),
  ),
  WorldEffectUniverseBg: { ...fixed(orbit('01'), orbit('02')), isGuarded: true },
  WorldEffectGhost: guarded(act('4open_S', '5idle_S', '6close_S'), act('1open_B', '2idle_B', '3close_B')),
  WorldEffectSchoolSeason: lettered,
  WorldEffectSweetDress: lettered,
  WorldEffectDogBg: fixed({ back: usual('01') }, curtained('02')),
  WorldEffectMagicBg: lettered,
  WorldEffectChessBoardBg: { ...fixed(halves('01'), halves('02')), eitherEnds: true },
  WorldEffectChildhoodMemoryBg: varied(3, 'a', 'b'),
  WorldEffectSpringBlossomBg: {
    ...fixed({ back: usual('01up', '01down'), front: usual('01down', '01up') }, halves('02')),
    eitherEnds: true,
  },
  WorldEffectNaturalBg: varied(4, 'a', 'b'),
  WorldEffectPetTravelBg: { small: voyage('a'), big: voyage('b'), variants: 2, isLifted: true },
  WorldEffectMaskedBallBg: fixed(curtained('01'), curtained('02')),
  WorldEffectNavigatorBg: varied(3, 'A', 'B'),
  WorldEffectPlanetTravelBg: varied(3, 'a', 'b'),
  WorldEffectSummerBg: { ...fixed(halves('a_'), halves('b_')), isLifted: true },
  WorldEffectSummerGardenBg: plain('01', '02'),
  WorldEffectDreamGardenBg: plain('a', 'b'),
  WorldEffectFourSeasonsBg: plain('a', 'b'),
  WorldEffectEarlyWinterBg: { ...fixed(curtained('01', '_'), curtained('02', '_')), isLifted: true },
  WorldEffectWinterDreamBg: plain('01', '02'),
  WorldEffectDreamFlowerBg: { ...varied(2, '', ''), big: () => ({ back: usual('03') }) },
} satisfies Record<string, Script>;
