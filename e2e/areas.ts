import { readFileSync } from 'node:fs';

const SHELL = 'shell';

// Read as text: tests have to be declared before there is a browser that could load the routes.
const source = readFileSync(new URL('../src/app/shell/area-routes.ts', import.meta.url), 'utf8');

/** The folder of `src/app/` that each loader of `area-routes.ts` imports from. */
const areaByLoader = new Map(
  source.split(/^ {2}(?=\w+:)/m).flatMap((entry) => {
    const [, loader, area] = entry.match(/^(\w+):[^]*?import\(\s*'@app\/([\w-]+)/) ?? [];
    return loader && area ? [[loader, area] as const] : [];
  }),
);

export const AREAS = [...new Set([SHELL, ...areaByLoader.values()])];

/** The area of a page, by the innermost loader that leads to it. A page that no area claims is the shell's. */
export const areaOf = (loaders: string[]): string =>
  loaders.map((loader) => areaByLoader.get(loader)).findLast(Boolean) ?? SHELL;
