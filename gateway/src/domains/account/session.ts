import { defineDomain, errorResponse } from '../../domain.ts';
import { SEED_ACCOUNT } from '../../simulation.ts';

/** Exchanges refresh tokens for new ones. The route is public because the access token has usually expired by then. */
export const accountSession = defineDomain({
  name: 'accountSession',
  createState: () => undefined,
  routes: {
    'POST v1/accounts/login/refresh/': {
      isPublic: true,
      handle: ({ body }, _state, { sessions }) =>
        sessions.renew(body?.refresh) ?? errorResponse(401, 'لطفا دوباره وارد شوید'),
    },
  },
  controls: {
    /** Sets how long new access tokens are valid and returns new tokens. {end: true} ends all sessions instead. */
    'POST session': ({ body }, _state, { sessions }) => {
      if (body.accessSeconds) sessions.accessSeconds = body.accessSeconds;
      if (body.end) sessions.end();
      else return sessions.issueTokens(SEED_ACCOUNT);
    },
  },
});
