/*
 * Names the fields that may be missing from answers about insurances, their coverages and the
 * partner that provides them.
 */
import type { Optional } from '.';

const at = (path: string, fields: readonly string[]) => fields.map((field) => `${path}.${field}`);

const values = ['prefix', 'suffix'];
/**
 * `path` leads to one object with `textGroups` in it: `section('coverages')` gives
 * `coverages.commands` and `coverages.textGroups[].texts`. The answer for `…/insurances/…`
 * differs, as its `coverages` is a list and needs `coverages[]`.
 */
const section = (path: string) => [
  ...at(path, ['commands', 'description', 'remarks']),
  ...at(`${path}.textGroups[]`, ['commandDescription', 'commands', 'labeledValues', 'texts']),
];

export const optional: Optional = {
  'GET …/insurance-policies': at('data.insurances[]', [
    'description',
    'end',
    'paymentFrequency',
    'price',
    'productGroup',
    'productType',
    'start',
    'statusLabel',
    'url',
  ]),
  'GET …/insurances/…': [
    ...at('coverages[]', ['description', 'details', 'subCoverages']),
    'documents',
    'end',
    'header',
    'price',
    'reportClaimUrl',
    'start',
    'subHeader',
    'title',
    ...at('details[]', values),
  ],
  'GET …/insurance-policies/…': [
    'documents',
    ...at('details[]', [...values, 'description']),
    'commands[].payload',
    'faq',
    ...section('coverages'),
    'purchasables.textGroups',
  ],
  'GET …/bancassurance/partnership': ['insuranceProvider'],
  'GET …/bancassurance/customer': ['address', 'dateOfBirth', 'email', 'phoneNumber'],
};
