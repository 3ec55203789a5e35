import { readdirSync, readFileSync } from 'node:fs';

const ICON_CHUNK = /^var [\w$]+="data:image\/svg\+xml;utf8,<svg/;
const BARE_IMPORT = /import"\.\/chunk-[^"]+";/g;
const NAMED_IMPORT = /import\{([^}]+)\}from"\.\/(chunk-[^"]+)";/g;
const ICON = '\0icon:';

export const isIcon = (id) => id.startsWith(ICON);

/** The exports of each chunk that holds nothing but icons, by file name. */
async function readIconChunks(folder) {
  const chunks = new Map();
  for (const file of readdirSync(folder).filter((name) => name.endsWith('.js'))) {
    const code = readFileSync(`${folder}/${file}`, 'utf8').replace(BARE_IMPORT, '');
    if (ICON_CHUNK.test(code))
      chunks.set(file, await import(`data:text/javascript,${encodeURIComponent(code)}`));
  }
  return chunks;
}

/**
 * A Rolldown plugin for Angular's minified chunks, which import more than they use:
 * - every chunk that one of Ionic's index files could reach, for side effects that none of them has;
 * - one chunk with all icons of the app. Each icon becomes a module of its own.
 */
export async function trimImports(folder) {
  const iconChunks = await readIconChunks(folder);
  const importIcon = (file, specifier) => {
    const [exported, local = exported] = specifier.split(' as ');
    return `import ${local} from ${JSON.stringify(`${ICON}${file}:${exported}`)};`;
  };
  return {
    name: 'trim-imports',
    resolveId: (id) => (isIcon(id) ? id : null),
    load(id) {
      if (!isIcon(id)) return null;
      const [, file, exported] = id.split(':');
      return `export default ${JSON.stringify(iconChunks.get(file)[exported])};`;
    },
    transform: (code) =>
      code.replace(BARE_IMPORT, '').replace(NAMED_IMPORT, (whole, specifiers, file) =>
        iconChunks.has(file)
          ? specifiers
              .split(',')
              .map((one) => importIcon(file, one))
              .join('')
          : whole,
      ),
  };
}
