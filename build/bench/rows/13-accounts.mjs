/*
 * Opens only the slow, measured tab, with no earlier tab to fill the cache.
 */
import { accountsRow } from '../see-accounts.mjs';

export default accountsRow('Accounts visible on a slow connection, with an empty cache', { hasCache: false });
