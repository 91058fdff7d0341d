/**
 * For the servers on a developer's machine: a tab starts in mock mode. The release itself knows nothing of this line.
 * `sessionStorage['dk.tmq.mock'] = 'false'` and a reload end it for the tab.
 */
export const mockFlag = `<script>sessionStorage['dk.tmq.mock'] ??= 'true'</script>`;
