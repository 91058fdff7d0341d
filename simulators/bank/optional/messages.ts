/*
 * Names the fields that may be missing from answers about the inbox and the settings of
 * notifications.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);
/**
 * Fits one correspondence: the list request puts `[]` before it, the others answer with the
 * correspondence itself.
 */
const correspondence = ['type', 'participants', ...at('messages[]', ['attachments', 'poster'])];

const pageTexts = ['pageTitle', 'title', 'description', 'subtitle', 'footer'];
/**
 * `inputNumberItem.value` and the `value` of an item end in the same name, so keeping `value`
 * spares both.
 */
const settings = [
  'pushStatus',
  ...at('pages[]', pageTexts),
  ...at('pages[].sections[]', ['title', 'footnote', 'inputNumberItem.value']),
  ...at('pages[].sections[].items[]', ['subtitle', 'value', 'detail']),
];

export const optional: Optional = {
  'GET …/inbox/documents': at('documentList[]', ['dateTime', 'icons', 'recipientName']),
  'GET …/inbox/correspondences': at('[]', correspondence),
  'GET …/inbox/correspondences/…': correspondence,
  'POST …/inbox/correspondences/…': correspondence,

  'GET …/notifications/settings': settings,
  'POST …/notifications/settings/…': settings,
  'GET …/notifications/settings/migration/…': at('[]', [
    'contentTitle',
    'declineButtonText',
    'icon',
    'modalTitle',
    'subtitle',
  ]),
};
