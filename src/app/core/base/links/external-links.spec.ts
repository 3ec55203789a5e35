import { TestBed } from '@angular/core/testing';
import { InAppBrowser } from '@app/platform/in-app-browser';
import { ExternalLinks } from './external-links';

async function tap(html: string): Promise<{ opened: string[]; stays: boolean }> {
  const opened: string[] = [];
  const browser = { open: async (url: string) => void opened.push(url) };
  TestBed.configureTestingModule({ providers: [{ provide: InAppBrowser, useValue: browser }] });
  const text = document.createElement('div');
  text.innerHTML = html;
  const event = new MouseEvent('click', { bubbles: true, cancelable: true });
  text.addEventListener('click', (tapped) => void TestBed.inject(ExternalLinks).open(tapped));
  text.querySelector('[data-tapped]')?.dispatchEvent(event);
  return { opened, stays: event.defaultPrevented };
}

it.each([
  ['<a data-tapped href="https://example.com/a">x</a>', ['https://example.com/a'], true],
  ['<a href="www.example.com"><b data-tapped>x</b></a>', ['https://www.example.com'], true],
  ['<a data-tapped href="mailto:help@example.com">x</a>', [], false],
  // The URL of a "share by mail" service is still a web URL.
  [
    '<a data-tapped href="https://example.com/?to=mailto:a">x</a>',
    ['https://example.com/?to=mailto:a'],
    true,
  ],
  ['<a data-tapped href="tel:+441234567">x</a>', [], false],
  ['<a data-tapped href="javascript:alert(\'http\')">x</a>', [], true],
  ['<b data-tapped>x</b>', [], false],
])('a tap in %s opens %j', async (html, opened, stays) => {
  expect(await tap(html)).toEqual({ opened, stays });
});

it('opens a link once for a double tap, and again later', async () => {
  const open = vi.fn(async () => undefined);
  const now = vi.spyOn(performance, 'now').mockReturnValue(5000);
  TestBed.configureTestingModule({ providers: [{ provide: InAppBrowser, useValue: { open } }] });
  const links = TestBed.inject(ExternalLinks);
  await links.open('https://example.com');
  await links.open('https://example.com');
  expect(open).toHaveBeenCalledTimes(1);
  now.mockReturnValue(7000);
  await links.open('https://example.com');
  expect(open).toHaveBeenCalledTimes(2);
});
