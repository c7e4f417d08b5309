import { allOf } from '../../services/feature';
import { guildTalk } from './guild-talk';
import { privateChat } from './private-chat';

/** Players write to their friends, and to their guild. */
export const chat = allOf(privateChat, guildTalk);
