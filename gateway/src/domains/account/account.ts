import { randomUUID } from 'node:crypto';
import type { AccountProfile } from '@mirvela/data/src/account/types';
import { defineDomain, errorResponse } from '../../domain.ts';
import { TEST_ACCOUNT_ID } from '../../simulation.ts';
import { cycle } from '../cycle/cycle.ts';

export type Account = {
  /** `onboardingQuestions` is missing here, because the `cycle` domain stores it. */
  profile: Omit<AccountProfile, 'onboardingQuestions'>;
  /** Feature flags that are switched on. Tests change this field by its name. */
  flags: string[];
  experiments: Record<string, { type: string; metricName?: string; payload?: object }>;
};

const AVATARS = Array.from({ length: 12 }, (_, index) => ({
  avatarId: index + 1,
  fullUrl: `/pictures/avatar-${index + 1}.png?width=200&height=200`,
}));

const createAccount = (accountId: string, seed: string): Account => ({
  profile: {
    accountId: Number(accountId),
    phone: accountId === TEST_ACCOUNT_ID ? '09123456789' : '',
    email: '',
    firstName: '',
    lastName: '',
    avatar: '',
    avatars: AVATARS,
  },
  flags: [],
  experiments: {
    assistScreen: { type: seed === 'new' ? 'b' : 'a', metricName: 'assist_screen_experiment', payload: {} },
    ecommerceCollectionSort: {
      type: 'b',
      metricName: 'collection_sort_experiment',
      payload: { sortLabel: 'default' },
    },
  },
});

export const account = defineDomain<Account>({
  name: 'account',
  createState: (seed, _simulation, accountId) => createAccount(accountId, seed),
  routes: {
    'GET v1/accounts/profiles/': ({ accountId }, state, simulation) => ({
      ...state.profile,
      onboardingQuestions: simulation.getState(cycle, accountId).onboardingAnswers,
    }),
    'PATCH v1/accounts/profiles/'({ body }, { profile }) {
      const { firstName = profile.firstName, lastName = profile.lastName, avatar } = body;
      const chosenAvatar = profile.avatars?.find(({ avatarId }) => avatarId === avatar);
      if (avatar !== undefined && !chosenAvatar) return errorResponse(400, 'این آواتار پیدا نشد.');
      Object.assign(profile, { firstName, lastName, avatar: chosenAvatar?.fullUrl ?? profile.avatar });
    },
    'GET v1/accounts/metadata/': () => ({}),
    'GET v1/accounts/feature-flags/': (_request, state) => ({ featureFlags: state.flags }),
    'GET v1/experiments/user-experiment/': (_request, state) => ({ components: state.experiments }),
    'GET v1/accounts/campaign/token/': {
      isPublic: true,
      handle({ query }, _state, simulation) {
        const token = query.temp_token ?? '';
        if (token !== 'seed' && !simulation.signInLinkTokens.delete(token))
          return errorResponse(400, 'این لینک دیگر معتبر نیست.');
        return simulation.sessions.issueTokens(TEST_ACCOUNT_ID);
      },
    },
    'POST v1/accounts/logout/'({ headers }, _state, simulation) {
      simulation.sessions.endSession(headers.authorization);
      return {};
    },
    'POST v1/accounts/update_fcm_token/': () => ({}),
  },
  testControls: {
    /** Changes the test account. Body: {flags, experiments, profile}. */
    'POST account'({ body }, state) {
      const { profile, ...accountChanges } = body;
      Object.assign(state, accountChanges);
      Object.assign(state.profile, profile);
      return {};
    },
    /** Creates a token for a link that opens the app and signs the user in. */
    'POST launch-token'(_request, _state, simulation) {
      const token = randomUUID();
      simulation.signInLinkTokens.add(token);
      return { token };
    },
  },
});
