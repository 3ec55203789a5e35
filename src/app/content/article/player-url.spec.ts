/*
 * Checks that the switch goes before the fragment, joins an existing query with an ampersand, and
 * that other input gives null.
 */
import { playerUrl } from './player-url';

it.each([
  ['https://videos.example.com/a', 'https://videos.example.com/a?enablejsapi=1'],
  ['https://videos.example.com/a?start=5#t', 'https://videos.example.com/a?start=5&enablejsapi=1#t'],
  ['javascript:alert(1)//https://', null],
  [undefined, null],
])('loads the player %s as %s', (url, loaded) => expect(playerUrl(url)).toBe(loaded));
