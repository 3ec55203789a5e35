import { existsSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';

const ALIASES = { '@app/': 'src/app', '@wire/': 'src/wire', '@environments/': 'src/environments' };

/** `import 'x'`, `import ... from 'x'` and `export ... from 'x'` as Prettier writes them, but not `import('x')`. */
const STATIC_IMPORT = /^(?:import|(?:import|export)\s[\w\s{},*$]*?\sfrom) '([^']+)'/gm;

/** The project file that an import names; undefined for a package. */
function fileOf(source, importer, root) {
  const alias = Object.keys(ALIASES).find((prefix) => source.startsWith(prefix));
  if (!alias && !source.startsWith('.')) return undefined;
  const path = alias
    ? join(root, ALIASES[alias], source.slice(alias.length))
    : resolve(dirname(importer), source);
  return [`${path}.ts`, join(path, 'index.ts'), path].find((file) => existsSync(file));
}

/** Each file's imports with the time of its last change: an editor keeps ESLint running while files change. */
const cache = new Map();

function importsOf(file, root) {
  const stats = statSync(file, { throwIfNoEntry: false });
  if (!stats?.isFile()) return [];
  if (cache.get(file)?.changedAt !== stats.mtimeMs) {
    const sources = [...readFileSync(file, 'utf8').matchAll(STATIC_IMPORT)].map(([, source]) => source);
    const imports = sources.flatMap((source) => fileOf(source, file, root) ?? []);
    cache.set(file, { changedAt: stats.mtimeMs, imports });
  }
  return cache.get(file).imports;
}

/** Forbids cycles of static imports, also of those that import only types. */
export default {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const { filename, cwd } = context;
    const visited = new Set();

    /** The chain of imports from `file` to the linted file. */
    function chainBack(file) {
      if (file === filename) return [file];
      if (visited.has(file)) return undefined;
      visited.add(file);
      for (const next of importsOf(file, cwd)) {
        const chain = chainBack(next);
        if (chain) return [file, ...chain];
      }
      return undefined;
    }

    function check(node) {
      const target = node.source && fileOf(node.source.value, filename, cwd);
      const chain = target && chainBack(target);
      if (!chain) return;
      const files = chain.map((file) => relative(cwd, file)).join(' -> ');
      context.report({
        node,
        message: `Import cycle: ${files}. Move what both need into a file of its own.`,
      });
    }

    return { ImportDeclaration: check, ExportNamedDeclaration: check, ExportAllDeclaration: check };
  },
};
