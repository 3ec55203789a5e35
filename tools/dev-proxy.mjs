/** The first path segments that the local backend serves. The dev server passes them on, so the app sees one origin. */
const BACKEND_PATHS = ['orlix-app', 'user-pool', 'chat', 'samples', 'pictures', 'logos', 'storage', 'test'];

export default {
  [`^/(${BACKEND_PATHS.join('|')})([/?]|$)`]: {
    target: `http://localhost:${process.env.BACKEND_PORT ?? 8101}`,
    ws: true,
  },
};
