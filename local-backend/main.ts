/*
 * Starts the backend from the command line and prints its messages to the terminal.
 */
import { resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { readMessages } from './mailbox';
import { createBackend } from './server';

const { values } = parseArgs({
  options: { port: { type: 'string', default: '8100' }, app: { type: 'string' } },
});

/**
 * A relative folder is resolved against the working directory; without the option, undefined is
 * passed on.
 */
const backend = await createBackend({ app: values.app && resolve(values.app) });
// This machine only: the sample accounts have known passwords.
await backend.listen({ port: Number(values.port), host: 'localhost' });
// Until a reader is set, the mailbox drops its messages silently.
readMessages((to, text) => console.log(`Message to ${to}: ${text}`));
console.log(
  values.app
    ? `\nOpen http://localhost:${values.port} and sign in as amara@example.com with the password Horizon-26.\n`
    : `The local backend is ready on port ${values.port}.`,
);
