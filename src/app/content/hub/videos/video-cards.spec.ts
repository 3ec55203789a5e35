/*
 * Pins down the order in which `cardsOf` expands entries: an uploaded video directly follows its
 * external one, ahead of the next entry's card.
 */
import { cardsOf } from './video-cards';

it('gives an uploaded video a card of its own, and an empty entry none', () => {
  const cards = cardsOf([
    {
      externalMimeType: 'Video',
      externalUrl: 'tour.mp4',
      video: 'halls.mp4',
      thubmnailVideoImage: 'halls.jpg',
    },
    {},
    { externalMimeType: 'Image', externalUrl: 'library.jpg' },
  ]);
  expect(cards.map(({ externalUrl }) => externalUrl)).toEqual(['tour.mp4', 'halls.mp4', 'library.jpg']);
});
