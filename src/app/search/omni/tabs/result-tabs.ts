import { inject, Injectable } from '@angular/core';
import { type ComponentData, wrapComponents } from '@app/core/api/component-data/component-data';
import { MicroService } from '@app/core/api/component-data/micro.service';
import type { OmniSearch } from '@app/core/api/courses/omni-courses';
import { PagedList } from '@app/core/base/async/paged-list';
import { answerOf } from '@app/core/base/http/answer-of';
import { UiUtilService } from '@app/core/ui-util.service';
import type { MicroComponentDescriptor, MicroComponentRequest } from '@wire/component-data';
import type { CourseFilterSelection, FilteredCourses } from '@wire/course-filters';
import type { ResultKind } from '../result-kinds';
import { courseCards, type ResultCard, type ResultPage, resultPage } from './result-cards';

export interface OmniResultTab {
  kind: ResultKind;
  label: string;
  list: PagedList<ResultCard>;
}

/** The first page came with the results page's own request, and it alone says how many there are. */
function tabOf(first: ResultPage, fetchCards: (pageNo: number) => Promise<ResultCard[]>): OmniResultTab {
  const list = new PagedList<ResultCard>('more results', async (pageNo) => ({
    items: pageNo === 1 ? first.cards : await fetchCards(pageNo),
    hasMore: pageNo < first.pageCount,
  }));
  void list.loadMore();
  return { kind: first.kind, label: first.label || first.kind, list };
}

/** A copy for each page: the requests of several tabs can be on their way at once. */
function furtherPageRequest(
  request: MicroComponentRequest,
  components: ReturnType<typeof wrapComponents>,
  pageNo: number,
  { kind, filteredInstitutionList }: ResultPage,
): MicroComponentRequest {
  const copy = structuredClone({ ...request, ...components });
  const { search_criteria: criteria } = Object.assign(copy.key_attributes, { page_no: String(pageNo) });
  if (criteria && kind === 'institution') criteria.filtered_institution_list = filteredInstitutionList ?? '';
  return copy;
}

/** Builds the tabs of one results widget and fetches their further pages. */
@Injectable()
export class ResultTabs {
  private readonly microService = inject(MicroService);
  private readonly uiUtil = inject(UiUtilService);
  private readonly institutionNames = new Map<string, string>();

  /** One tab for each component that has results, in layout order. */
  ofSearch(data: ComponentData): OmniResultTab[] {
    return data.moduleData.flatMap((descriptor) => {
      const first = resultPage(data.responseData, descriptor['component-name']);
      return first?.cards.length
        ? tabOf(first, (pageNo) => this.fetchCards(data, descriptor, pageNo, first))
        : [];
    });
  }

  ofFilteredCourses(
    list: FilteredCourses,
    filters: CourseFilterSelection,
    search: OmniSearch,
  ): OmniResultTab {
    const first = {
      kind: 'courses',
      label: list.tabDisplayName,
      cards: courseCards(list.courses),
      pageCount: list.totalNumberOfPages,
    } as const;
    return tabOf(first, async (pageNo) => {
      const answer = await this.uiUtil.getFilteredCoursesCall(null, pageNo, filters, search);
      return courseCards(answer.result?.[0]?.courses);
    });
  }

  private async fetchCards(
    { inPayLoad, moduleName }: ComponentData,
    descriptor: MicroComponentDescriptor,
    pageNo: number,
    first: ResultPage,
  ): Promise<ResultCard[]> {
    if (!inPayLoad) return [];
    const request = furtherPageRequest(inPayLoad, wrapComponents(moduleName, [descriptor]), pageNo, first);
    const answer = await answerOf(this.microService.getMicroComponentData(request));
    const cards = resultPage(answer?.result?.[moduleName], descriptor['component-name'])?.cards ?? [];
    this.shareInstitutions(cards);
    return cards;
  }

  /** The course filter modal adds these to its own institutions. */
  private shareInstitutions(cards: ResultCard[]): void {
    const courses = cards.flatMap((card) => (card.kind === 'courses' ? card.item : []));
    if (!courses.length) return;
    for (const course of courses) this.institutionNames.set(course.uvoInstitutionId, course.institutionName);
    this.uiUtil.passingInstitutionNames.next(
      [...this.institutionNames].map(([institutionId, institutionName]) => ({
        institutionId,
        institutionName,
      })),
    );
  }
}
