import { C2LS_ViewedBackFlowSkin, LS2C_ViewedBackFlowSkin_Ack as ViewedAck } from '#messages/activity';
import { allOf, type Feature } from '../../services/feature';
import { aCostume } from '../../services/gifts';
import { lottery } from './lottery';

/** Gives the costume of the welcome when that is first shown. */
const welcome: Feature = ({ messages, returners, wallet }) => {
  messages.on('logic', C2LS_ViewedBackFlowSkin, (_, { uid }) => {
    if (!returners.of(uid)) return new ViewedAck({ code: ViewedAck.AckCode.Fail });
    const costume = returners.takeWelcome(uid);
    if (costume) wallet.grant(uid, [aCostume(costume)], 'returning');
    return new ViewedAck({ code: ViewedAck.AckCode.Success });
  });
};

/** What players get when they come back after a week or more. */
export const returning = allOf(welcome, lottery);
