import { type NoData, ResStruct } from '#core/res-config';

const dialog = (name: string) => new ResStruct<NoData>(`mibo-shearing/prefab/mibo-shearing-${name}`);

export const resConfig = {
  MiboShearingMain: dialog('main'),
  MiboShearingHelp: dialog('help'),
  package: dialog('package'),
};
/** The game never opens this dialog, because there is no entrance before the hunt begins. */
export const preheatPop = dialog('preheat');
export const ENTRANCE = 'mibo-shearing/prefab/mibo-shearing-main-btn';

export const audioConfig = {
  shearingWool: 'mibo-shearing/audio/shearing-wool',
  bgm: 'mibo-shearing/audio/shearing-bgm',
};
export const TITLE = '咪波咪波寻宝节';
