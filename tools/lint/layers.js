import { dirname, relative, resolve } from 'node:path';

// The layers of src/app and what each may import. Every other folder of src/app is a feature.
const COMMON = ['platform', 'ui', 'core'];
const LAYER_IMPORTS = {
  platform: [],
  ui: [],
  core: ['platform', 'ui'],
  layout: COMMON,
  shell: [...COMMON, 'layout'],
};
const FEATURE_IMPORTS = [...COMMON, 'layout'];

/** The features whose `public/` folder a feature may import. It must stay free of cycles. */
const PUBLIC_IMPORTS = {
  search: ['courses'],
  contact: ['courses', 'offer-course'],
  content: ['courses', 'contact'],
  'offer-detailed': ['offer-course'],
  profile: ['offer-course'],
  'offer-profile': ['offer-course', 'courses'],
  apply: ['courses', 'offer-course', 'documents'],
  'layout/home': ['contact'],
};

/** Each group of core/ imports only the ones before it. The two facades in core/ itself come after all of them. */
const CORE_GROUPS = ['base', 'student', 'tracking', 'api', 'flows'];

/** Services with a method that belongs to a later group: they reach it by import(), and may name its types. */
const CORE_LAZY_IMPORTERS = [
  'core/student/session/session-end.ts',
  'core/tracking/analytics/analytics.service.ts',
  'core/tracking/attribution/adjust.service.ts',
  'core/api/account/sign-up.service.ts',
  'core/api/offers/oip.service.ts',
];

/** The only files that may load any part of a feature, always by import(). */
const ENTRY_POINTS = [/^shell\/.*routes\.ts$/, /^layout\/registries\//, /^core\/flows\/screens\.ts$/];

/** The layer or feature of a file below src/app: its first folder; the home page is a feature of its own. */
function layerOf(path) {
  const [first, second] = path.split('/');
  return first === 'layout' && second === 'home' ? 'layout/home' : first;
}

const isFeature = (layer) => !(layer in LAYER_IMPORTS);

function coreRankOf(path) {
  const rank = CORE_GROUPS.indexOf(path.split('/')[1]);
  return rank === -1 ? CORE_GROUPS.length : rank;
}

function targetOf(source, file, app) {
  if (source.startsWith('@app/')) return source.slice('@app/'.length);
  if (!source.startsWith('.')) return null;
  const path = relative(app, resolve(dirname(file), source));
  return path.startsWith('..') ? null : path;
}

function coreProblem(from, target, { lazy, typeOnly }) {
  const rank = coreRankOf(target);
  if (rank === CORE_GROUPS.length && from !== `${target}.spec.ts`)
    return 'Nothing in core/ imports a facade: inject the service behind it.';
  if (rank <= coreRankOf(from) || ((lazy || typeOnly) && CORE_LAZY_IMPORTERS.includes(from))) return null;
  return `core/${CORE_GROUPS[coreRankOf(from)]}/ may not import core/${CORE_GROUPS[rank]}/.`;
}

function problem(from, target, source, kind) {
  const [layer, to] = [layerOf(from), layerOf(target)];
  if (to === layer) {
    if (source.startsWith('@app/')) return `Import within ${layer}/ by a relative path.`;
    return layer === 'core' ? coreProblem(from, target, kind) : null;
  }
  if (source.startsWith('.')) return `Import ${to}/ as '@app/${target}'.`;
  if (isFeature(to) && kind.lazy && ENTRY_POINTS.some((entry) => entry.test(from))) return null;
  if (PUBLIC_IMPORTS[layer]?.includes(to))
    return target.startsWith(`${to}/public/`) ? null : `${layer}/ may import only ${to}/public/.`;
  if ((LAYER_IMPORTS[layer] ?? FEATURE_IMPORTS).includes(to)) return null;
  return `${layer}/ may not import ${to}/${kind.lazy ? ' here' : ''}.`;
}

/** Enforces the import direction that docs/architecture.md describes. */
export default {
  meta: { type: 'problem', schema: [] },
  create(context) {
    const file = context.filename;
    const app = resolve(context.cwd, 'src/app');
    const from = relative(app, file);
    if (from.startsWith('..') || !from.includes('/')) return {};

    function check(node, kind) {
      const source = node.source?.value;
      const target = typeof source === 'string' && targetOf(source, file, app);
      const message = target && problem(from, target, source, kind);
      if (message) context.report({ node, message });
    }

    return {
      ImportDeclaration: (node) => check(node, { typeOnly: node.importKind === 'type' }),
      ExportNamedDeclaration: (node) => check(node, {}),
      ExportAllDeclaration: (node) => check(node, {}),
      ImportExpression: (node) => check(node, { lazy: true }),
    };
  },
};
