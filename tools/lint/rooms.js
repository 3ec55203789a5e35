import { dirname, relative, resolve } from 'node:path';

// The rooms of the house and what each may import. A feature is every other folder of src/app.
const COMMON = ['platform', 'ui', 'core'];
const MAY_IMPORT = {
  platform: [],
  ui: [],
  core: ['platform', 'ui'],
  layout: COMMON,
  shell: [...COMMON, 'layout'],
};
const FEATURE_MAY_IMPORT = [...COMMON, 'layout'];

// The only doors through which a feature is entered, always by import().
const DOORS = [/^shell\/.*routes\.ts$/, /^layout\/registries\//, /^core\/screens\.ts$/];

/** The room of a file below src/app: its first folder; the home page counts as a feature of its own. */
function roomOf(path) {
  const [first, second] = path.split('/');
  return first === 'layout' && second === 'home' ? 'layout/home' : first;
}

const isFeature = (room) => !(room in MAY_IMPORT);

function targetOf(source, file, app) {
  if (source.startsWith('@app/')) return source.slice('@app/'.length);
  if (!source.startsWith('.')) return null;
  const path = relative(app, resolve(dirname(file), source));
  return path.startsWith('..') ? null : path;
}

/** Holds the import direction that docs/architecture.md draws. */
export default {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const file = context.filename;
    const app = resolve(context.cwd, 'src/app');
    const from = relative(app, file);
    if (from.startsWith('..') || !from.includes('/')) return {};
    const room = roomOf(from);

    function check(node, source, lazy) {
      const target = targetOf(source, file, app);
      if (!target) return;
      const to = roomOf(target);
      if (to === room) {
        if (source.startsWith('@app/'))
          context.report({ node, message: `Import within ${room}/ by a relative path.` });
        return;
      }
      if (source.startsWith('.')) {
        context.report({ node, message: `Import ${to}/ as '@app/${target}'.` });
        return;
      }
      if (isFeature(to) && lazy && DOORS.some((door) => door.test(from))) return;
      const allowed = MAY_IMPORT[room] ?? FEATURE_MAY_IMPORT;
      if (!allowed.includes(to))
        context.report({ node, message: `${room}/ may not import ${to}/${lazy ? ' here' : ''}.` });
    }

    return {
      ImportDeclaration: (node) => check(node, node.source.value, false),
      ExportNamedDeclaration: (node) => node.source && check(node, node.source.value, false),
      ExportAllDeclaration: (node) => check(node, node.source.value, false),
      ImportExpression: (node) => node.source.type === 'Literal' && check(node, node.source.value, true),
    };
  },
};
