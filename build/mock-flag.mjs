import { createHash } from 'node:crypto';

const script = `sessionStorage['dk.tmq.mock'] ??= 'true'`;

/**
 * For the servers on a developer's machine: a tab starts in mock mode. The release itself knows nothing of this line.
 * `sessionStorage['dk.tmq.mock'] = 'false'` and a reload end it for the tab.
 */
export const mockFlag = `<script>${script}</script>`;
/** The mark by which the content policy lets that script run. */
export const mockFlagMark = `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
