/*
 * Draws a crest for each institution and serves it as an SVG image. `logoUrl` and the routes in
 * `serveLogos` spell the same path, so they have to change together.
 */
import type { FastifyInstance } from 'fastify';
import { type Institution, institutions } from './catalogue';

const COLOURS = ['#7a1f2b', '#14532d', '#1e3a8a', '#5b21b6', '#9a3412', '#115e59'];

/** Unranked institutions have no logo, so that the app's fallback can be seen too. */
export const logoUrl = ({ id, ranking }: Institution, origin = ''): string | undefined =>
  ranking ? `${origin}/logos/${id}.svg` : undefined;

function crest(institution: Institution): string {
  // The colour follows the catalogue position and starts over after six, so the seventh
  // institution looks like the first.
  const colour = COLOURS[institutions.indexOf(institution) % COLOURS.length];
  // Without this, names that begin with "University of" would all show a U.
  const initial = institution.name.replace('University of ', '').charAt(0);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64" width="64" height="64">
    <path d="M10 6h44v26c0 14-11 22-22 27C21 54 10 46 10 32z" fill="${colour}"/>
    <path d="M10 15h44" stroke="#f3d27a" stroke-width="3"/>
    <text x="32" y="44" font-family="serif" font-size="26" font-weight="700" text-anchor="middle" fill="#fff">${initial}</text>
  </svg>`;
}

export function serveLogos(app: FastifyInstance): void {
  for (const institution of institutions)
    app.get(`/logos/${institution.id}.svg`, (_, reply) =>
      reply.type('image/svg+xml').send(crest(institution)),
    );
}
