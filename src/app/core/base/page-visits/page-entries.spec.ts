import { Component, Injector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { pageEntries } from './page-entries';

@Component({ template: '' })
class Page {}

it.each([
  [false, ['new', 'old', 'old']],
  [true, ['new']],
])(
  'gives the query of each navigation to its page; a mere return (%s) is no entry',
  async (isReturn, all) => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', component: Page }])] });
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/list/a%20b?sort=new');
    const providers = [{ provide: ActivatedRoute, useValue: router.routerState.root.firstChild }];
    const page = Injector.create({ providers, parent: TestBed.inject(Injector) });
    const entries: unknown[] = [];
    runInInjectionContext(page, () =>
      pageEntries(() => isReturn).subscribe(({ sort }) => entries.push(sort)),
    );
    for (const url of ['/list/a%20b?sort=old', '/list?sort=other', '/list/a%20b?sort=old'])
      await router.navigateByUrl(url);
    expect(entries).toEqual(all);
  },
);
