import type { DestroyRef } from '@angular/core';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { watchPage } from './watch-page';

@Component({ template: '' })
class Page {}

async function setUp(owner?: Partial<DestroyRef>) {
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: Page }])] });
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/section?id=1');
  return { router, hasLeft: watchPage(router, owner as DestroyRef) };
}

it.each([
  ['/section?id=1', false],
  ['/section?id=2', true],
  ['/home', true],
])('after a visit to %s the student has left: %s', async (url, expected) => {
  const { router, hasLeft } = await setUp();
  await router.navigateByUrl(url);
  expect(await hasLeft()).toBe(expected);
});

it('counts a page that was closed meanwhile as left, also at the same URL', async () => {
  const { hasLeft } = await setUp({ destroyed: true });
  expect(await hasLeft()).toBe(true);
});

it('waits while a status page covers the page', async () => {
  const { router, hasLeft } = await setUp();
  await router.navigateByUrl('/maintenance?msg1=Back+soon');
  let answer: boolean | undefined;
  const asked = hasLeft().then((left) => (answer = left));
  await router.navigateByUrl('/update-version/optional');
  expect(answer).toBeUndefined();
  await router.navigateByUrl('/section?id=1');
  await asked;
  expect(answer).toBe(false);
});
