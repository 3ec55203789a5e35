import { Component, input, type OnInit, viewChild, ViewContainerRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { componentEntries, ModuleHost } from './module-host';
import type { MicroComponentItem } from './registries/micro-component-item';

@Component({ template: '<ng-container #widgets />' })
class Page {
  readonly widgets = viewChild.required('widgets', { read: ViewContainerRef });
}

@Component({ template: '{{ componentData().moduleName }};' })
class Widget {
  readonly componentData = input.required<ComponentData>();
}

@Component({ template: 'broken;' })
class Broken implements OnInit {
  readonly componentData = input.required<ComponentData>();
  ngOnInit(): void {
    throw new Error('Unreadable data');
  }
}

const entry = (moduleName: string) => ({ moduleName }) as ComponentData;
const item = (name: string, component: MicroComponentItem['component']): MicroComponentItem => ({
  component,
  data: { name },
});

function setUp() {
  const page = TestBed.createComponent(Page);
  page.detectChanges();
  return {
    host: new ModuleHost(page.componentInstance.widgets()),
    text: () => page.nativeElement.textContent,
  };
}

it('creates the widgets in layout order, however long each takes to load', async () => {
  const { host, text } = setUp();
  const slow = () => new Promise<typeof Widget>((resolve) => setTimeout(() => resolve(Widget), 20));
  const list = [item('b', async () => Widget), item('a', slow), item('a', async () => Widget)];
  await host.mount(host.begin(), [entry('a'), entry('unknown'), entry('b')], list);
  expect(text()).toBe('a;a;b;');
});

it('drops an unfinished earlier load when the page is entered again', async () => {
  const { host, text } = setUp();
  const list = [item('a', async () => Widget)];
  const first = host.mount(host.begin(), [entry('a')], list);
  const second = host.mount(host.begin(), [entry('a')], list);
  await Promise.all([first, second]);
  expect(text()).toBe('a;');
});

it('shows the old widgets until the new ones can replace them', async () => {
  const { host, text } = setUp();
  const list = [item('a', async () => Widget), item('b', async () => Widget)];
  await host.renew(Promise.resolve([entry('a')]), list);
  const renewed = host.renew(Promise.resolve([entry('b')]), list);
  expect(text()).toBe('a;');
  await renewed;
  expect(text()).toBe('b;');
  await host.renew(Promise.resolve(undefined), list);
  expect(text()).toBe('');
});

it('fills an empty page from the top, without waiting for the widgets below', async () => {
  const { host, text } = setUp();
  let load = (_: typeof Widget) => {};
  const slow = () => new Promise<typeof Widget>((resolve) => (load = resolve));
  const list = [item('a', async () => Widget), item('b', slow)];
  const filled = host.renew(Promise.resolve([entry('a'), entry('b')]), list);
  await vi.waitFor(() => expect(text()).toBe('a;'));
  load(Widget);
  await filled;
  expect(text()).toBe('a;b;');
});

it('adds what is below the screen once a widget in view knows whether it stays', async () => {
  let settle = () => {};
  const settled = new Promise<void>((resolve) => (settle = resolve));
  @Component({ template: 'top;' })
  class Top extends Widget {
    readonly settled = settled;
  }
  const { host, text } = setUp();
  const list = [item('top', async () => Top), item('a', async () => Widget)];
  const filled = host.renew(Promise.resolve(['top', 'a', 'a', 'a'].map(entry)), list);
  await vi.waitFor(() => expect(text()).toBe('top;a;a;'));
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(text()).toBe('top;a;a;');
  settle();
  await filled;
  expect(text()).toBe('top;a;a;a;');
});

it('finds the widgets inside a module by the names of its components', async () => {
  const { host, text } = setUp();
  const moduleData = [{ 'component-name': 'title' }, { 'component-name': 'a' }];
  const entries = componentEntries({ ...entry('a'), moduleData });
  await host.mount(host.begin(), entries, [item('title', async () => Widget)]);
  expect(text()).toBe('a;');
});

it('keeps the other widgets when one fails or cannot be loaded', async () => {
  const { host, text } = setUp();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  const list = [
    item('a', async () => Widget),
    item('b', async () => Broken),
    item('c', () => Promise.reject(new TypeError('Failed to fetch dynamically imported module'))),
  ];
  await host.mount(host.begin(), [entry('a'), entry('b'), entry('c'), entry('a')], list);
  expect(text()).toBe('a;a;');
  expect(error).toHaveBeenCalledOnce();
  error.mockClear();
});

it('creates no more widgets for a page that the student has left', async () => {
  const { host, text } = setUp();
  const list = [item('a', async () => Widget), item('b', async () => Widget)];
  await host.renew(Promise.resolve([entry('a'), entry('b')]), list, { hasLeft: () => text() === 'a;' });
  expect(text()).toBe('a;');
});
