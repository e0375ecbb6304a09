import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { setTimeout as pause } from 'node:timers/promises';
import { gzipSync } from 'node:zlib';
import { WebSocketServer } from 'ws';
import { errorResponse, GatewayResponse } from './domain.ts';
import { domains } from './domains/index.ts';
import { keysToCamelCase, keysToSnakeCase } from './keyCase.ts';
import { readPackageFile } from './packages.ts';
import { proxyRequest, proxySocket } from './proxy.ts';
import { replaceOptionalFieldsWithNull } from './replaceOptionalFieldsWithNull.ts';
import { findRoute } from './router.ts';
import { serveWebApp } from './serveWebApp.ts';
import { getOperationName, TestControls } from './testControls.ts';

export type GatewayOptions = {
  /** Folder of the built web app. */
  webAppFolder?: string;
  /** The bundler's port, in development. */
  bundlerPort?: number;
};

async function readBody(request: IncomingMessage) {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk);
  const bodyBytes = Buffer.concat(chunks);
  const text = bodyBytes.toString();
  const type = request.headers['content-type'] ?? '';
  try {
    return { bodyBytes, rawBody: type.includes('json') && text ? JSON.parse(text) : text };
  } catch {
    return { bodyBytes, rawBody: text };
  }
}

/**
 * API responses have the same origin as the app. Without this policy, a script in an HTML page or an SVG from the API
 * could read the user's session.
 */
const SANDBOX_POLICY = 'sandbox allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

function send(response: ServerResponse, gatewayResponse: GatewayResponse) {
  const { headers, keepKeyCase } = gatewayResponse.options;
  // Without this header, browsers treat a response without a content type as an HTML page.
  response.setHeader('x-content-type-options', 'nosniff');
  if (response.req.url?.startsWith('/api/') && /html|xml/.test(headers?.['content-type'] ?? ''))
    response.setHeader('content-security-policy', SANDBOX_POLICY);
  if (gatewayResponse.body instanceof Uint8Array || typeof gatewayResponse.body === 'string') {
    response.writeHead(gatewayResponse.status, headers).end(gatewayResponse.body);
    return;
  }
  const body =
    gatewayResponse.status === 204
      ? undefined
      : JSON.stringify(keepKeyCase ? gatewayResponse.body : keysToSnakeCase(gatewayResponse.body));
  const isCompressed =
    body && body.length > 1000 && response.req.headers['accept-encoding']?.includes('gzip');
  response.writeHead(gatewayResponse.status, {
    'content-type': 'application/json',
    'cache-control': 'no-store',
    ...(isCompressed && { 'content-encoding': 'gzip' }),
    ...headers,
  });
  response.end(isCompressed ? gzipSync(body) : body);
}

/** The response to requests for the app's service worker in development. */
const SERVICE_WORKER_REMOVAL = new GatewayResponse(
  200,
  readPackageFile('@mirvela/gateway/src/removeServiceWorker.js'),
  { headers: { 'content-type': 'text/javascript', 'cache-control': 'no-store' } },
);

/**
 * Breaks the connection during the response. The headers go out first, because browsers repeat a request by themselves
 * if a reused connection closes without any response.
 */
function breakConnection(response: ServerResponse) {
  response.writeHead(200, { 'content-type': 'application/json', 'content-length': '1000' });
  response.flushHeaders();
  setImmediate(() => response.destroy());
}

