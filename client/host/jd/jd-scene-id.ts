/** The ways by which players come to the game, as JD names them. */
export enum JDSceneID {
  JD_TASK_HAPPY_DIG = '4-00-9dadev',
  JD_TASK_FARM_ROULETTE = '4-00-hsv85y',
  JD_WANGWANG_MANOR = '4-00-p8bn93',
  JD_T_GAME_CENTER = '4-00-mxt9kn',
  JD_DESKTOP_WIDGET = '4-00-elir5a',
  JD_EXTERNAL_AD = '4-00-m4icpr',
  JD_TASK_BEAN_BROWSE = '4-00-viiclu',
  JD_TASK_EARN_RED_PACKET = '4-00-d0k0l6',
  JD_PET_WANGWANG = '4-00-cdtpnj',
  JD_APP_SEARCH = '4-00-rpfqw3',
  JD_GAME = '4-00-fc3v0f',
  JD_FARM = '4-00-fexhx4',
  JD_MINIGAME_CENTER = '4-00-qzx1hp',
  JD_GAME_CENTER_HISTORY = '2-00-000002',
  JD_GAME_DEFAULT = '2-00-000000',
  JD_SHARE_MIDDLE_PAGE = '2-00-000001',
  JD_GAME_EXTERNAL_SHARE = '2-01-000002',
  JD_GAME_FAST_ZONE = '2-01-000001',
  JD_GAME_SEARCH_JINGANG = '2-01-000004',
  JD_GAME_COMMAND_OPEN = '2-01-000003',
  JD_GAME_CHANNEL = '2-01-000005',
}

/**
 * The element type is `unknown` because `includes` on an array of the enum's own type would not
 * accept a scene of unknown type.
 */
const AD_CONVERT_SCENE: unknown[] = [JDSceneID.JD_EXTERNAL_AD];
const JD_SHARE_SCENE: unknown[] = [JDSceneID.JD_SHARE_MIDDLE_PAGE, JDSceneID.JD_GAME_EXTERNAL_SHARE];

/**
 * '4-00-m4icpr' gives true. Nothing is converted, so undefined, a number or other spelling gives
 * false.
 */
export const checkIsAdConvertScene = (scene: unknown): boolean => AD_CONVERT_SCENE.includes(scene);
/**
 * '2-00-000001' and '2-01-000002' give true; '2-01-000001' differs in its last digit and gives
 * false.
 */
export const checkIsJDShareScene = (scene: unknown): boolean => JD_SHARE_SCENE.includes(scene);
