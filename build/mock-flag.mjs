import { createHash } from 'node:crypto';

const script = `sessionStorage['dk.tmq.mock'] ??= 'true'`;

/**
 * Turns on mock mode in a new browser tab. Only local servers add this line to the page; the release doesn't contain
 * it. To turn mock mode off in a tab, set `sessionStorage['dk.tmq.mock'] = 'false'` and reload.
 */
export const mockFlag = `<script>${script}</script>`;
/** The hash by which the content policy allows that script. */
export const mockFlagMark = `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
