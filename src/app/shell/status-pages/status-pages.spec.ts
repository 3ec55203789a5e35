import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { StatusPages } from './status-pages';

@Component({ template: '' })
class Page {}

async function setUp(...visited: string[]) {
  TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: Page }])] });
  const router = TestBed.inject(Router);
  if (visited.length) router.initialNavigation();
  for (const url of visited) await router.navigateByUrl(url);
  return { router, pages: TestBed.inject(StatusPages) };
}

it('takes one step back, however often it is told to leave', async () => {
  const { router, pages } = await setUp('/home', '/course');
  await pages.open('/maintenance');
  await pages.open('/maintenance', { msg1: 'Still' });
  expect(router.url).toBe('/maintenance?msg1=Still');
  const back = vi.spyOn(TestBed.inject(Location), 'back');
  pages.leave('/maintenance');
  pages.leave('/maintenance');
  await vi.waitFor(() => expect(router.url).toBe('/course'));
  expect(back).toHaveBeenCalledTimes(1);
});

it('closes a page again that is still opening', async () => {
  const { router, pages } = await setUp('/home', '/course');
  const back = vi.spyOn(TestBed.inject(Location), 'back');
  void pages.open('/no-connection');
  pages.leave('/no-connection');
  await vi.waitFor(() => expect(back).toHaveBeenCalledTimes(1));
  await vi.waitFor(() => expect(router.url).toBe('/course'));
});

it('opens the start when no app page is under it in the history', async () => {
  const { router, pages } = await setUp();
  await pages.open('/maintenance');
  pages.leave('/maintenance');
  await vi.waitFor(() => expect(router.url).toBe('/'));
});

it('does not come back to a page that became obsolete while another one covered it', async () => {
  const { router, pages } = await setUp('/home', '/course');
  await pages.open('/maintenance');
  await router.navigateByUrl('/event');
  pages.leave('/maintenance');
  await Promise.resolve();
  expect(router.url).toBe('/event');
  TestBed.inject(Location).back();
  await vi.waitFor(() => expect(router.url).toBe('/course'));
  await pages.open('/maintenance');
  expect(router.url).toBe('/maintenance');
});

it('leaves no other page', async () => {
  const { pages } = await setUp('/home');
  const back = vi.spyOn(TestBed.inject(Location), 'back');
  pages.leave('/maintenance', '/update-version');
  await Promise.resolve();
  expect(back).not.toHaveBeenCalled();
});
