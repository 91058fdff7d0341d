/*
 * Maps request patterns to the paths of optional fields in answers about the customer's profile,
 * settings, inbox, dashboard and campaigns. A path that starts with "[]" belongs to an answer that
 * is itself an array.
 */
import type { Optional } from '.';

export const optional: Optional = {
  'GET …/userprofiles/userprofile': ['firstName', 'lastName', 'refNo', 'address', 'contacts[].label'],
  'GET …/settings/usersettings': ['general', 'general.frontpage'],
  'GET …/general/navigation': ['isBlocking'],
  'GET …/inbox/common/beacon': ['numberOfUnreadDocuments', 'numberOfUnreadMessages'],
  'GET …/dashboard/cards': ['cards[].expires', 'cards[].nestedCards'],
  'GET …/campaigns': ['[].cardContent.action.text', '[].cardContent.body'],
  'GET …/featurehints/status': ['[].featureHintComplete', '[].featurePageShown'],
  'GET …/featurehints': ['[].featureHintComplete', '[].featurePageShown'],
};
