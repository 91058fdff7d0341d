import type { Background } from '../core/contract';
import { profile } from '../core/settings/login-background';
import { login } from '../session/login-background';

/** The code that the login needs. The customer waits for it, so put everything else into `background.ts`. */
export const loginBackgrounds: readonly Background[] = [profile, login];
