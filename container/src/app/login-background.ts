import type { Background } from '../core/contract';
import { profile } from '../core/settings/login-background';
import { login } from '../session/login-background';

/** What the login cannot do without. The customer waits for it, so everything else belongs into `background.ts`. */
export const loginBackgrounds: readonly Background[] = [profile, login];
