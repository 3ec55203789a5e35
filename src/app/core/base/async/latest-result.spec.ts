import { LatestResult } from './latest-result';

it.each(['load', 'clear'] as const)('drops a response that arrives after a later %s', async (next) => {
  const responses: ((value: string) => void)[] = [];
  const result = new LatestResult(
    'the title',
    () => new Promise<string>((resolve) => responses.push(resolve)),
  );
  const first = result.load();
  void result[next]();
  responses[0]?.('old');
  expect(await first).toBeUndefined();
  expect(result.value()).toBeUndefined();
});
