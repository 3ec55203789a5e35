import type { FastifyInstance } from 'fastify';
import { existsSync, readFileSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { extname } from 'node:path';
import { generate } from 'selfsigned';
import { EnvironmentKeys } from '../../src/environments/environment-keys';
import { ANDROID_ASSETS } from './native-sources';

/** Below this path the web view serves the phone's own files. */
export const FILE_PREFIX = '/_capacitor_file_';
const UPDATE_URL = EnvironmentKeys.prod.liveUpdateUrl;
/** The local backend names its sample pictures without a host. */
const SAMPLE_FILES = /^\/(logos|samples)\//;
const MEDIA_TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
};

const readIfThere = (path: string) => (existsSync(path) ? readFileSync(path) : undefined);

/**
 * One TLS server for every host name, so that the browser applies CORS as on a phone: `localhost` is the shell's own web
 * server, the update host serves a folder, and every other name is the local backend.
 */
export class Internet {
  /** The phone's files, by absolute path. */
  readonly files = new Map<string, Buffer>();
  /** A live update's files, which replace those in the Android project. */
  bundle?: Record<string, Uint8Array>;
  updateFolder = 'dist/update';
  private readonly certificate = generate([{ name: 'commonName', value: 'localhost' }], { keySize: 2048 });
  private readonly server = createServer({ key: this.certificate.private, cert: this.certificate.cert });

  constructor(
    private readonly backend: FastifyInstance,
    private readonly injectedScript: string,
  ) {
    this.server.on('request', (request, response) => this.serve(request, response));
    this.server.on('upgrade', (...upgrade) => backend.server.emit('upgrade', ...upgrade));
  }

  /** Resolves with the port. */
  async listen(): Promise<number> {
    await this.backend.ready();
    await new Promise<void>((resolve) => this.server.listen(0, '127.0.0.1', resolve));
    return (this.server.address() as AddressInfo).port;
  }

  async close(): Promise<void> {
    this.server.close();
    this.server.closeAllConnections();
    await this.backend.close();
  }

  update(path: string): Buffer | undefined {
    return readIfThere(this.updateFolder + path.slice(new URL(`${UPDATE_URL}/`).pathname.length - 1));
  }

  private serve(request: IncomingMessage, response: ServerResponse): void {
    const { href, host, pathname } = new URL(`https://${request.headers.host}${request.url}`);
    const send = (path: string, content?: Uint8Array | string) =>
      response
        .writeHead(content ? 200 : 404, { 'content-type': MEDIA_TYPES[extname(path)] ?? '' })
        .end(content);

    if (href.startsWith(`${UPDATE_URL}/`)) {
      response.setHeader('access-control-allow-origin', 'https://localhost');
      send(pathname, this.update(pathname));
    } else if (host !== 'localhost' || SAMPLE_FILES.test(pathname)) this.backend.routing(request, response);
    else if (pathname.startsWith(FILE_PREFIX))
      send(pathname, this.files.get(pathname.slice(FILE_PREFIX.length)));
    else if (extname(pathname)) send(pathname, this.appFile(pathname.slice(1)));
    else send('index.html', this.page());
  }

  private appFile(path: string): Uint8Array | undefined {
    return this.bundle ? this.bundle[path] : readIfThere(`${ANDROID_ASSETS}/public/${path}`);
  }

  private page(): string {
    const html = new TextDecoder().decode(this.appFile('index.html'));
    return html.replace('<head>', () => `<head><script>${this.injectedScript}</script>`);
  }
}
