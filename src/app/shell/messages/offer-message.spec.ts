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

it('hands over the message’s own course, completed by the one opened last if that is the same', () => {
  const earlier = { courseId: 'C1', courseTitle: 'Law', heroImage: 'law.jpg', institutionName: 'Northmere' };
  expect(courseDataOf({ ...course, countryCode: 'GB' }, earlier)).toMatchObject({
    ...earlier,
    countryCode: 'GB',
  });
  expect(courseDataOf({ courseId: 'C1' }, earlier)).toMatchObject(earlier);
  expect(courseDataOf(course, { ...earlier, courseId: 'C2' })).toMatchObject({ ...earlier, heroImage: '' });
  expect(courseDataOf({ courseId: 'C3' }, earlier).courseTitle).toBeUndefined();
});
