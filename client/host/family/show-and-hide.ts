import { report } from '#engine';
import type { AppApi } from '../app-api';
import type { LaunchOptions } from '../launch-options';

/** Called when the player leaves the game or comes back. On coming back it gets the launch options. */
export type ShowCall = (options?: LaunchOptions) => void;

/** A list of functions in the order in which they were added. It may hold the same one twice. */
function callList() {
  const calls: ShowCall[] = [];
  return {
    calls,
    add(call?: ShowCall): void {
      if (call) calls.push(call);
    },
    remove(call: ShowCall): void {
      if (calls.includes(call)) calls.splice(calls.indexOf(call), 1);
    },
  };
}

function tellAll(calls: ShowCall[], options?: LaunchOptions): void {
  for (const call of calls) {
    try {
      call(options);
    } catch (error) {
      report(error);
    }
  }
}

/** The listeners for when the app shows and hides the game: first the lasting ones, then those for one time. */
export function showAndHide(app: AppApi) {
  const [show, showOnce, hide, hideOnce] = [callList(), callList(), callList(), callList()];
  const listen = (event: string, always: ShowCall[], once: ShowCall[]) =>
    app.tryCall(event, (options?: LaunchOptions) => {
      tellAll([...always], options);
      tellAll(once.splice(0), options);
    });
  return {
    registerShowHide(): void {
      listen('onShow', show.calls, showOnce.calls);
      listen('onHide', hide.calls, hideOnce.calls);
    },
    setOnShow: show.add,
    setOffShow: show.remove,
    setOnShowOnce: showOnce.add,
    setOffShowOnce: showOnce.remove,
    setOnHide: hide.add,
    setOffHide: hide.remove,
    setOnHideOnce: hideOnce.add,
    setOffHideOnce: hideOnce.remove,
  };
}

export type ShowAndHide = ReturnType<typeof showAndHide>;
