import { randomInt } from 'node:crypto';
import { StatusType } from '@mirvela/data/src/partner/enums';
import type { LegacyPartner, PartnerConnection } from '@mirvela/data/src/partner/types';
import { defineDomain, errorResponse } from '../domain.ts';
import { type Simulation, TEST_ACCOUNT_ID } from '../simulation.ts';
import { getPicture } from './pictures.ts';

type Invitation = {
  code: string;
  link: string;
  expiresAt: string;
  givenName: string;
  isUsedOrReplaced: boolean;
};

type Pairing = { legacyPartner: LegacyPartner; connections: PartnerConnection[]; invitations: Invitation[] };

const PARTNER_NAME = 'علیرضا';
/** Characters for codes. Similar characters are left out, because users read codes out or write them down. */
const CODE_CHARACTERS = 'ACEFHJKMNPRTWXY3479';
const DAY_MS = 86_400_000;

/** In the seed "late", a partner is connected. In "stale", a partner was connected through the old pairing system. */
const PAIRINGS_BY_SEED: Record<string, Partial<Pairing>> = {
  late: { connections: [{ id: 61, givenName: PARTNER_NAME, avatar: '' }] },
  stale: { legacyPartner: { status: StatusType.Confirmed, name: PARTNER_NAME } },
};

const createPairing = (seed?: string): Pairing => ({
  legacyPartner: {},
  connections: [],
  invitations: [],
  ...PAIRINGS_BY_SEED[seed ?? ''],
});

type Pairings = Map<string, Pairing>;

function getPairing(pairings: Pairings, accountId: string) {
  const pairing = pairings.get(accountId) ?? createPairing();
  pairings.set(accountId, pairing);
  return pairing;
}

const createCode = () =>
  Array.from({ length: 8 }, () => CODE_CHARACTERS[randomInt(CODE_CHARACTERS.length)]).join('');

const isValid = ({ isUsedOrReplaced, expiresAt }: Invitation, simulation: Simulation) =>
  !isUsedOrReplaced && new Date(expiresAt).getTime() > simulation.now();

const notFound = () => errorResponse(404, 'این همراه پیدا نشد.');

/**
 * Connects users with their partners, who can then follow the cycle. The partner's app only sends a code, so the route
 * has to search the invitations of all accounts.
 */
export const partner = defineDomain<Pairings>({
  name: 'partner',
  isSharedByAllAccounts: true,
  seedNames: Object.keys(PAIRINGS_BY_SEED),
  createState: (seed) => new Map([[TEST_ACCOUNT_ID, createPairing(seed)]]),
  routes: {
    'GET v2/partner/': ({ accountId }, pairings) => getPairing(pairings, accountId).legacyPartner,

    'DELETE v2/partner/'({ accountId }, pairings) {
      const pairing = getPairing(pairings, accountId);
      if (!pairing.legacyPartner.status) return notFound();
      pairing.legacyPartner = {};
    },

    'GET v3/connections/': ({ accountId }, pairings) => ({
      connections: getPairing(pairings, accountId).connections,
    }),

    'DELETE v3/connections/:id/'({ accountId, params }, pairings) {
      const pairing = getPairing(pairings, accountId);
      const remainingConnections = pairing.connections.filter(({ id }) => String(id) !== params.id);
      if (remainingConnections.length === pairing.connections.length) return notFound();
      pairing.connections = remainingConnections;
    },

    'GET v3/invitations/': ({ accountId }, pairings, simulation) => ({
      invitations: getPairing(pairings, accountId).invitations.map((invitation) => {
        const { code, link, expiresAt } = invitation;
        return { code, link, expiresAt, isValid: isValid(invitation, simulation) };
      }),
    }),

    'POST v3/invitations/create/'({ accountId, body, headers }, pairings, simulation) {
      const givenName = String(body?.mirvelaGivenName ?? '').trim();
      if (!givenName) return errorResponse(400, 'نام همراه را وارد کنید.');
      const { invitations } = getPairing(pairings, accountId);
      for (const olderInvitation of invitations) olderInvitation.isUsedOrReplaced = true;
      const code = createCode();
      const link = `http://${headers.host}/partner-app/${code}`;
      const expiresAt = new Date(simulation.now() + DAY_MS).toISOString();
      invitations.unshift({ code, link, expiresAt, givenName, isUsedOrReplaced: false });
      return { code, link, expiresAt };
    },

    'POST v3/partner-app/invitations/accept/': {
      isPublic: true,
      handle({ body }, pairings, simulation) {
        for (const pairing of pairings.values()) {
          const invitation = pairing.invitations.find(({ code }) => code === body?.code);
          if (!invitation || !isValid(invitation, simulation)) continue;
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
      handle: ({ params, query }) =>
        getPicture(`quiz-${Number.parseInt(params.name ?? '', 10)}-720x1280.png`, query),
    },
  },
});
