import { createAction, props } from '@ngrx/store';
import type { WebViewRequest } from '../linking/web-view.service';
import type { ExternalAccountProvider } from '../overview/provider.service';

const name = <T extends string>(text: T) => `[External accounts] ${text}` as const;

// --- Consent ----------------------------------------------------------------------------------------------------------

export const initializeShellComponent = createAction(name('Initialize shell component'));
export const checkExternalAccountsPermission = createAction(name('Check permission'));
export const permissionGranted = createAction(name('Permission granted'));
export const permissionNotGranted = createAction(name('Permission not granted'));
export const checkExternalAccountsPermissionFailure = createAction(name('Check permission failure'));
export const permissionModalResult = createAction(
  name('Permission modal result'),
  props<{ permissionGiven: boolean }>(),
);

// --- Linking a bank, and renewing its login ---------------------------------------------------------------------------

export const initializeEnrollmentOfProvider = createAction(name('Initialize enrollment of provider'));
export const initializeLoginRenewal = createAction(name('Initialize login renewal'), props<{ providerId: string }>());
export const initializeLoginRenewalSuccess = createAction(
  name('Initialize login renewal success'),
  props<{ enrollmentUrl: string; redirectUrl: string }>(),
);
export const initializeLoginRenewalFailure = createAction(name('Initialize login renewal failure'));
export const openWebViewModal = createAction(
  name('Open web view modal'),
  props<WebViewRequest & { isLoginRenewal: boolean }>(),
);
export const submitEnrollmentCodeSuccess = createAction(name('Submit enrollment code success'));
export const renewLoginSuccess = createAction(name('Renew login success'));
/** The customer gave up, or it failed and he was told. */
export const enrollmentEnded = createAction(name('Enrollment ended'));

// --- The linked banks -------------------------------------------------------------------------------------------------

export const fetchExternalAccountProviders = createAction(name('Fetch providers'));
export const fetchExternalAccountProvidersSuccess = createAction(
  name('Fetch providers success'),
  props<{ providers: readonly ExternalAccountProvider[] }>(),
);
export const fetchExternalAccountProvidersFailure = createAction(name('Fetch providers failure'));
export const removeExternalAccountProvider = createAction(
  name('Remove provider'),
  props<{ provider: ExternalAccountProvider }>(),
);
export const removeExternalAccountProviderSuccess = createAction(name('Remove provider success'));
export const removeExternalAccountProviderFailure = createAction(name('Remove provider failure'));
export const activateNewAccounts = createAction(name('Activate new accounts'), props<{ providerId: string }>());
/** Also after a failure: the list then shows what the bank has. */
export const activateNewAccountsSuccess = createAction(name('Activate new accounts success'));

/** A change failed for the app; the bank may have made it all the same, and only its answer got lost. */
export const accountsMayHaveChanged = createAction(name('Accounts may have changed'));

export const modalIsClosing = createAction(name('Modal is closing'));
export const clearExternalAccounts = createAction(name('Clear'));
