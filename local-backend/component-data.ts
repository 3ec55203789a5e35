/*
 * Answers a page's request for widget content: the body names modules and the components wanted
 * from each, and the answer has the same two levels with the content filled in. A tracker page is
 * handed over before any lookup. Otherwise find picks a component per name, contentOf runs it and
 * checks what it returns, and the whole map goes back in one answer.
 */
import { type TSchema, Type } from '@sinclair/typebox';
import { type ComponentKeyAttributes, MicroComponentRequest } from '../src/wire/component-data';
import { ProgressTrackerAnswer } from '../src/wire/tracker';
import { courses, institutions } from './courses/catalogue';
import { type Component, operation, type Operation, Refusal } from './operation';
import { faultsOf } from './schema';
import { asksForTrackerPage, trackerPage } from './tracker/tracker-page';

const WidgetsAnswer = Type.Object({
  status: Type.Literal(200),
  result: Type.Record(Type.String(), Type.Record(Type.String(), Type.Unknown())),
  uvoProviderId: Type.Optional(Type.String()),
});
const Answer = Type.Union([WidgetsAnswer, ProgressTrackerAnswer]);

/** The single operation that serves the content of every layout-driven widget. */
export function componentData(components: Component[]): Operation {
  return operation<typeof MicroComponentRequest, TSchema, typeof Answer>(
    'POST',
    'v4/mobile-app/get-component-data',
    {
      body: MicroComponentRequest,
      result: Answer,
      handle(call) {
        if (asksForTrackerPage(call.body)) return trackerPage(call);
        const asked = Object.entries(call.body.component_name).map(([module, descriptors]) => {
          const names = descriptors.map((descriptor) => descriptor['component-name']);
          // find gives undefined for an unknown name and the empty list makes flatMap drop it, so
          // the answer lacks that component while its module stays, perhaps as an empty object.
          const found = names.flatMap((name) => find(components, module, name, call.body.page_name) ?? []);
          return [
            module,
            Object.fromEntries(found.map((one) => [one.component, contentOf(one, call)])),
          ] as const;
        });
        const uvoProviderId = providerOf(call.body.key_attributes);
        return { status: 200, result: Object.fromEntries(asked), uvoProviderId };
      },
    },
  );
}

/** The institution that a course or institution page is about. */
function providerOf({ course_id, institution_id }: ComponentKeyAttributes): string | undefined {
  const course = courses.find(({ id }) => id === course_id);
  // The course decides when both ids match something; when neither does, the result is undefined.
  return (course?.institution ?? institutions.find(({ id }) => id === institution_id))?.id;
}

function find(components: Component[], module: string, name: string, page = ''): Component | undefined {
  const named = components.filter((one) => one.module === module && one.component === name);
  // A component tied to this page beats one without pages, and one tied only to other pages is not
  // used as a substitute.
  return named.find(({ pages }) => pages?.includes(page)) ?? named.find(({ pages }) => !pages);
}

function contentOf(one: Component, call: Parameters<Component['content']>[0]): unknown {
  const content = one.content(call);
  // WidgetsAnswer lets content of any shape through, so the component's own schema is applied
  // here. The throw leaves handle, and one wrong component costs the page its other widgets too.
  const faults = faultsOf(one.result, content);
  if (faults) throw new Refusal(500, `The content of ${one.module}/${one.component} is wrong: ${faults}`);
  return content;
}
