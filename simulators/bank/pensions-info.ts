import { fetchPensionReport } from '@tx-q7700/corvelle-sdk/mock';
import { html } from './answers';
import type { Session } from './sessions';

/**
 * The page of PensionsInfo, where the customer fetches his pension report. At the end it tells the app that the report
 * was updated.
 */
export function answerPensionsInfo(path: string, session?: Session): Response {
  if (path !== 'done')
    return html(
      '<form action="done" style="text-align:center;margin-top:30vh"><button>Hent oplysninger</button></form>',
    );
  if (session) fetchPensionReport({ session });
  return html(`<script>opener.postMessage({ result: 'updated' }, '*')</script>`);
}
