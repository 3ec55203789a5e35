import { SearchFilterPipe, SearchSubjectPipe } from './option-pipes';

const options = ['Business', 'Robust Design', 'Art and Business', 'Agribusiness', 'Law'].map(
  (option_desc) => ({
    option_desc,
  }),
);
const filter = (text: string | null | undefined, keepAll?: boolean) =>
  new SearchFilterPipe().transform(options, text, keepAll);

it('ranks a prefix match, then a word prefix, then any other match, each group sorted', () => {
  expect(filter('bus')).toEqual([options[0], options[2], options[3], options[1]]);
});

it.each([
  ['xyz', false, [{ emptyMsg: 'No results found' }]],
  // A phone's keyboard puts a space after a suggested word.
  ['Law ', false, [options[4]]],
  ['', false, null],
  ['', true, options],
  [undefined, false, options],
])('for %j, all kept: %j, gives %j', (text, keepAll, expected) => {
  expect(filter(text, keepAll)).toEqual(expected);
});

it('stops at a hundred options', () => {
  const many = Array.from({ length: 150 }, (_, index) => ({ option_label: `Course ${index}` }));
  expect(new SearchFilterPipe().transform(many, 'course')).toHaveLength(100);
});

it('looks for a subject by the name that is shown', () => {
  const subjects = [
    { subject_display_name: 'Computing', subject_name: 'IT' },
    { subject_display_name: '', subject_name: 'Law' },
  ];
  const search = (text: string) => new SearchSubjectPipe().transform(subjects, text);
  expect(search('LAW ')).toEqual([subjects[1]]);
  expect(search('it')).toEqual([{ noMatchesFound: true }]);
  expect(search('')).toBe(subjects);
});
