import { createServer } from 'node:net';

/** Ends this process when the port can't be used. `command` is for the advice: the npm script that takes a port. */
export async function checkPort(port, command) {
  try {
    await new Promise((resolve, reject) => {
      const probe = createServer().once('error', reject);
      // Also throws for what is no port at all.
      probe.listen(Number(port), 'localhost', () => probe.close(resolve));
    });
  } catch ({ code }) {
    console.error(`Port ${port} can't be used (${code}). Choose another one: ${command} -- 8200`);
    process.exit(1);
  }
}
