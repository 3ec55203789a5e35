import { AmbassadorListAnswer, ChatActionRequest } from '../../src/wire/chat';
import { operation, Refusal } from '../operation';

export const chatOperations = [
  operation('POST', 'v4/mobile-app/peer-to-peer/chat', {
    body: ChatActionRequest,
    result: AmbassadorListAnswer,
    handle({ body }) {
      if (body.action !== 'get_all_ambassadors') throw new Refusal(501, `No "${body.action}" yet`);
      return { isAmbassadorAvailable: 'yes' as const };
    },
  }),
];
