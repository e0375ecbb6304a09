import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import { type Duplex, pipeline } from 'node:stream';

const RETRY_DELAY_MS = 100;

/**
 * Makes a page reply to messages from `removeServiceWorker.js`. Frames can't do this: some have no access to service
 * workers.
 */
const REPLY_SCRIPT = `<script>
  if (window === top && navigator.serviceWorker) {
    navigator.serviceWorker.addEventListener('message', ({ ports }) => ports[0]?.postMessage(''));
    navigator.serviceWorker.startMessages();
  }
</script>`;

async function* addReplyScript(html: AsyncIterable<Buffer>) {
  yield* html;
  yield REPLY_SCRIPT;
}

/**
 * In development, forwards all requests that aren't for the gateway to the bundler. The app and its API then share one
 * origin, as in production.
 */
export function proxyRequest(bundlerPort: number, clientRequest: IncomingMessage, response: ServerResponse) {
  const bundlerRequest = request(
    {
      host: '127.0.0.1',
      port: bundlerPort,
      method: clientRequest.method,
      path: clientRequest.url,
      headers: clientRequest.headers,
    },
    (bundlerResponse) => {
      const { statusCode = 502, headers } = bundlerResponse;
      const isPage = statusCode === 200 && headers['content-type']?.startsWith('text/html');
      // The script makes the page longer.
      if (isPage) delete headers['content-length'];
      response.writeHead(statusCode, headers);
      // `pipeline` also closes the connection to the browser if the bundler restarts before it has sent everything.
      if (isPage) pipeline(bundlerResponse, addReplyScript, response, () => {});
      else pipeline(bundlerResponse, response, () => {});
    },
  );
  // The bundler restarts when its configuration changes. If requests failed meanwhile, the page could stay blank.
  bundlerRequest.on('error', () => {
    if (response.headersSent) response.destroy();
    else if (!response.destroyed)
      setTimeout(() => proxyRequest(bundlerPort, clientRequest, response), RETRY_DELAY_MS);
  });
  clientRequest.pipe(bundlerRequest);
}

export function proxySocket(
  bundlerPort: number,
  clientRequest: IncomingMessage,
  clientSocket: Duplex,
  firstClientBytes: Buffer,
) {
  const bundlerRequest = request({
    host: '127.0.0.1',
    port: bundlerPort,
    path: clientRequest.url,
    headers: clientRequest.headers,
  });
  bundlerRequest.on('upgrade', (bundlerResponse, bundlerSocket, firstBundlerBytes) => {
    const lines: string[] = [];
    for (let index = 0; index < bundlerResponse.rawHeaders.length; index += 2)
      lines.push(`${bundlerResponse.rawHeaders[index]}: ${bundlerResponse.rawHeaders[index + 1]}`);
    clientSocket.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('\r\n')}\r\n\r\n`);
    clientSocket.write(firstBundlerBytes);
    bundlerSocket.write(firstClientBytes);
    bundlerSocket.pipe(clientSocket).pipe(bundlerSocket);
    const close = () => {
      bundlerSocket.destroy();
      clientSocket.destroy();
    };
    bundlerSocket.on('error', close);
    clientSocket.on('error', close);
  });
  bundlerRequest.on('error', () => clientSocket.destroy()).end();
}
