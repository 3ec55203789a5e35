import { COURSE_URL } from './content-steps';
import { expect, test } from './fixture';
import { button } from './steps';

test.use({ expectedErrors: [/Failed to load resource: net::ERR_/] });

for (const [name, url, content] of [
  ['the Courses tab', '/home/course-list', 'app-course-card'],
  ['the shortlist', '/home/course-list/short-list', 'text=No shortlisted courses'],
  ['the omni search', '/home/omni-search/search-results/S5/Law/courses', 'app-course-card'],
  ['the subject search', '/home/search-results/S5/Law', 'app-course-card'],
  ['the article search', '/home/article-search-result/Money', 'app-article-card'],
  ['a course page', COURSE_URL, 'app-course-facts'],
  ['an article', '/home/article-detail/G1', 'h1#title'],
] as const) {
  test(`${name} says that it did not load, and loads on "Try again"`, async ({ page, signIn }) => {
    await signIn();
    await page.route(/get-component-data/, (route) => route.abort());
    await page.goto(url);
    await expect(page.getByText('This didn’t load')).toBeVisible();
    await expect(page.getByText(/No courses found|No shortlisted|couldn.t find/)).toHaveCount(0);

    await page.unrouteAll();
    await button(page, 'Try again').click();
    await expect(page.locator(content).first()).toBeVisible();
    await expect(page.getByText('This didn’t load')).toHaveCount(0);
  });
}
