import type { AddressInfo } from 'node:net';
import { createGateway } from './server.ts';

const { PORT = '8080', SITE, BUNDLER } = process.env;

const server = createGateway({ webAppFolder: SITE, bundlerPort: BUNDLER ? Number(BUNDLER) : undefined });
server.on('error', (error: NodeJS.ErrnoException) => {
  const isPortInUse = error.code === 'EADDRINUSE';
  console.error(isPortInUse ? `Port ${PORT} is taken. Choose another one with PORT=…` : error.message);
  process.exit(1);
});
// Accept connections from this machine only, because anyone who can reach the gateway can also call its test controls.
server.listen(Number(PORT), '127.0.0.1', () => {
  console.log(`http://localhost:${(server.address() as AddressInfo).port}`);
});
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.on(signal, () => process.exit(0));
