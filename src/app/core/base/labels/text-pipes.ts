import { Pipe, type PipeTransform } from '@angular/core';

export const escapeHtml = (text: string): string =>
  text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);

/** Markup in which a text's last two words stay on one line. Up to three words may break anywhere. */
@Pipe({ name: 'orphanText' })
export class OrphanTextPipe implements PipeTransform {
  transform(text: string): string {
    const words = text.split(' ');
    return words.length < 4 ? text : `${words.slice(0, -2).join(' ')} ${words.slice(-2).join('&nbsp;')}`;
  }
}

/** Markup with every occurrence of a term in bold. Everything else is escaped. */
@Pipe({ name: 'bold' })
export class BoldPipe implements PipeTransform {
  transform(text: string | null | undefined, term: string | null | undefined): string {
    if (!text) return '';
    if (!term) return escapeHtml(text);
    const literal = term.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
    // The capture group keeps the matches in the split result, at the odd indexes.
    return text
      .split(new RegExp(`(${literal})`, 'gi'))
      .map((piece, index) => (index % 2 ? `<b>${escapeHtml(piece)}</b>` : escapeHtml(piece)))
      .join('');
  }
}
