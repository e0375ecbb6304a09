import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';
import type { World } from './world.ts';

const secret = randomBytes(32);
const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string) => createHmac('sha256', secret).update(text).digest('base64url');

type Claims = { account: string; session: string; exp: number; jti: string };

/** Sessions with real, signed and expiring access tokens. A refresh token works once. */
export class Sessions {
  accessSeconds = 3600;
  private readonly refreshes = new Map<string, { account: string; session: string }>();
  private readonly ended = new Set<string>();

  constructor(private readonly world: World) {}

  open(account: string, session: string = randomUUID()) {
    const exp = Math.floor(this.world.now() / 1000) + this.accessSeconds;
    const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode({ account, session, exp, jti: randomUUID() })}`;
    const refresh = randomBytes(24).toString('base64url');
    this.refreshes.set(refresh, { account, session });
    return { access: `${text}.${sign(text)}`, refresh };
  }

  renew(refresh: string) {
    const known = this.refreshes.get(refresh);
    this.refreshes.delete(refresh);
    return known && !this.ended.has(known.session) ? this.open(known.account, known.session) : undefined;
  }

  /** The account behind an "Authorization" header, while its token lives. */
  authenticate(header: string | undefined): string | undefined {
    const claims = this.claims(header);
    if (!claims || claims.exp * 1000 <= this.world.now() || this.ended.has(claims.session)) return undefined;
    return claims.account;
  }

  /** Ends the session of a header, or all there are. */
  end(header?: string) {
    const claims = this.claims(header);
    if (claims) this.ended.add(claims.session);
    if (!header) for (const { session } of this.refreshes.values()) this.ended.add(session);
  }

  private claims(header: string | undefined): Claims | undefined {
    const [head, body, signature] = header?.replace(/^Bearer /, '').split('.') ?? [];
    if (!head || !body || !signature) return undefined;
    const expected = Buffer.from(sign(`${head}.${body}`));
    const given = Buffer.from(signature);
    if (expected.length !== given.length || !timingSafeEqual(expected, given)) return undefined;
    return JSON.parse(Buffer.from(body, 'base64url').toString());
  }
}
