import { randomInt } from 'node:crypto';
import { StatusType } from '@mirvela/data/src/partner/enums';
import type { LegacyPartner, PartnerConnection } from '@mirvela/data/src/partner/types';
import { defineDomain, errorResponse } from '../domain.ts';
import { SEED_ACCOUNT, type World } from '../world.ts';
import { drawPicture } from './pictures.ts';

type Invitation = { code: string; link: string; expiresAt: string; givenName: string; isOver: boolean };

type Pairing = { legacy: LegacyPartner; connections: PartnerConnection[]; invitations: Invitation[] };

const NAME = 'علیرضا';
/** No two of them can be taken for each other, read out or in handwriting. */
const LETTERS = 'ACEFHJKMNPRTWXY3479';
const DAY = 86_400_000;

const seeds: Record<string, Partial<Pairing>> = {
  late: { connections: [{ id: 61, givenName: NAME, avatar: '' }] },
  stale: { legacy: { status: StatusType.Confirmed, name: NAME } },
};

const pairingOf = (seed?: string): Pairing => ({
  legacy: {},
  connections: [],
  invitations: [],
  ...seeds[seed ?? ''],
});

type Pairings = Map<string, Pairing>;

function of(pairings: Pairings, account: string) {
  const pairing = pairings.get(account) ?? pairingOf();
  pairings.set(account, pairing);
  return pairing;
}

const newCode = () => Array.from({ length: 8 }, () => LETTERS[randomInt(LETTERS.length)]).join('');

const isValid = ({ isOver, expiresAt }: Invitation, world: World) =>
  !isOver && new Date(expiresAt).getTime() > world.now();

const notFound = () => errorResponse(404, 'این همراه پیدا نشد.');

/** Who follows whose cycle. The companion app knows a woman only by her code: all accounts share one state. */
export const partner = defineDomain<Pairings>({
  name: 'partner',
  shared: true,
  seeds: Object.keys(seeds),
  seed: (name) => new Map([[SEED_ACCOUNT, pairingOf(name)]]),
  routes: {
    'GET v2/partner/': ({ account }, pairings) => of(pairings, account).legacy,

    'DELETE v2/partner/'({ account }, pairings) {
      const pairing = of(pairings, account);
      if (!pairing.legacy.status) return notFound();
      pairing.legacy = {};
    },

    'GET v3/connections/': ({ account }, pairings) => ({ connections: of(pairings, account).connections }),

    'DELETE v3/connections/:id/'({ account, params }, pairings) {
      const pairing = of(pairings, account);
      const rest = pairing.connections.filter(({ id }) => String(id) !== params.id);
      if (rest.length === pairing.connections.length) return notFound();
      pairing.connections = rest;
    },

    'GET v3/invitations/': ({ account }, pairings, world) => ({
      invitations: of(pairings, account).invitations.map((invitation) => {
        const { code, link, expiresAt } = invitation;
        return { code, link, expiresAt, isValid: isValid(invitation, world) };
      }),
    }),

    'POST v3/invitations/create/'({ account, body, headers }, pairings, world) {
      const givenName = String(body?.mirvelaGivenName ?? '').trim();
      if (!givenName) return errorResponse(400, 'نام همراه را وارد کنید.');
      const { invitations } = of(pairings, account);
      for (const before of invitations) before.isOver = true;
      const code = newCode();
      const link = `http://${headers.host}/partner-app/${code}`;
      const expiresAt = new Date(world.now() + DAY).toISOString();
      invitations.unshift({ code, link, expiresAt, givenName, isOver: false });
      return { code, link, expiresAt };
    },

    'POST v3/partner-app/invitations/accept/': {
      isPublic: true,
      handle({ body }, pairings, world) {
        for (const pairing of pairings.values()) {
          const invitation = pairing.invitations.find(({ code }) => code === body?.code);
          if (!invitation || !isValid(invitation, world)) continue;
          invitation.isOver = true;
          const id = 1 + Math.max(60, ...pairing.connections.map((one) => Number(one.id)));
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
