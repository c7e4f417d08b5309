/** A place where something new can wait, with the places that lie behind it. */
export interface RedDotNode {
  /**
   * Each name leads to another node of the same shape, so an empty object is a leaf and no place
   * needs a value of its own. `satisfies` checks the tree against this shape but keeps its literal
   * names, from which the paths are built.
   */
  readonly [name: string]: RedDotNode;
}

/** Every place of the game that shows a red dot. */
export const RedDotTreeRoot = {
  game: {
    world: {
      dynamic: {
        trend: {},
        detailsFood: { scenic: {}, food: {} },
        achievement: { title: {} },
        collectFortune: {},
      },
    },
    collect: {
      blockTab: { block: {} },
      skinTab: { skin: {}, search: {} },
      card: {},
    },
    menu: {
      notice: {},
      mail: { info: {}, mail: {} },
      community: { gameCircle: {}, drawVote: {} },
      friend: { friendApplication: {}, friendMessage: {} },
      personalInfo: { changeArea: {}, changeGender: {}, changeTitle: {} },
      ttGameStation: {},
    },
    planetChat: { planetChatUnread: {} },
    planet: {
      chat: { chatUnread: {}, offerTab: { offer: {} }, cardGain: {} },
      planetTask: { planetTaskReward: {}, planetTaskWeekReward: {} },
      planetInfo: {
        planetMembers: { planetMembersApplication: {} },
        planetDressUp: { furniture: { table: {}, ornaments: {}, floor: {} }, new: {} },
        wxGroupRedDot: {},
      },
      planetGameChoice: {
        planetZandor: {},
        planetMahjong: {},
        planetDragon: {},
        planetFennix: {},
        planetStackCard: {},
      },
    },
    invite: {},
    anniversaryBtn: {},
    anniversarySignIn: {},
    moonDragonBoat: {},
    annualSummary: {},
    moonDragonBoatUpdate: {},
    individual: { individualReward: {} },
    miboRally: {
      msg: { log: {}, gift: {} },
      redPacket: {},
      orderFinish: {},
      reward: {},
    },
    cardActivity: { giftBox: {}, starBox: {} },
    starFleetRaceActivity: {
      rewards: { scoreReward: {}, roomRankReward: {} },
      gacha: { newCoin: {} },
    },
    shop: { shopPlanetCoin: { shopPlanetCoinFree: {} }, shopVip: {} },
    wishBottle: { list: { my: {}, get: {} } },
    themeCake: { reward: {}, play: {} },
    drawSkinVote: {},
    linkageTask: {},
  },
  title: {},
  placeholder: {},
} satisfies RedDotNode;

/**
 * Builds the union of all paths by recursion. The lookup with `keyof` at the end turns the mapped
 * object into the union of its values. For `{ mail: { info: {}, mail: {} } }` that gives "mail",
 * "mail,info" and "mail,mail".
 */
type PathIn<Tree> = {
  /**
   * The bare name keeps inner places valid as paths, not only leaves. For a leaf the inner union
   * is `never`, which makes the whole template vanish, so no path ends in a comma.
   */
  [Name in keyof Tree & string]: Name | `${Name},${PathIn<Tree[Name]>}`;
}[keyof Tree & string];

/** The names down to a place: "game,menu,mail". */
export type RedDotPath = PathIn<typeof RedDotTreeRoot>;
