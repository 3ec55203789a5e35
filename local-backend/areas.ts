/*
 * Gathers the lists that the areas export into two flat arrays, one of operations and one of
 * widget components. An area takes part only through its spread here: chat and legal give
 * operations, tracker and engagement give components, documents and home give both. The spreads
 * copy the entries once, when this module loads, so an entry that an area adds to its own list
 * later does not show up here. The live chat socket is not an operation and is set up apart from
 * these lists.
 */
import { deletionOperations } from './account/deletion';
import { accountOperations } from './account/operations';
import { applicationOperations } from './application/operations';
import { chatOperations } from './chat/operations';
import { contentComponents } from './content/operations';
import { courseComponents } from './courses/lists';
import { courseOperations } from './courses/operations';
import { documentComponents, documentOperations } from './documents/operations';
import { engagementComponents } from './engagement/operations';
import { enquiryOperations } from './enquiry/operations';
import { homeComponents, homeOperations } from './home/operations';
import { legalOperations } from './legal/operations';
import { messageOperations } from './messages/operations';
import { offerOperations } from './offers/operations';
import { onboardingOperations } from './onboarding/operations';
import type { Component, Operation } from './operation';
import { profileCards } from './profile/cards';
import { quickMatchComponents } from './profile/quick-match';
import { profileOperations } from './profile/operations';
import { searchOperations } from './search/operations';
import { searchComponents } from './search/results';
import { startOperations } from './start/operations';
import { trackerComponents } from './tracker/components';

/** Every area of the backend: its operations, and the content of the widgets that belong to it. */
export const operations: Operation[] = [
  ...startOperations,
  ...accountOperations,
  ...deletionOperations,
  ...courseOperations,
  ...homeOperations,
  ...legalOperations,
  ...documentOperations,
  ...messageOperations,
  ...offerOperations,
  ...onboardingOperations,
  ...profileOperations,
  ...searchOperations,
  ...enquiryOperations,
  ...applicationOperations,
  ...chatOperations,
];

/**
 * Kept apart from the operations because the entries have another type. The profile area fills it
 * from two modules, its cards and its quick match.
 */
export const components: Component[] = [
  ...documentComponents,
  ...homeComponents,
  ...trackerComponents,
  ...courseComponents,
  ...searchComponents,
  ...profileCards,
  ...quickMatchComponents,
  ...contentComponents,
  ...engagementComponents,
];
