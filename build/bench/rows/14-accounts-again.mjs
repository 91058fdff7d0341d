/*
 * Opens an unmeasured tab first, which fills the cache for the slow one.
 */
import { accountsRow } from '../see-accounts.mjs';

export default accountsRow('Accounts visible on a slow connection, in a new tab', { hasCache: true });
