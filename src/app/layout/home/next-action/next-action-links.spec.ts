import { provideHttpClient } from '@angular/common/http';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NextActionLinks } from './next-action-links';

@Component({ template: '' })
class Page {}

it.each([
  ['Try Tivrel', '/home/zipway'],
  ['Get decision', '/home/zipway'],
  ['View courses', '/home/course-list'],
  ['Refine my shortlist', '/home/course-list/short-list?listTypeId=4&shortListCount=5&listId='],
  ['Update my profile', '/home/profile'],
  ['View Kestrin and Zesora', '/home/zesora-rewards'],
  ['view courses', '/'],
  [undefined, '/'],
])('"%s" leads to %s', async (ctaLable, url) => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideRouter([{ path: '**', component: Page }])],
  });
  await TestBed.inject(NextActionLinks).follow({ ctaLable });
  expect(TestBed.inject(Router).url).toBe(url);
});
