import { LoginWithoutDetailsDocument, SellerProfileDocument, TokenRefreshDocument } from '../documents';
import { useGraphqlMutation } from '../graphql/useGraphqlMutation';
import { useGraphqlQuery } from '../graphql/useGraphqlQuery';

/** Signs in to the shop server itself. The tokens are the caller's to keep: the app's own session stays as it is. */
export const useLoginMutation = () => useGraphqlMutation({ query: LoginWithoutDetailsDocument });

/** Works also when the app's own session has run out, and never ends it. */
export const useTokenRefreshMutation = () =>
  useGraphqlMutation({
    query: TokenRefreshDocument,
    requestOptions: { ignoreRefreshToken: true, ignoreAccessToken: true },
  });

export const useSellerProfileQuery = (enabled = true) =>
  useGraphqlQuery({ query: SellerProfileDocument, enabled });
