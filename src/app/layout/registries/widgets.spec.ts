import { componentLists, moduleLists } from './lists';
import { widgets } from './widgets';

/** `itemsOf` skips a row without a loader, so the page would lack that widget without any error. */
it('has a widget for every row of the lists that pages use', () => {
  const rowsOf = (lists: Record<string, readonly (readonly [string, keyof typeof widgets])[]>) =>
    Object.entries(lists).flatMap(([list, rows]) => rows.map(([, widget]) => ({ list, widget })));
  const missing = [...rowsOf(moduleLists), ...rowsOf(componentLists)]
    // No page is built from this list: the steps of the application are routes.
    .filter(({ list }) => list !== 'apply')
    .filter(({ widget }) => !widgets[widget]);
  // The gallery has something to show only as a popup, which the header's title opens.
  expect(missing).toEqual([{ list: 'header', widget: 'GalleryPopupComponent' }]);
});
