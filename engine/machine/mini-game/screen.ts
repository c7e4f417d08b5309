import type { Size } from '../../geometry';
import type { Covered } from '../machine';
import type { Api } from './api';

export interface Screen {
  size: Size;
  pixelRatio: number;
  covered: Covered;
}

/** Where WeChat has its menu, from the right edge and the notch. Used for hosts that don't say where theirs is. */
const MENU = { right: 7, below: 6, width: 87, height: 32 };

/** Phones without a notch report the height of their status bar instead, though the package hides that bar. */
const STATUS_BAR = 24;

/** What the host says of its window now. */
export function measure(api: Api): Screen {
  const {
    windowWidth: width,
    windowHeight: height,
    pixelRatio,
    safeArea,
  } = api.getWindowInfo?.() ?? api.getSystemInfoSync();
  const top = safeArea?.top ?? 0;
  const told = api.getMenuButtonBoundingClientRect?.();
  const menu = told?.width
    ? { x: told.left, y: told.top, width: told.width, height: told.height }
    : { x: width - MENU.right - MENU.width, y: top + MENU.below, width: MENU.width, height: MENU.height };
  return {
    size: { width, height },
    // Beyond twice the sharpness nobody sees a difference, but every frame pays for it.
    pixelRatio: Math.min(2, pixelRatio || 1),
    covered: { top: top > STATUS_BAR ? top : 0, bottom: Math.max(0, height - (safeArea?.bottom ?? height)), menu },
  };
}
