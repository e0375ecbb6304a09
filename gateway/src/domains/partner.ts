import { randomInt } from 'node:crypto';
import { StatusType } from '@mirvela/data/src/partner/enums';
import type { LegacyPartner, PartnerConnection } from '@mirvela/data/src/partner/types';
import { defineDomain, errorResponse } from '../domain.ts';
import { SEED_ACCOUNT, type World } from '../world.ts';
import { drawPicture } from './pictures.ts';

type Invitation = {
  code: string;
  link: string;
  expiresAt: string;
  givenName: string;
  isUsedOrReplaced: boolean;
};

type Pairing = { legacy: LegacyPartner; connections: PartnerConnection[]; invitations: Invitation[] };

const PARTNER_NAME = 'علیرضا';
/** Without characters that look or sound similar, because users read the code out or write it down. */
const CODE_CHARACTERS = 'ACEFHJKMNPRTWXY3479';
const DAY_MS = 86_400_000;

/** In "late", a partner is connected. In "stale", the partner was connected through the old pairing system. */
const seeds: Record<string, Partial<Pairing>> = {
  late: { connections: [{ id: 61, givenName: PARTNER_NAME, avatar: '' }] },
  stale: { legacy: { status: StatusType.Confirmed, name: PARTNER_NAME } },
};

const createPairing = (seed?: string): Pairing => ({
  legacy: {},
  connections: [],
  invitations: [],
  ...seeds[seed ?? ''],
});

type Pairings = Map<string, Pairing>;

function getPairing(pairings: Pairings, account: string) {
  const pairing = pairings.get(account) ?? createPairing();
  pairings.set(account, pairing);
  return pairing;
}

const createCode = () =>
  Array.from({ length: 8 }, () => CODE_CHARACTERS[randomInt(CODE_CHARACTERS.length)]).join('');

const isValid = ({ isUsedOrReplaced, expiresAt }: Invitation, world: World) =>
  !isUsedOrReplaced && new Date(expiresAt).getTime() > world.now();

const notFound = () => errorResponse(404, 'این همراه پیدا نشد.');

/**
 * Connects users with their partners, who can then follow the cycle. The partner's app only sends a code, so the route
 * has to search the invitations of all accounts.
 */
export const partner = defineDomain<Pairings>({
  name: 'partner',
  shared: true,
  seeds: Object.keys(seeds),
  seed: (name) => new Map([[SEED_ACCOUNT, createPairing(name)]]),
  routes: {
    'GET v2/partner/': ({ account }, pairings) => getPairing(pairings, account).legacy,

    'DELETE v2/partner/'({ account }, pairings) {
      const pairing = getPairing(pairings, account);
      if (!pairing.legacy.status) return notFound();
      pairing.legacy = {};
    },

    'GET v3/connections/': ({ account }, pairings) => ({
      connections: getPairing(pairings, account).connections,
    }),

    'DELETE v3/connections/:id/'({ account, params }, pairings) {
      const pairing = getPairing(pairings, account);
      const remainingConnections = pairing.connections.filter(({ id }) => String(id) !== params.id);
      if (remainingConnections.length === pairing.connections.length) return notFound();
      pairing.connections = remainingConnections;
    },

    'GET v3/invitations/': ({ account }, pairings, world) => ({
      invitations: getPairing(pairings, account).invitations.map((invitation) => {
        const { code, link, expiresAt } = invitation;
        return { code, link, expiresAt, isValid: isValid(invitation, world) };
      }),
    }),

    'POST v3/invitations/create/'({ account, body, headers }, pairings, world) {
      const givenName = String(body?.mirvelaGivenName ?? '').trim();
      if (!givenName) return errorResponse(400, 'نام همراه را وارد کنید.');
      const { invitations } = getPairing(pairings, account);
      for (const olderInvitation of invitations) olderInvitation.isUsedOrReplaced = true;
      const code = createCode();
      const link = `http://${headers.host}/partner-app/${code}`;
      const expiresAt = new Date(world.now() + DAY_MS).toISOString();
      invitations.unshift({ code, link, expiresAt, givenName, isUsedOrReplaced: false });
      return { code, link, expiresAt };
    },

    'POST v3/partner-app/invitations/accept/': {
      isPublic: true,
      handle({ body }, pairings, world) {
        for (const pairing of pairings.values()) {
          const invitation = pairing.invitations.find(({ code }) => code === body?.code);
          if (!invitation || !isValid(invitation, world)) continue;
          invitation.isUsedOrReplaced = true;
          const id = 1 + Math.max(60, ...pairing.connections.map((connection) => Number(connection.id)));
          pairing.connections = [{ id, givenName: invitation.givenName, avatar: '' }, ...pairing.connections];
          return {};
        }
        return errorResponse(400, 'این کد معتبر نیست.');
      },
    },

    'GET /mirvelapartnerquiz/partner-quiz/:name': {
      isPublic: true,
      handle: ({ params, query }) => drawPicture(`quiz-720x1280.${params.name}`, query),
    },
  },
});
