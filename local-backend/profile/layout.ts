/*
 * Lists the modules, and the components inside them, that make up the profile page and the two
 * matching pages.
 */
import { type Module, page } from '../start/layout-entry';

/**
 * All three pages share this entry, but its content differs by page: cards.ts answers 'title' for
 * 'user-profile', and quick-match.ts answers it for both 'match-me' pages, each through onPages.
 */
const header: Module = ['app-module-header', ['title', 'Title']];

export const profileLayout = [
  page(
    'user-profile',
    header,
    ['app-module-details', ['personal-information', 'Personal information'], ['password', 'Password']],
    [
      'app-module-interests',
      ['countries', 'Countries'],
      ['subject-areas', 'Subjects'],
      ['study-level', 'Study level'],
      ['intake-year', 'Intake year'],
    ],
    [
      'app-module-education',
      ['education', 'Education'],
      ['english-language-test', 'English language test'],
      ['admission-test', 'Admission test'],
    ],
    ['app-module-documents', ['documents', 'Documents']],
    ['app-module-kestrin-rewards', ['kestrin-rewards', 'Your Rewards']],
  ),
  page(
    'match-me',
    header,
    ['app-module-explainer-copy', ['copy', 'About Tivrel']],
    ['app-module-zipway-courses', ['matched-courses', 'Matched courses']],
  ),
  page('match-me-qualification-incomplete', header),
];
