/*
 * Adds a test route that writes ambassador messages into a student's conversation at once, without
 * a question or the usual delay.
 */
import type { FastifyInstance } from 'fastify';
import type { Students } from '../students';
import { ambassadors } from './ambassadors';
import { conversationWith } from './conversations';

interface AmbassadorMessages {
  email: string;
  ambassadorId: string;
  texts: string[];
}

/** Lets a browser test write in the name of an ambassador. */
export function chatTestRoutes(app: FastifyInstance, students: Students): void {
  app.post<{ Body: AmbassadorMessages }>('/test/chat', ({ body }, reply) => {
    const student = students.byEmail(body.email);
    const ambassador = ambassadors.find(({ id }) => id === body.ambassadorId);
    if (!student || !ambassador) return reply.code(404).send({});
    // Starts the conversation if there is none yet, without asking for the consents that the
    // history action requires.
    const conversation = conversationWith(student, ambassador);
    // Each text counts as unread until a listener or the history takes it. A closed conversation
    // ignores them.
    for (const text of body.texts) conversation.reply(text);
    return { dialogId: conversation.dialogId };
  });
}
