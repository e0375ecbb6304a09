import type { AnyDomain } from '../domain.ts';
import { account } from './account.ts';
import { chat } from './chat.ts';
import { cycle } from './cycle.ts';
import { frame } from './frame.ts';
import { health } from './health.ts';
import { home } from './home.ts';
import { kit } from './kit.ts';
import { layouts } from './layouts.ts';
import { pictures } from './pictures.ts';
import { session } from './session.ts';
import { shop } from './shop.ts';
import { signIn } from './signIn.ts';
import { telemetry } from './telemetry.ts';

/** Every domain of the gateway. */
// biome-ignore format: a line each, so that changes side by side don't meet
export const domains: AnyDomain[] = [
  account,
  chat,
  cycle,
  frame,
  health,
  home,
  kit,
  layouts,
  pictures,
  session,
  shop,
  signIn,
  telemetry,
];
