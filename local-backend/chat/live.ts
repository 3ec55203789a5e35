/*
 * Accepts WebSockets at /chat on the app's own HTTP server and ties each one to the conversation
 * named by its dialogId.
 */
import type { FastifyInstance } from 'fastify';
import { WebSocketServer } from 'ws';
import { conversationById } from './conversations';

/** Sends what is new in a conversation to everybody who has it open. */
export function serveLiveChat(app: FastifyInstance): void {
  const sockets = new WebSocketServer({ server: app.server, path: '/chat' });
  sockets.on('connection', (socket, { url = '' }) => {
    const dialogId = new URL(url, 'ws://localhost').searchParams.get('dialogId') ?? '';
    const conversation = conversationById(dialogId);
    if (!conversation) return socket.close(4404, 'There is no such conversation');
    // Listening sends unread messages right away and returns the function that unsubscribes, which
    // becomes the close handler. Without it the conversation would keep writing to a closed
    // socket.
    socket.on(
      'close',
      conversation.listen((frame) => socket.send(JSON.stringify(frame))),
    );
  });
  // Open sockets would keep the HTTP server from finishing its close, so they are ended first.
  app.addHook('preClose', (done) => {
    for (const socket of sockets.clients) socket.terminate();
    done();
  });
}
