import { loadVideoStatistics } from './video-statistics';

it.each([
  ['https://stats.example/video.js', 'sha384-abc', 1],
  ['https://stats.example/video.js', '', 0],
  ['http://stats.example/video.js', 'sha384-abc', 0],
  ['', 'sha384-abc', 0],
])('loads the script at "%s" with the digest "%s" %i times', (url, integrity, times) => {
  // An element that is never connected, so that nothing is fetched.
  const append = vi.spyOn(document.head, 'append').mockReturnValue();
  loadVideoStatistics(url, integrity);
  expect(append).toHaveBeenCalledTimes(times);
  if (times) expect(append.mock.lastCall?.[0]).toMatchObject({ integrity, crossOrigin: 'anonymous' });
});
