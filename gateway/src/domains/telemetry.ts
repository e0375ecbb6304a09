import { defineDomain, GatewayResponse, unconvertedResponse } from '../domain.ts';

type EnvelopeItem = { type: string; length?: number };

/**
 * Reads the events from a crash report. An envelope starts with a header line. Each item after it has a header line of
 * its own and then its content.
 */
export function parseEnvelope(envelope: Buffer): Record<string, unknown>[] {
  const events: Record<string, unknown>[] = [];
  let position = 0;
  const readLine = (length?: number) => {
    const newline = envelope.indexOf('\n', position + (length ?? 0));
    const end = newline < 0 ? envelope.length : newline;
    const text = envelope.toString('utf8', position, end);
    position = end + 1;
    return text;
  };
  readLine();
  while (position < envelope.length) {
    const itemHeader = readLine();
    if (!itemHeader) continue;
    const item = JSON.parse(itemHeader) as EnvelopeItem;
    const content = readLine(item.length);
    if (item.type === 'event') events.push(JSON.parse(content));
  }
  return events;
}

// The app sends these requests from another origin. Without this header, browsers hide the response from it.
const corsHeaders = { 'access-control-allow-origin': '*' };

/** Receives crash reports and analytics events, so that tests can check what the app sends. */
export const telemetry = defineDomain({
  name: 'telemetry',
  createState: () => undefined,
  routes: {
    'POST 35/envelope/': {
      isPublic: true,
      handle: ({ bodyBytes }, _state, simulation) => {
        const events = parseEnvelope(bodyBytes);
        for (const event of events) simulation.recordTelemetry('crashes', event);
        return unconvertedResponse({ id: events[0]?.event_id ?? '' }, corsHeaders);
      },
    },
    'POST /analytics/': {
      isPublic: true,
      handle: ({ rawBody }, _state, simulation) => {
        simulation.recordTelemetry('analytics', typeof rawBody === 'string' ? JSON.parse(rawBody) : rawBody);
        return new GatewayResponse(204, undefined, { headers: corsHeaders });
      },
    },
  },
});
