/** For each scenario, the account identifier of a card that can't be added to the wallet. */
const accountIdentifiers: Readonly<Record<string, string>> = {
  XPAY_FAIL_WHEN_PREPARE_PROVISION: 'pai-fail-when-prepare',
  XPAY_USER_CANCEL_WHEN_PREPARE_PROVISION: 'pai-user-cancel-when-prepare',
  XPAY_FAIL_WHEN_COMPLETING_PROVISIONING: 'pai-fail-when-completing',
  XPAY_FAIL_WHEN_PROVISIONING_ABORTED: 'pai-fail-when-abort',
};

export const primaryAccountIdentifiersForErrorTestingFromKey = (key: string): string => accountIdentifiers[key] ?? '';

/** The mock cards that have a scenario, by id. */
const scenarios: Readonly<Record<string, string>> = {
  ABC1005GRS: 'XPAY_FAIL_WHEN_PREPARE_PROVISION',
  ABC1006GRS: 'XPAY_USER_CANCEL_WHEN_PREPARE_PROVISION',
  ABC66400KQA: 'XPAY_FAIL_WHEN_COMPLETING_PROVISIONING',
  ABC5832HUX: 'XPAY_FAIL_WHEN_PROVISIONING_ABORTED',
};

export const mockAccountIdentifierOf = (cardId: string): string =>
  primaryAccountIdentifiersForErrorTestingFromKey(scenarios[cardId] ?? '');
