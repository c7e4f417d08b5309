import { mainBtnPrefab } from '#live/button/button-prefabs';
import { MainFennixBtn } from './main-fennix-btn';

export default mainBtnPrefab(
  MainFennixBtn,
  { name: '限时免费', picture: 'fennix-entrance/sign', paint: 'mint' },
  'fennix-entrance',
);
