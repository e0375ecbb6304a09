import { defineDomain, errorResponse } from '../../domain.ts';
import { TEST_ACCOUNT_ID } from '../../simulation.ts';

/** Exchanges refresh tokens for new ones. The route is public because the access token has usually expired. */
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
  testControls: {
    /** Sets how long new access tokens are valid and returns new tokens. {end: true} ends all sessions instead. */
    'POST session': ({ body }, _state, { sessions }) => {
      if (body.accessSeconds) sessions.accessTokenLifetimeSeconds = body.accessSeconds;
      if (body.end) sessions.endSession();
      else return sessions.issueTokens(TEST_ACCOUNT_ID);
    },
  },
});
