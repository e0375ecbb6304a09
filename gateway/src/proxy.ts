import { type IncomingMessage, request, type ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';

/** Development: what isn't the gateway's own comes from the bundler, so that all stands on one address. */
export function proxyRequest(port: number, incoming: IncomingMessage, response: ServerResponse) {
  const onward = request(
    { host: '127.0.0.1', port, method: incoming.method, path: incoming.url, headers: incoming.headers },
    (answer) => {
      response.writeHead(answer.statusCode ?? 502, answer.headers);
      answer.pipe(response);
    },
  );
  onward.on('error', () => response.writeHead(502).end('The bundler does not answer yet.'));
  incoming.pipe(onward);
}

export function proxySocket(port: number, incoming: IncomingMessage, socket: Duplex, head: Buffer) {
  const onward = request({ host: '127.0.0.1', port, path: incoming.url, headers: incoming.headers });
  onward.on('upgrade', (answer, upstream, rest) => {
    const lines: string[] = [];
    for (let index = 0; index < answer.rawHeaders.length; index += 2)
      lines.push(`${answer.rawHeaders[index]}: ${answer.rawHeaders[index + 1]}`);
    socket.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('\r\n')}\r\n\r\n`);
    socket.write(rest);
    upstream.write(head);
    upstream.pipe(socket).pipe(upstream);
    const close = () => {
      upstream.destroy();
      socket.destroy();
    };
    upstream.on('error', close);
    socket.on('error', close);
  });
  onward.on('error', () => socket.destroy()).end();
}
