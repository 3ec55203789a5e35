/*
 * Joins the event, scholarship and reward components into a single list.
 */
import { eventComponents } from './event-components';
import { rewardComponents } from './rewards';
import { scholarshipComponents } from './scholarship-components';

export const engagementComponents = [...eventComponents, ...scholarshipComponents, ...rewardComponents];
