import { defineDomain, GatewayResponse, rawResponse } from '../domain.ts';

type Item = { type: string; length?: number };

/** The events of an envelope: a line about the whole, then for each item a line about it and its content. */
export function parseEnvelope(envelope: Buffer): Record<string, unknown>[] {
  const events: Record<string, unknown>[] = [];
  let place = 0;
  const take = (length?: number) => {
    const newline = envelope.indexOf('\n', place + (length ?? 0));
    const end = newline < 0 ? envelope.length : newline;
    const text = envelope.toString('utf8', place, end);
    place = end + 1;
    return text;
  };
  take();
  while (place < envelope.length) {
    const about = take();
    if (!about) continue;
    const item = JSON.parse(about) as Item;
    const content = take(item.length);
    if (item.type === 'event') events.push(JSON.parse(content));
  }
  return events;
}

// Reports come from pages of another host.
const headers = { 'access-control-allow-origin': '*' };

/** What the app tells about itself: crash reports, and what the analytics services would get. */
export const telemetry = defineDomain({
  name: 'telemetry',
  seed: () => undefined,
  routes: {
    'POST 35/envelope/': {
      isPublic: true,
      handle: ({ bytes }, _state, world) => {
        const events = parseEnvelope(bytes);
        for (const event of events) world.recordTelemetry('crashes', event);
        return rawResponse({ id: events[0]?.event_id ?? '' }, headers);
      },
    },
    'POST /analytics/': {
      isPublic: true,
      handle: ({ raw }, _state, world) => {
        world.recordTelemetry('analytics', typeof raw === 'string' ? JSON.parse(raw) : raw);
        return new GatewayResponse(204, undefined, { headers });
      },
    },
  },
});
