/*
 * Serves from the local backend what the app would fetch from outside hosts: a static map, a video
 * player page and drawn scenes. The map is computed from the requested coordinates and the scene
 * from its query, so the same request gives the same picture. Nothing is stored between requests.
 * The routes exist once `serveOutsideHosts` has been called with the app.
 */
import type { FastifyInstance } from 'fastify';
import { scene } from '../../src/app/ui/scene/scene';

/**
 * Sets the width and height of the picture. The `viewBox` stays at 640, so another value scales
 * the drawing without moving anything in it.
 */
const MAP_PX = 640;

/** A street grid that differs with the coordinates, with a marker in its middle. */
function mapPicture(center: string): string {
  // Folds the text into a number from 0 to 9972, where the order of characters counts. "A1" gives
  // 65, then 65 * 31 + 49 = 2064.
  const seed = [...center].reduce((sum, char) => (sum * 31 + char.charCodeAt(0)) % 9973, 0);
  const streets = Array.from({ length: 12 }, (_, index) => {
    // Streets lie 90 apart and shift by 0 to 39, so neighbours keep at least 51 between them. Each
    // value draws one vertical and one horizontal street; every third is wide.
    const at = -200 + index * 90 + ((seed * (index + 3)) % 40);
    return `<path d="M${at} -200V840M-200 ${at}H840" stroke-width="${index % 3 ? 8 : 16}"/>`;
  });
  // The grid turns by -35 to 34 degrees and reaches from -200 to 840, so that no corner of the
  // view is left bare. The marker comes after the turned group, which keeps it upright with its
  // tip at the centre.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${MAP_PX}" height="${MAP_PX}" viewBox="0 0 640 640">
<rect width="640" height="640" fill="#e8edf2"/>
<g transform="rotate(${(seed % 70) - 35} 320 320)">
<rect x="${80 + (seed % 120)}" y="150" width="170" height="130" rx="20" fill="#c6e3bd"/>
<g stroke="#fff">${streets.join('')}</g>
<path d="M-200 470Q120 ${380 + (seed % 160)} 340 470T840 440" fill="none" stroke="#a9d3f2" stroke-width="42"/></g>
<path d="M320 320c-14-26-28-38-28-58a28 28 0 0 1 56 0c0 20-14 32-28 58z" fill="#e11937"/>
<circle cx="320" cy="262" r="10" fill="#fff"/></svg>`;
}

const TIMES = ['noon', 'dawn', 'mist', 'dusk'] as const;

/** Obeys the stop command only when the command interface is switched on, as the real player does. */
const PLAYER = `<!doctype html>
<html lang="en"><title>Video player</title>
<body style="margin:0;background:#000">
<video src="/samples/about-events.webm" poster="/assets/scenes/event-talk.svg" preload="none" controls playsinline
  style="display:block;width:100%;height:100vh;object-fit:cover"></video>
<script>
  window.commands = [];
  if (new URLSearchParams(location.search).get('enablejsapi') === '1')
    addEventListener('message', ({ data }) => {
      commands.push(data);
      if (JSON.parse(data).func === 'stopVideo') document.querySelector('video').pause();
    });
</script></body></html>`;

/** Stand-ins for the map service, the video service and the picture host. */
export function serveOutsideHosts(app: FastifyInstance): void {
  type Query = { Querystring: Record<string, string | undefined> };
  // A repeated query parameter arrives as an array, hence `String`. A request without a key gets
  // 403.
  app.get<Query>('/samples/maps/api/staticmap', ({ query: { center = '', key } }, reply) =>
    key
      ? reply.type('image/svg+xml').send(mapPicture(String(center)))
      : reply.code(403).send({ message: 'The map service needs a key' }),
  );
  app.get('/samples/player', (_, reply) => reply.type('text/html').send(PLAYER));
  // Positions wrap round the four times: 5 gives "dawn". Without a position the index is NaN and
  // `time` is undefined.
  app.get<Query>('/samples/scene', ({ query: { country = '', name = '', position } }, reply) =>
    reply
      .type('image/svg+xml')
      .header('cache-control', 'max-age=3600')
      .send(scene(String(country), String(name), { time: TIMES[Number(position) % TIMES.length] })),
  );
}
