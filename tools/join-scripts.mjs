import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { rolldown } from 'rolldown';
import { isIcon, trimImports } from './trim-imports.mjs';

/** The screens that start-up can end on, by the export names of their components. */
const FIRST = {
  welcome: ['AuthenticationModule'],
  home: [
    'HomeCourses',
    'TabsPageModule',
    'HomePageModule',
    'NbaBlueboxComponent',
    'IconsComponent',
    'RecentlyViewedCoursesComponent',
    'EventsInHomeComponent',
    'FeaturedSectionComponent',
    'ScholarshipInHomeComponent',
    'HomeNotificationsComponent',
  ],
};

/** What every start imports lazily, whichever screen it ends on. The last one is Ionic's, for its router outlet. */
const WITH_EVERY_FIRST = ['Background', 'NoConnectionPageModule', 'ImageFiles', 'createSwipeBackGesture'];

/** What the PDF library would load to render HTML and SVG, which the app never asks of it. Also in angular.json. */
const UNUSED_BY_PDF = ['canvg', 'html2canvas'];

const SETTINGS = {
  // Angular has minified the scripts already, but names that were exported can be shortened once they are joined.
  minify: { mangle: true, compress: false },
  entryFileNames: 'main-[hash].js',
  chunkFileNames: '[name]-[hash].js',
};

/**
 * Asks the web view to compile a whole script eagerly, on a background thread. Otherwise each function is compiled
 * when it is first called, which is a third of all that a phone does for its first screen.
 */
const COMPILE_WHOLE = '//# allFunctionsCalledOnLoad\n';

/**
 * Angular splits the app into well over a hundred scripts, and each costs a slow phone a few milliseconds. This joins
 * them so that a first screen needs few: the start-up code, one shared by both first screens, and its own. Their names
 * are written into the page, so that they load in parallel.
 */
export async function joinScripts(folder) {
  const index = `${folder}/index.html`;
  let page = readFileSync(index, 'utf8');
  const [, main] = page.match(/src="(main-[^"]+)"/);
  const modules = new Map();
  const bundle = await rolldown({
    input: `${folder}/${main}`,
    external: UNUSED_BY_PDF,
    plugins: [
      await trimImports(folder),
      { name: 'graph', moduleParsed: (info) => void modules.set(info.id, info) },
    ],
    preserveEntrySignatures: 'allow-extension',
    checks: { pluginTimings: false },
  });
  // The first run only fills `modules`.
  await bundle.generate(SETTINGS);

  const exporterOf = (name) => {
    const found = [...modules.values()].find(({ exports }) => exports.includes(name));
    if (!found) throw new Error(`No script exports ${name}.`);
    return found.id;
  };
  const withImports = (roots) => {
    const ids = new Set(roots);
    // The set grows during the loop: a module's imports are visited next.
    for (const id of ids) for (const imported of modules.get(id)?.importedIds ?? []) ids.add(imported);
    return ids;
  };
  const entry = [...modules.keys()].find((id) => id.endsWith(main));
  const start = withImports([entry]);
  const welcome = withImports([...FIRST.welcome, ...WITH_EVERY_FIRST].map(exporterOf));
  const home = withImports([...FIRST.home, ...WITH_EVERY_FIRST].map(exporterOf));
  const groups = [
    { name: 'start', test: (id) => start.has(id) && id !== entry },
    { name: 'first', test: (id) => welcome.has(id) && home.has(id) },
    { name: 'welcome', test: (id) => welcome.has(id) },
    { name: 'home', test: (id) => home.has(id) },
  ];
  const { output: joined } = await bundle.generate({
    ...SETTINGS,
    codeSplitting: {
      groups: [...groups, { name: 'icons', test: isIcon }],
      includeDependenciesRecursively: false,
    },
  });
  await bundle.close();

  for (const file of readdirSync(folder)) if (/^(main|chunk)-.*\.js$/.test(file)) rmSync(`${folder}/${file}`);
  const isOfStart = ({ isEntry, name }) => isEntry || groups.some((group) => group.name === name);
  for (const script of joined)
    writeFileSync(`${folder}/${script.fileName}`, (isOfStart(script) ? COMPILE_WHOLE : '') + script.code);
  const replace = (part, by) => {
    if (!page.includes(part)) throw new Error(`index.html lacks "${part}".`);
    page = page.replace(part, by);
  };
  const { fileName: newMain, imports: mainImports } = joined.find(({ isEntry }) => isEntry);
  replace(main, newMain);
  for (const first of Object.keys(FIRST)) {
    const { fileName, imports } = joined.find(({ name }) => name === first);
    const files = [fileName, ...imports.filter((file) => file !== newMain && !mainImports.includes(file))];
    replace(`${first}: []`, `${first}: ${JSON.stringify(files)}`);
  }
  page = page.replace(/ *<link rel="modulepreload"[^>]*>\n?/g, '');
  const preloads = mainImports.map((file) => `<link rel="modulepreload" href="${file}">`);
  replace('</head>', `${preloads.join('')}</head>`);
  // The opening frame has styles of its own, and is drawn before the app's style sheet has loaded.
  const [styles] = page.match(/<link rel="stylesheet"[^>]*>/);
  page = page.replace(styles, '').replace('<app-root>', `${styles}<app-root>`);
  writeFileSync(index, withPushScript(page, folder));
}

/**
 * Puts the push script into the page, which saves a slow phone a request. Its file stays, though nothing loads it: a
 * live update compares the files beside the page, and would miss a build in which only this script has changed.
 */
function withPushScript(page, folder) {
  const [tag, file] = page.match(/<script src="(push-[^"]+)" defer><\/script>/);
  const code = readFileSync(`${folder}/${file}`, 'utf8');
  return page.replace(tag, () => `<script>${code}</script>`);
}
