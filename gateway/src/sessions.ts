import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import type { Simulation } from './simulation.ts';

const secret = randomBytes(32);
const toBase64Url = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (unsignedToken: string) =>
  createHmac('sha256', secret).update(unsignedToken).digest('base64url');

/**
 * The content of an access token. `session` is an id, `exp` is the expiry time in seconds, and `jti` makes it unique.
 */
type Claims = { account: string; session: string; exp: number; jti: string };

/** Creates and checks sessions. Access tokens are signed and expire. Each refresh token can be used only once. */
export class Sessions {
  /** How long new access tokens are valid. Tests can shorten it with the control `session`. */
  accessTokenLifetimeSeconds = 3600;
  private readonly refreshTokens = new Map<string, { accountId: string; sessionId: string }>();
  private readonly endedSessionIds = new Set<string>();

  constructor(private readonly simulation: Simulation) {}

  issueTokens(accountId: string, sessionId: string = randomUUID()) {
    const exp = Math.floor(this.simulation.now() / 1000) + this.accessTokenLifetimeSeconds;
    const claims: Claims = { account: accountId, session: sessionId, exp, jti: randomUUID() };
    const unsignedToken = `${toBase64Url({ alg: 'HS256', typ: 'JWT' })}.${toBase64Url(claims)}`;
    const refresh = randomBytes(24).toString('base64url');
    this.refreshTokens.set(refresh, { accountId, sessionId });
    return { access: `${unsignedToken}.${sign(unsignedToken)}`, refresh };
  }

  renew(refresh: string) {
    const refreshedSession = this.refreshTokens.get(refresh);
    this.refreshTokens.delete(refresh);
    return refreshedSession && !this.endedSessionIds.has(refreshedSession.sessionId)
      ? this.issueTokens(refreshedSession.accountId, refreshedSession.sessionId)
      : undefined;
  }

  /** Returns the account id from an "Authorization" header, or undefined if its token is invalid or has expired. */
  authenticate(header: string | undefined): string | undefined {
    const claims = this.readClaims(header);
    if (!claims || claims.exp * 1000 <= this.simulation.now() || this.endedSessionIds.has(claims.session))
      return undefined;
    return claims.account;
  }

  /** Ends the session of an "Authorization" header. Without a header, ends all sessions. */
  endSession(header?: string) {
    const claims = this.readClaims(header);
    if (claims) this.endedSessionIds.add(claims.session);
    if (!header) for (const { sessionId } of this.refreshTokens.values()) this.endedSessionIds.add(sessionId);
  }

  private readClaims(header: string | undefined): Claims | undefined {
    const [tokenHeader, tokenClaims, signature] = header?.replace(/^Bearer /, '').split('.') ?? [];
    if (!tokenHeader || !tokenClaims || !signature) return undefined;
    const expectedSignature = Buffer.from(sign(`${tokenHeader}.${tokenClaims}`));
    const receivedSignature = Buffer.from(signature);
    if (
      expectedSignature.length !== receivedSignature.length ||
      !timingSafeEqual(expectedSignature, receivedSignature)
    )
      return undefined;
    return JSON.parse(Buffer.from(tokenClaims, 'base64url').toString());
  }
}
