/*
 * Asks for each widget that the layouts place on a detail page, for every course, institution,
 * article and subject guide, and checks that the answers are complete. The request is built from
 * the layout itself, so a component added to a layout is covered at once. handle is called
 * directly, and one student is shared by all requests.
 */
import { components } from '../areas';
import { componentData } from '../component-data';
import { courses, institutions } from '../courses/catalogue';
import { Students } from '../students';
import type { MicroComponentResponse, PageSlots } from '../../src/wire/component-data';
import { articles, subjectGuides } from './library';
import { contentLayouts } from './page-layouts';

const students = new Students();
const student = students.add({ email: 'student@example.com' });
const operation = componentData(components);

it.each([
  ['course-detail', 'course_id', courses],
  ['institution-profile', 'institution_id', institutions],
  ['article-detail', 'article_id', articles],
  ['subject-article', 'article_id', subjectGuides],
])('fills every component of every %s page', async (page_name, idField, subjects) => {
  // The cast hides a missing layout from the compiler; Object.values would then throw and fail the
  // test.
  const slots = contentLayouts.find(({ pageName }) => pageName === page_name)?.[
    `app-page-${page_name}`
  ] as PageSlots;
  const modules = Object.values(slots).flatMap((slot) => Object.entries(slot));
  const component_name = Object.fromEntries(
    modules.map(([module, descriptors]) => [
      module,
      // The institution page's application header asks for "cta".
      Object.values(descriptors).filter(
        (one) => idField === 'course_id' || one['component-name'] !== 'sams-cta',
      ),
    ]),
  );
  for (const { id } of subjects) {
    // The computed key comes last and replaces one of the blank ids, so just one subject is open
    // per request.
    const key_attributes = {
      course_id: '',
      institution_id: '',
      article_id: '',
      destination: [],
      [idField]: id,
    };
    const call = {
      body: { page_name, component_name, key_attributes },
      query: {},
      student,
      students,
      email: '',
      origin: '',
    };
    // componentData leaves out unknown components without an error, which is why the number of
    // returned names is compared with the number asked for.
    const { result = {} } = (await operation.handle(call)) as MicroComponentResponse;
    for (const [module, descriptors] of Object.entries(component_name))
      expect(Object.keys(result[module] ?? {}), `${module} of ${id}`).toHaveLength(descriptors.length);
    const json = JSON.stringify(result);
    // JSON.stringify drops undefined fields and writes NaN as null, so a match here comes from a
    // missing value that was pasted into a text.
    expect(json, id).not.toMatch(/undefined|NaN|Invalid Date/);
    // Only the costs tab of the course without a fee is empty.
    expect(json.match(/"data":\[\]/g) ?? [], id).toHaveLength(Number(id === 'C1014'));
  }
});
