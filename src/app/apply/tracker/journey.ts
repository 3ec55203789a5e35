import type { ComponentData } from '@app/core/api/component-data/component-data';
import type { LandingData, ProgressTrackerAnswer, StageAnswer } from '@wire/tracker';

const HEADER_MODULE = 'app-module-header';

export type StageEntry = ComponentData & { respData: StageAnswer | undefined };

export interface Journey {
  stages: StageEntry[];
  /** The index of the stage on which the page opens; -1 when the response names none of them. */
  landingIndex: number;
}

/** Joins the layout's modules with the page's response. The header gets no tab, whatever its position. */
export function journeyOf(modules: ComponentData[], answer: ProgressTrackerAnswer): Journey {
  const stages = modules
    .filter(({ moduleName }) => moduleName !== HEADER_MODULE)
    .map((module) => ({ ...module, respData: answer[module.moduleName] as StageAnswer | undefined }));
  return {
    stages,
    landingIndex: stages.findIndex(({ moduleName }) => moduleName === answer.landingStageName),
  };
}

/** The content of a stage's first component. `inLock` is among the components, and may come first. */
export const landingDataOf = ({ respData }: Pick<StageEntry, 'respData'>): LandingData =>
  Object.values(respData ?? {}).find((value) => value && typeof value === 'object') ?? {};
