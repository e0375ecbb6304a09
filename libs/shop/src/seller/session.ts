import { LoginWithoutDetailsDocument, SellerProfileDocument, TokenRefreshDocument } from '../documents';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { useGraphqlQuery } from '../graphql/useGraphqlQuery';

/**
 * Signs in to the shop server only. The caller must store the returned tokens. The app's own session stays unchanged.
 */
export const useLoginMutation = () => useGraphqlMutation({ query: LoginWithoutDetailsDocument });

/** Sends no access token, so that it works if the app's own session has expired. An error doesn't sign the user out. */
export const useTokenRefreshMutation = () =>
  useGraphqlMutation({
    query: TokenRefreshDocument,
    requestOptions: { ignoreRefreshToken: true, ignoreAccessToken: true },
  });

export const useSellerProfileQuery = (enabled = true) =>
  useGraphqlQuery({ query: SellerProfileDocument, enabled });
