/*
 * Defines the chat page from an ambassadors module and a chats module.
 */
import { page } from '../start/layout-entry';

export const chatLayout = page(
  'chat',
  ['app-module-ambassadors', ['ambassadors', 'Ambassadors']],
  ['app-module-chats', ['chats', 'My chats']],
);
