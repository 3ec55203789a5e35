/*
 * Joins the components of the header, tabs, lists, articles and guides into one array, in the
 * order spread here.
 */
import { articleComponents } from './article-components';
import { guideComponents } from './guide-components';
import { headerComponents } from './header-components';
import { listComponents } from './list-components';
import { tabComponents } from './tab-components';

export const contentComponents = [
  ...headerComponents,
  ...tabComponents,
  ...listComponents,
  ...articleComponents,
  ...guideComponents,
];
