import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import type { World } from './world.ts';

const secret = randomBytes(32);
const toBase64Url = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (unsignedToken: string) =>
  createHmac('sha256', secret).update(unsignedToken).digest('base64url');

type Claims = { account: string; session: string; exp: number; jti: string };

/** Creates and checks sessions. Access tokens are signed and expire. Each refresh token can be used only once. */
export class Sessions {
  /** How long new access tokens are valid. Tests can shorten it with the control `session`. */
  accessSeconds = 3600;
  private readonly refreshTokens = new Map<string, { account: string; session: string }>();
  private readonly endedSessions = new Set<string>();

  constructor(private readonly world: World) {}

  issueTokens(account: string, session: string = randomUUID()) {
    const exp = Math.floor(this.world.now() / 1000) + this.accessSeconds;
    const unsignedToken = `${toBase64Url({ alg: 'HS256', typ: 'JWT' })}.${toBase64Url({ account, session, exp, jti: randomUUID() })}`;
    const refresh = randomBytes(24).toString('base64url');
    this.refreshTokens.set(refresh, { account, session });
    return { access: `${unsignedToken}.${sign(unsignedToken)}`, refresh };
  }

  renew(refresh: string) {
    const refreshedSession = this.refreshTokens.get(refresh);
    this.refreshTokens.delete(refresh);
    return refreshedSession && !this.endedSessions.has(refreshedSession.session)
      ? this.issueTokens(refreshedSession.account, refreshedSession.session)
      : undefined;
  }

  /** Returns the account of an "Authorization" header, or undefined if its token is invalid or has expired. */
  authenticate(header: string | undefined): string | undefined {
    const claims = this.readClaims(header);
    if (!claims || claims.exp * 1000 <= this.world.now() || this.endedSessions.has(claims.session))
      return undefined;
    return claims.account;
  }

  /** Ends the session of an "Authorization" header. Without a header, ends all sessions. */
  end(header?: string) {
    const claims = this.readClaims(header);
    if (claims) this.endedSessions.add(claims.session);
    if (!header) for (const { session } of this.refreshTokens.values()) this.endedSessions.add(session);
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
