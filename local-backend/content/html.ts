/** The markup that the company's editors use in their texts. */

export const bullets = (...items: string[]): string =>
  `<ul>${items.map((item) => `<li>${item}</li>`).join('')}</ul>`;

/**
 * Cells are matched to headings by position and their number is not checked, so each row needs as
 * many cells as head. Markup inside a cell is kept.
 */
export function table(head: string[], ...rows: string[][]): string {
  const row = (cells: string[], tag: string) =>
    `<tr>${cells.map((cell) => `<${tag}>${cell}</${tag}>`).join('')}</tr>`;
  return `<table><thead>${row(head, 'th')}</thead><tbody>${rows.map((cells) => row(cells, 'td')).join('')}</tbody></table>`;
}

export const link = (label: string, path: string): string =>
  `<a href="https://www.example.com/${path}">${label}</a>`;
