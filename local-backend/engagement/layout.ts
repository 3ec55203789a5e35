/*
 * Describes which modules and components make up the event, scholarship and rewards pages, in
 * display order. The module and component names must equal those under which the handlers of this
 * folder are declared, since these pairs of names connect a page to its content.
 */
import { type Module, page } from '../start/layout-entry';

/**
 * Shared by the event and rewards pages, whose titles come from different handlers chosen by page
 * name.
 */
const header: Module = ['app-module-header', ['title', 'Title']];

export const engagementLayouts = [
  page('event-detail', header, [
    'app-module-content-hub',
    ['events-overview', 'Overview'],
    ['events-institution', 'Institutions'],
  ]),
  page('scholarship-listing', ['app-module', ['scholarship', 'Scholarships']]),
  page(
    'scholarship-detail',
    ['app-module', ['scholarship-title', 'Title']],
    ['app-module', ['about-scholarship', 'About this scholarship']],
    ['app-module', ['scholarship-eligibility', 'Eligibility criteria']],
    ['app-module', ['scholarship-application', 'Application details']],
    ['app-module', ['more-info', 'More information']],
    ['app-module', ['similar-scholarship', 'Similar scholarships']],
  ),
  page('zesora-rewards', header, ['app-module-kestrin-rewards', ['kestrin-rewards', 'Rewards']]),
  page('uvo-rewards', header, ['app-module-kestrin-rewards', ['uvo-rewards', 'Offers']]),
];
