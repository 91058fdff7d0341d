import { accounts } from '../accounts/background';
import { consents } from '../consents/background';
import { contact } from '../contact/background';
import type { Background } from '../core/contract';
import { settings } from '../core/settings/background';
import { shared } from '../core/shared/background';
import { shell } from '../core/shell/background';
import { investment51 } from '../investment51/background';
import { living } from '../living/background';
import { pension } from '../pension/background';
import { session } from '../session/background';
import { startPage } from '../start-page/background';
import { transfers } from '../transfers/background';

/** The `background.ts` of every folder. A folder with subfolders lists theirs. */
export const backgrounds: readonly Background[] = [
  settings,
  shared,
  shell,
  session,
  consents,
  accounts,
  transfers,
  startPage,
  contact,
  living,
  investment51,
  pension,
].flat();
