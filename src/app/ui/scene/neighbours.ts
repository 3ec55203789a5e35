import { scene, unusedLook } from './scene';

/** How far up from a picture its card can be. */
const MAX_CARD_DEPTH = 4;

/** The pictures of the cards before and after the one that holds `picture`. */
function neighboursOf(picture: Element): HTMLElement[] {
  let card: Element | null = picture;
  for (let depth = 0; card && depth <= MAX_CARD_DEPTH; depth++, card = card.parentElement) {
    const found = [card.previousElementSibling, card.nextElementSibling].flatMap(
      (sibling) => sibling?.querySelector<HTMLElement>('uvo-picture') ?? [],
    );
    if (found.length) return found;
  }
  return [];
}

/** Draws a scene that the neighbouring cards don't show, and records it on `picture` for them to avoid. */
export function sceneAmongNeighbours(
  picture: HTMLElement,
  country: string | null | undefined,
  name: string | null | undefined,
): string {
  const taken = neighboursOf(picture).map((neighbour) => neighbour.dataset['scene']);
  const { key, time } = unusedLook(country ?? '', name ?? '', taken);
  picture.dataset['scene'] = key;
  return scene(country, name, { time });
}
