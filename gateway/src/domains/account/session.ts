import { defineDomain, errorResponse } from '../../domain.ts';
import { SEED_ACCOUNT } from '../../world.ts';

/** Renews sessions. The access token that comes along has mostly expired and is of no interest. */
export const accountSession = defineDomain({
  name: 'accountSession',
  seed: () => undefined,
  routes: {
    'POST v1/accounts/login/refresh/': {
      isPublic: true,
      handle: ({ body }, _state, { sessions }) =>
        sessions.renew(body?.refresh) ?? errorResponse(401, 'لطفا دوباره وارد شوید'),
    },
  },
  controls: {
    /** Sets the life of new access tokens and returns a pair of them, or ends all sessions. */
    'POST session': ({ body }, _state, { sessions }) => {
      if (body.accessSeconds) sessions.accessSeconds = body.accessSeconds;
      if (body.end) sessions.end();
      else return sessions.open(SEED_ACCOUNT);
    },
  },
});
