import { realpathSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

// All paths in the tools are relative to the project's folder. A URL's `pathname` would escape a space or an accent.
process.chdir(fileURLToPath(new URL('..', import.meta.url)));

/** Whether a script was started itself, and not imported by another. Call it with `import.meta.url`. */
export const isStarted = (url) => realpathSync(process.argv[1]) === fileURLToPath(url);
