/*
 * Describes the journey's stages in one constant table and derives two lookups from it. A module
 * name leads through `stageOf` to the label, prompt and flag of its stage, and `flagsShowing`
 * turns a flag into the full set of flags that makes one panel visible.
 */
import type { ProgressTrackerFlags } from '@app/core/base/event-bus/event-values';

/**
 * The prompt widget builds its session keys from these names, as 'decisionClick' from 'decision',
 * so a rename changes the stored keys too.
 */
export type StageFlag = keyof ProgressTrackerFlags;

/** The six stages of the journey. The page layout decides which of them show, and in which order. */
export const STAGES = [
  {
    moduleName: 'app-module-find-the-right-course',
    flag: 'rightCourse',
    label: 'applicationStatusPage.rightCourse',
    labelId: 'progressTracker-findTheRightCourse',
    // Its prompt holds a link, so the text is in the template.
    prompt: undefined,
  },
  {
    moduleName: 'app-module-prepare-your-application',
    flag: 'prepareApplication',
    label: 'applicationStatusPage.prepareYourApplications',
    labelId: 'progressTracker-prepareYourApplication',
    prompt: 'applicationStatusPage.yourApplicationPrompt',
  },
  {
    moduleName: 'app-module-track-your-application',
    flag: 'trackApplication',
    label: 'applicationStatusPage.trackYourApplications',
    labelId: 'progressTracker-trackYourApplication',
    prompt: 'applicationStatusPage.trackApplicationPrompt',
  },
  {
    moduleName: 'app-module-your-decision',
    flag: 'decision',
    label: 'applicationStatusPage.yourDecision',
    labelId: 'progressTracker-yourDecision',
    prompt: 'applicationStatusPage.yourDecisionPrompt',
  },
  {
    moduleName: 'app-module-before-you-start',
    flag: 'beforeStart',
    label: 'applicationStatusPage.beforeYouStart',
    labelId: 'progressTracker-beforeYouStart',
    prompt: 'applicationStatusPage.beforeYouStartPrompt',
  },
  {
    moduleName: 'app-module-while-you-are-studying',
    flag: 'whileStudying',
    label: 'applicationStatusPage.whileYoureStudying',
    labelId: 'progressTracker-whileYouAreStudying',
    prompt: 'applicationStatusPage.whileStudyingPrompt',
  },
] as const;

/**
 * Gives undefined for a module name outside the table, which callers have to handle.
 */
export const stageOf = (moduleName: string): (typeof STAGES)[number] | undefined =>
  STAGES.find((stage) => stage.moduleName === moduleName);

/**
 * flagsShowing('decision') sets decision to true and the other five to false. A new flag needs an
 * entry in STAGES: because of the cast, the compiler would not notice that it is missing from the
 * result.
 */
export const flagsShowing = (shown: StageFlag): ProgressTrackerFlags =>
  Object.fromEntries(STAGES.map(({ flag }) => [flag, flag === shown])) as ProgressTrackerFlags;
