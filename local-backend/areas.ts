import { accountOperations } from './account/operations';
import { courseComponents, courseOperations } from './courses/operations';
import { homeOperations } from './home/operations';
import { legalOperations } from './legal/operations';
import type { Component, Operation } from './operation';
import { startOperations } from './start/operations';

/** Every area of the backend: its operations, and the content of the widgets that belong to it. */
export const operations: Operation[] = [
  ...startOperations,
  ...accountOperations,
  ...courseOperations,
  ...homeOperations,
  ...legalOperations,
];

export const components: Component[] = [...courseComponents];
