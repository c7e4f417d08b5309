import { Platform } from '#core/environment/platform-utils';
import { playIn } from '#host/testing';
import { plugIn } from '#live/feature-file';
import { guestOfHall } from '#live/testing';
import { scene } from '#testing';
import button from './pre-newyear-btn.prefab';

export default {
  'plain-button': scene({ after: 1 }, ({ backToHall }) => {
    playIn(Platform.wx);
    plugIn(guestOfHall(button));
    return backToHall();
  }),
};
