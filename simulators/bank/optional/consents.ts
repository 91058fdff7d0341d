/*
 * Names the fields that may be missing from answers about permissions, user profiles and the
 * customer agreement.
 */
import type { Optional } from '.';

/**
 * `answer.latestUpdate` removes the time alone; the rest of `answer` stays.
 */
const ofQuestion = ['implicit', 'latestUpdate', 'validFromTime', 'answer.latestUpdate'];
const questions = [...ofQuestion, 'title'].map((field) => `[].${field}`);
/**
 * The same fields one level deeper, as in `sections[].permissions[].implicit`, and without
 * `title`, which is optional in `questions` only.
 */
const marketing = ofQuestion.map((field) => `sections[].permissions[].${field}`);

export const optional: Optional = {
  'GET …/permissions/…': questions,
  'GET …/permissions/group/marketing': [...marketing, 'page.rejectionNote', 'scope'],
  'GET …/permissions/group/marketing-partners': [...marketing, 'page', 'scope', 'footnotes'],

  'GET …/userprofiles/segment': ['description', 'footnote'],

  'GET …/customeragreement/countries': ['countries[].tinRequired'],
  'GET …/customeragreement/nationalitiesandtaxcountries': ['taxCountries[].tin', 'taxCountries[].tinRequired'],
  'POST …/customeragreement/complete': ['signRequired'],
};
