import { courseDataOf, targetOf } from './offer-message';

const course = { courseId: 'C1', availability_id: 'null', courseName: 'Law', universityName: 'Northmere' };
const journey = { path: ['/home/my-journey'], queryParams: { courseId: 'C9' } };
const intake = { path: ['/home/nba-form'], queryParams: { courseId: 'C1', isInbox: 'Y' } };

it.each([
  ['continue-link', 'progresstrackerpage', journey],
  ['apply-uvo-link', 'progresstrackerpage', journey],
  ['apply-uvo-link', 'intakepage', intake],
  ['continue-link', 'intakepage', { path: ['/home/course', 'C1', ' '] }],
  ['simialr-courses-link', '', { path: ['/home/course-list'] }],
] as const)('%s navigates when the message names "%s"', (button, navigateTo, target) => {
  expect(targetOf(button, { ...course, navigateTo, availability_id: '' }, 'C9')).toMatchObject(target);
});

it('leads nowhere without a page or a course to go to', () => {
  expect(targetOf('apply-uvo-link', course, 'C9')).toBeNull();
  expect(targetOf('continue-link', { navigateTo: '' }, 'C9')).toBeNull();
});

it('hands over the message’s own course, with the picture only if that is the one opened last', () => {
  const earlier = {
    courseTitle: 'Law',
    heroImage: 'law.jpg',
    institutionName: 'Northmere',
    institutionId: 'I1',
  };
  const facts = { countryCode: 'GB', startDateDesc: '', studyLevel: '', countryId: '', studyLevelId: '' };
  const own = { courseTitle: 'Law', institutionName: 'Northmere' };
  expect(courseDataOf({ ...course, countryCode: 'GB' }, earlier)).toEqual({
    ...facts,
    ...own,
    heroImage: 'law.jpg',
  });
  expect(courseDataOf(course, { courseTitle: 'Art', heroImage: 'art.jpg' })).toMatchObject({
    ...own,
    heroImage: '',
  });
  expect(courseDataOf(course, { ...earlier, institutionName: 'Other' }).heroImage).toBe('');
  expect(courseDataOf({ countryCode: 'GB' }, null)).toEqual(facts);
});
