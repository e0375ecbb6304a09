import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import { WebSocketServer } from 'ws';
import { Controls, getOperationName } from './controls.ts';
import { errorResponse, GatewayResponse } from './domain.ts';
import { domains } from './domains/index.ts';
import { keysToCamel, keysToSnake } from './keyCase.ts';
import { nullOptionalFields } from './nullOptionalFields.ts';
import { proxyRequest, proxySocket } from './proxy.ts';
import { findRoute } from './router.ts';
import { serveSite } from './site.ts';

export type GatewayOptions = {
  /** The built web app. */
  site?: string;
  /** The bundler's port, in development. */
  bundlerPort?: number;
};

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const bytes = Buffer.concat(chunks);
  const text = bytes.toString();
  const type = request.headers['content-type'] ?? '';
  try {
    return { bytes, raw: type.includes('json') && text ? JSON.parse(text) : text };
  } catch {
    return { bytes, raw: text };
  }
}

/** What lies under /api/ shares the app's origin: a page or a drawing of somebody else's gets none, and so no session. */
const SANDBOX = 'sandbox allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

function send(response: ServerResponse, reply: GatewayResponse) {
  const { headers, asIs } = reply.options;
  // A browser would take an answer without a type for a page.
  response.setHeader('x-content-type-options', 'nosniff');
  if (response.req.url?.startsWith('/api/') && /html|xml/.test(headers?.['content-type'] ?? ''))
    response.setHeader('content-security-policy', SANDBOX);
  if (reply.body instanceof Uint8Array || typeof reply.body === 'string') {
    response.writeHead(reply.status, headers).end(reply.body);
    return;
  }
  const body = reply.status === 204 ? undefined : JSON.stringify(asIs ? reply.body : keysToSnake(reply.body));
  const isPacked = body && body.length > 1000 && response.req.headers['accept-encoding']?.includes('gzip');
  response.writeHead(reply.status, {
    'content-type': 'application/json',
    'cache-control': 'no-store',
    ...(isPacked && { 'content-encoding': 'gzip' }),
    ...headers,
  });
  response.end(isPacked ? gzipSync(body) : body);
}

/** The headers go out first: a browser repeats a request by itself when a kept connection closes without any. */
function lose(response: ServerResponse) {
  response.writeHead(200, { 'content-type': 'application/json', 'content-length': '1000' });
  response.flushHeaders();
  setImmediate(() => response.destroy());
}

export function createGateway({ site, bundlerPort }: GatewayOptions) {
  const controls = new Controls();

  async function answer(request: IncomingMessage, response: ServerResponse) {
    const address = new URL(request.url ?? '/', 'http://gateway');
    const method = request.method ?? 'GET';
    const path = address.pathname;
    const query = Object.fromEntries(address.searchParams);

    if (path.startsWith('/_control/')) {
      const { raw } = await readBody(request);
      return send(response, await controls.handle({ method, path, query, body: raw }));
    }

    const found = findRoute(method, path);
    const own = found || path.startsWith('/api/');
    if (!own) {
      const scripted = controls.takeOverride({ method, path });
      if (scripted?.delay) await pause(scripted.delay);
      if (scripted?.drop) return lose(response);
      if (scripted?.status) return send(response, new GatewayResponse(scripted.status, ''));
      if (bundlerPort) return proxyRequest(bundlerPort, request, response);
      if (site && (method === 'GET' || method === 'HEAD')) {
        serveSite(site, request, response, path);
        return;
      }
    }

    const { bytes, raw } = await readBody(request);
    const headers = request.headers as Record<string, string>;
    const logged = { method, path, query, headers, body: raw, operation: getOperationName(raw), status: 0 };
    controls.requests.push(logged);
    const scripted = own ? controls.takeOverride(logged) : undefined;
    const world = controls.world;
    response.setHeader('date', new Date(world.now()).toUTCString());

    const handle = async (): Promise<GatewayResponse> => {
      if (scripted?.status || scripted?.body !== undefined)
        return new GatewayResponse(scripted.status ?? 200, scripted.body ?? {}, { asIs: true });
      if (!found) {
        console.error(`\n!!! No domain answers ${method} ${path}\n`);
        return errorResponse(404, 'پیدا نشد.');
      }
      const account = world.sessions.authenticate(headers.authorization) ?? '';
      if (!account && !found.isPublic) return errorResponse(401, 'لطفا دوباره وارد شوید');
      const state = world.state(found.domain, account || undefined);
      const body = keysToCamel(raw);
      const given = { method, path, query, headers, body, raw, bytes, account, params: found.params };
      const result = await found.handle(given, state, world);
      return result instanceof GatewayResponse ? result : new GatewayResponse(200, result ?? {});
    };

    if (scripted?.drop === 'before') return lose(response);
    const reply = await handle();
    logged.status = reply.status;
    if (scripted?.delay) await pause(scripted.delay);
    if (scripted?.drop === 'after') return lose(response);
    const { status, body, options } = reply;
    const isPlayed =
      world.nullDepth !== undefined && method === 'GET' && path.startsWith('/api/') && status < 400;
    send(
      response,
      isPlayed ? new GatewayResponse(status, nullOptionalFields(body, world.nullDepth), options) : reply,
    );
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((error) => {
      console.error(`${request.method} ${request.url} failed:`, error);
      if (response.headersSent) response.destroy();
      else send(response, errorResponse(500, 'خطای درگاه محلی'));
    });
  });

  const sockets = new WebSocketServer({ noServer: true });
  server.on('upgrade', (request, socket, head) => {
    const address = new URL(request.url ?? '/', 'http://gateway');
    const open = domains.map((domain) => domain.sockets?.[address.pathname]).find(Boolean);
    if (open)
      sockets.handleUpgrade(request, socket, head, (connection) =>
        open(connection, controls.world, Object.fromEntries(address.searchParams)),
      );
    else if (bundlerPort) proxySocket(bundlerPort, request, socket, head);
    else socket.destroy();
  });
  return server;
}
