import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';

/**
 * In development, forwards all requests that aren't for the gateway to the bundler. The app and its API then share one
 * origin, as in production.
 */
export function proxyRequest(port: number, incoming: IncomingMessage, response: ServerResponse) {
  const bundlerRequest = request(
    { host: '127.0.0.1', port, method: incoming.method, path: incoming.url, headers: incoming.headers },
    (bundlerResponse) => {
      response.writeHead(bundlerResponse.statusCode ?? 502, bundlerResponse.headers);
      bundlerResponse.pipe(response);
    },
  );
  bundlerRequest.on('error', () => response.writeHead(502).end('The bundler does not answer yet.'));
  incoming.pipe(bundlerRequest);
}

export function proxySocket(port: number, incoming: IncomingMessage, socket: Duplex, head: Buffer) {
  const bundlerRequest = request({ host: '127.0.0.1', port, path: incoming.url, headers: incoming.headers });
  bundlerRequest.on('upgrade', (bundlerResponse, bundlerSocket, firstBytes) => {
    const lines: string[] = [];
    for (let index = 0; index < bundlerResponse.rawHeaders.length; index += 2)
      lines.push(`${bundlerResponse.rawHeaders[index]}: ${bundlerResponse.rawHeaders[index + 1]}`);
    socket.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('\r\n')}\r\n\r\n`);
    socket.write(firstBytes);
    bundlerSocket.write(head);
    bundlerSocket.pipe(socket).pipe(bundlerSocket);
    const close = () => {
      bundlerSocket.destroy();
      socket.destroy();
    };
    bundlerSocket.on('error', close);
    socket.on('error', close);
  });
  bundlerRequest.on('error', () => socket.destroy()).end();
}
