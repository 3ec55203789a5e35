/*
 * Writes the longer texts about courses and institutions as HTML, from the catalogue, the subject
 * profiles and made-up figures. figure derives each number from the institution's id, so nothing
 * has to be stored and a repeated request shows the same value. It needs an id of one letter
 * followed by digits; anything else would put NaN into the text. The ranges for graduates in work
 * and in further study end at 83 and 15, so together they stay below 100%.
 */
import { type Course, courses, type Institution } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import { bullets, link, table } from './html';
import { sceneUrl } from './media';
import { profileOf } from './subject-profiles';

/** A figure that differs between institutions and stays the same between requests. */
const figure = ({ id }: Institution, least: number, most: number): number =>
  least + ((Number(id.slice(1)) * 37) % (most - least + 1));

export function courseOverview({
  title,
  subject,
  institution,
  level,
  internship,
  studyMode,
}: Course): string {
  const { aim, modules } = profileOf(subject);
  const finalWork = level === 'Postgraduate' ? 'a dissertation' : 'a final-year project';
  // figure takes the remainder over the size of the range, with both ends included. For an id of
  // "X205", 205 * 37 is 7585; the range 14 to 24 has 11 values, 7585 % 11 is 6, and the seminar
  // size is 14 + 6 = 20. The study mode is put in lower case because it stands in mid-sentence.
  return (
    `<p>The ${title} at ${institution.name} teaches you to ${aim}. You study ${studyMode.toLowerCase()} in ${institution.city}, in seminars of about ${figure(institution, 14, 24)} students, with lecturers who are active in research and in the profession.</p>` +
    `<p>The course ends with ${finalWork} on a question of your choice${internship ? ', which you can combine with an internship' : ''}. A personal tutor meets you every few weeks, and the careers service helps you from your first term.</p>` +
    `<h2>Core modules</h2>${bullets(...modules)}` +
    `<h2>Assessment</h2>${table(['Kind', 'Share'], ['Coursework', '50%'], ['Exams', '30%'], ['Project', '20%'])}` +
    `<p>${link('Read the course handbook', `${institution.id}/handbook`)}</p>`
  );
}

export function institutionOverview(institution: Institution): string {
  const { name, city, country, id } = institution;
  // Courses are matched by identity, so the institution has to be the catalogue's own object. The
  // set names a subject once however many courses it has, in catalogue order, and the first five
  // are shown.
  const areas = new Set(courses.filter((one) => one.institution === institution).map((one) => one.subject));
  // The thousands are fixed text after a small figure: "X205" gives 9 + 7585 % 23 = 27, shown as
  // "27,000". The scholarship table does the same with a 0, so its award is 30%, 40% or 50%.
  return (
    `<p>${name} was founded in ${figure(institution, 1840, 1965)} in ${city}, ${COUNTRIES[country].name}. Today it teaches ${figure(institution, 9, 31)},000 students from more than ${figure(institution, 80, 130)} countries.</p>` +
    `<h2>Known for</h2>${bullets(...[...areas].slice(0, 5))}` +
    `<p>${link(`Visit the website of ${name}`, id)}</p>`
  );
}

/** The other text tabs, by component name. */
export const HUB_TEXTS: Record<string, (institution: Institution, origin: string) => [string, string]> = {
  'graduate-outcomes': (institution) => [
    'Graduate outcomes',
    `<p>What graduates of ${institution.name} were doing 15 months after their degree:</p>` +
      table(
        ['Outcome', 'Graduates'],
        ['In work', `${figure(institution, 72, 83)}%`],
        ['In further study', `${figure(institution, 9, 15)}%`],
      ),
  ],
  // The one tab here that uses origin, for the address of its picture. The others ignore the
  // second argument.
  facilities: ({ name, city, country }, origin) => [
    'Facilities',
    `<p><img src="${sceneUrl(origin, country, `${name} library`)}" alt="The campus in ${city}" width="400" height="300"></p>` +
      bullets(
        'A library that is open day and night in term time',
        'A sports centre with a pool and a climbing wall',
        'Prayer rooms and an international student lounge',
      ),
  ],
  'whats-new': ({ city }) => [
    "What's new",
    `<h2>A new home for international students</h2><p>Our newest hall opens in ${city} this autumn, ten minutes' walk from the library.</p><h2>More January starts</h2><p>Further courses can now be started in January.</p>`,
  ],
  'scholarships-and-funding': (institution) => [
    'Scholarships and funding',
    '<p>You are considered for these awards when you apply.</p>' +
      table(
        ['Award', 'Value'],
        ['International excellence', `${figure(institution, 3, 5)}0% of tuition`],
        ['Early payment', '5% of tuition'],
      ),
  ],
  'student-safety': ({ city }) => [
    'Student safety',
    `<p>Security staff are on campus at all hours, and a free night bus links the halls with the centre of ${city}.</p>`,
  ],
  'student-support': () => [
    'Student support',
    bullets('Airport pick-up in welcome week', 'Free academic English classes', 'Visa and money advice') +
      '<p>Write to <a href="mailto:welcome@example.com">the international office</a> with any question.</p>',
  ],
};
