/*
 * Formats a campus for its card and for the static map above it.
 */
import { joined } from '@app/core/base/formats/joined';
import type { CampusLocationItem } from '@wire/detail-tabs';

export function addressLines(campus: CampusLocationItem): { name: string; street: string; state: string } {
  return {
    name: campus.campusName ? `${campus.campusName}, ` : '',
    street: joined([campus.street, campus.campusLocation]),
    state: joined([joined([campus.state, campus.postcode]), campus.campusCountry], ' '),
  };
}

/** Empty for a campus without coordinates. */
export function mapUrl({ latitude, longtitude }: CampusLocationItem, endpoint: string, key: string): string {
  // `??` rather than `||` keeps a coordinate of 0, while null, undefined and blank strings all end
  // up as ''.
  const coordinates = [latitude, longtitude].map((value) => String(value ?? '').trim());
  if (coordinates.includes('')) return '';
  // Encoded one by one, so the comma between them stays literal.
  const spot = coordinates.map(encodeURIComponent).join(',');
  return `${endpoint}?center=${spot}&zoom=15&size=640x640&markers=color:red%7C${spot}&key=${key}`;
}
