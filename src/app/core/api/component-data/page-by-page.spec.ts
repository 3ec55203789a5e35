import { PageByPage } from './page-by-page';

it('asks for a failed page again, and for one page at a time', async () => {
  const fetch = vi.fn(async (pageNo: number) => `page ${pageNo}`);
  const pages = new PageByPage(fetch);
  expect(await Promise.all([pages.next(), pages.next()])).toEqual(['page 1', null]);
  fetch.mockRejectedValueOnce(new Error('offline'));
  await expect(pages.next()).rejects.toThrow('offline');
  expect(await pages.next()).toBe('page 2');
});