export function createGateway({ webAppFolder, bundlerPort }: GatewayOptions) {
  const controls = new TestControls();

  async function handleRequest(request: IncomingMessage, response: ServerResponse) {
    const url = new URL(request.url ?? '/', 'http://gateway');
    const method = request.method ?? 'GET';
    const path = url.pathname;
    const query = Object.fromEntries(url.searchParams);

    if (path.startsWith('/_control/')) {
      const { rawBody } = await readBody(request);
      return send(response, await controls.handle({ method, path, query, body: rawBody }));
    }

    const route = findRoute(method, path);
    const isGatewayPath = route || path.startsWith('/api/');
    if (!isGatewayPath) {
      const override = controls.takeOverride({ method, path });
      if (override?.delay) await pause(override.delay);
      if (override?.drop) return breakConnection(response);
      if (override?.status) return send(response, new GatewayResponse(override.status, ''));
      if (bundlerPort && path === '/sw.js') return send(response, SERVICE_WORKER_REMOVAL);
      if (bundlerPort) return proxyRequest(bundlerPort, request, response);
      if (webAppFolder && (method === 'GET' || method === 'HEAD')) {
        serveWebApp(webAppFolder, request, response, path);
        return;
      }
    }

    const { bodyBytes, rawBody } = await readBody(request);
    const headers = request.headers as Record<string, string>;
    const loggedRequest = {
      method,
      path,
      query,
      headers,
      body: rawBody,
      operation: getOperationName(rawBody),
      status: 0,
    };
    controls.requests.push(loggedRequest);
    const override = isGatewayPath ? controls.takeOverride(loggedRequest) : undefined;
    const simulation = controls.simulation;
    response.setHeader('date', new Date(simulation.now()).toUTCString());

    const createResponse = async (): Promise<GatewayResponse> => {
      if (override?.status || override?.body !== undefined)
        return new GatewayResponse(override.status ?? 200, override.body ?? {}, { keepKeyCase: true });
      if (!route) {
        console.error(`\n!!! No domain answers ${method} ${path}\n`);
        return errorResponse(404, 'پیدا نشد.');
      }
      const accountId = simulation.sessions.authenticate(headers.authorization) ?? '';
      if (!accountId && !route.isPublic) return errorResponse(401, 'لطفا دوباره وارد شوید');
      const state = simulation.getState(route.domain, accountId || undefined);
      const body = keysToCamelCase(rawBody);
      const gatewayRequest = {
        method,
        path,
        query,
        headers,
        body,
        rawBody,
        bodyBytes,
        accountId,
        params: route.params,
      };
      const result = await route.handle(gatewayRequest, state, simulation);
      return result instanceof GatewayResponse ? result : new GatewayResponse(200, result ?? {});
    };

    if (override?.drop === 'before') return breakConnection(response);
    const gatewayResponse = await createResponse();
    loggedRequest.status = gatewayResponse.status;
    if (override?.delay) await pause(override.delay);
    if (override?.drop === 'after') return breakConnection(response);
    const { status, body, options } = gatewayResponse;
    const shouldNullFields =
      simulation.maxDepthOfNullValues !== undefined &&
      method === 'GET' &&
      path.startsWith('/api/') &&
      status < 400;
    send(
      response,
      shouldNullFields
        ? new GatewayResponse(
            status,
            replaceOptionalFieldsWithNull(body, simulation.maxDepthOfNullValues),
            options,
          )
        : gatewayResponse,
    );
  }

  const server = createServer((request, response) => {
    handleRequest(request, response).catch((error) => {
      console.error(`${request.method} ${request.url} failed:`, error);
      if (response.headersSent) response.destroy();
      else send(response, errorResponse(500, 'خطای درگاه محلی'));
    });
  });

  const webSocketServer = new WebSocketServer({ noServer: true });
  server.on('upgrade', (request, socket, firstBytes) => {
    const url = new URL(request.url ?? '/', 'http://gateway');
    const openSocket = domains.map((domain) => domain.webSocketHandlers?.[url.pathname]).find(Boolean);
    if (openSocket)
      webSocketServer.handleUpgrade(request, socket, firstBytes, (connection) =>
        openSocket(connection, controls.simulation, Object.fromEntries(url.searchParams)),
      );
    else if (bundlerPort) proxySocket(bundlerPort, request, socket, firstBytes);
    else socket.destroy();
  });
  return server;
}
