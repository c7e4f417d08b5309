import { allOf, type Feature } from '../../services/feature';
import { blessing } from './blessing';
import { rocket } from './rocket';

/** Huawei's costume, which the wardrobes give, and WeChat's welfare week, whose days the client knows. */
const hostsOwn: Feature = ({ calendar, switches }) => {
  const huawei = calendar.always('huawei-costume');
  switches.add({ hw_login_reward_open: () => Boolean(huawei.effective), wx_welfare_week: true });
};

/** What players get for coming. */
export const signIn = allOf(rocket, blessing, hostsOwn);
