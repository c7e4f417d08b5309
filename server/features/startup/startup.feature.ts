import { allOf } from '../../services/feature';
import { days } from './days';
import { events } from './events';
import { gateway } from './gateway';
import { itemList } from './items';
import { login } from './login';
import { markers } from './markers';
import { redDots } from './red-dots';
import { settings } from './settings';
import { state } from './state';
import { serverSwitches } from './switches';

/** The login, and all that a client asks for before it shows the hall. */
export const startup = allOf(days, events, gateway, itemList, login, markers, redDots, settings, state, serverSwitches);
