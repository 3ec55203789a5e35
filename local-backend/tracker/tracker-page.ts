/*
 * Builds the whole tracker page in one answer. The student's applications decide the landing
 * stage, the locks and the counts; each requested stage is then filled by running its tracker
 * components with the same call.
 */
import type { MicroComponentRequest } from '../../src/wire/component-data';
import type { ProgressTrackerAnswer, StageAnswer } from '../../src/wire/tracker';
import type { Call } from '../operation';
import { trackerComponents } from './components';
import { STAGES } from './layout';
import { type StatusName, type TrackedApplication, trackedOf } from './statuses';

/**
 * Positions serve as progress: find is 0, prepare 1 and studying 5.
 */
const ORDER: string[] = Object.values(STAGES);
const WITH_OFFER: StatusName[] = ['offered', 'accepted', 'finalised'];

export const asksForTrackerPage = ({ module_name, key_attributes }: MicroComponentRequest): boolean =>
  key_attributes.page_load === 'true' && module_name.some((name) => ORDER.includes(name));

/**
 * The leading 0 keeps Math.max from returning -Infinity for a student without applications.
 */
const furthestOf = (applications: TrackedApplication[]): number =>
  Math.max(0, ...applications.map(({ stage }) => ORDER.indexOf(stage)));

/** Opens on the stage of the course that was asked for, else on the furthest one. Later stages are locked. */
export function trackerPage(call: Call<MicroComponentRequest, unknown>): ProgressTrackerAnswer {
  const applications = trackedOf(call.student);
  // An unknown or absent course id leaves this empty, and the landing stage then falls back to all
  // applications.
  const forCourse = applications.filter(({ course }) => course.id === call.body.key_attributes.course_id);
  // Anybody may start preparing.
  const lastOpen = Math.max(furthestOf(applications), ORDER.indexOf(STAGES.prepare));

  const stageAnswer = (module: string): StageAnswer => ({
    ...Object.fromEntries(
      trackerComponents
        .filter((one) => one.module === module)
        .map((one) => [one.component, one.content(call)]),
    ),
    inLock: ORDER.indexOf(module) > lastOpen ? 'yes' : 'no',
  });
  // Filtering ORDER, not the request, gives journey order and drops unknown or repeated modules.
  const asked = ORDER.filter((module) => call.body.module_name.includes(module));

  return {
    landingStageName: ORDER[furthestOf(forCourse.length ? forCourse : applications)],
    universityAcceptedApplicationCount: applications.filter(({ status }) => WITH_OFFER.includes(status))
      .length,
    hasApplications: applications.length ? 'yes' : 'no',
    'app-module-header': {
      title: {
        header: 'Your journey',
        description: 'From the first course you like to your first week abroad.',
        heroImage: `${call.origin}/assets/scenes/travel.svg`,
      },
    },
    ...Object.fromEntries(asked.map((module) => [module, stageAnswer(module)])),
  };
}
