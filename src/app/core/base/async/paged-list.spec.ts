import { HttpErrorResponse } from '@angular/common/http';
import { type ListPage, PagedList } from './paged-list';

const pageOf = async (pageNo: number) => ({ items: [`item ${pageNo}`], hasMore: pageNo < 2 });

it('loads one page at a time, asks for a failed page again and stops after the last', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const fetchPage = vi.fn(pageOf);
  const list = new PagedList('items', fetchPage);
  await Promise.all([list.loadMore(), list.loadMore()]);
  fetchPage.mockRejectedValueOnce(new HttpErrorResponse({ status: 500 }));
  await list.loadMore();
  expect([list.items(), list.failed(), list.loading()]).toEqual([['item 1'], true, false]);
  await list.loadMore();
  await list.loadMore();
  expect([list.items(), list.failed(), list.hasMore()]).toEqual([['item 1', 'item 2'], false, false]);
  expect(fetchPage.mock.calls.flat()).toEqual([1, 2, 2]);
});

it('drops a page that was requested before a reload', async () => {
  const pending: ((page: ListPage<string>) => void)[] = [];
  const list = new PagedList<string>('items', () => new Promise((resolve) => pending.push(resolve)));
  const [older, newer] = [list.loadMore(), list.reload()];
  pending[0]?.({ items: ['old'], hasMore: true });
  await older;
  expect([list.items(), list.loading()]).toEqual([[], true]);
  pending[1]?.({ items: ['new'], hasMore: false });
  await newer;
  expect(list.items()).toEqual(['new']);
});
