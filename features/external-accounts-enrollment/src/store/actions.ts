/*
 * Defines the actions that the reducer and the effects share. A request such as
 * `fetchExternalAccountProviders` switches `loading` on in the reducer and starts the work in an
 * effect, which answers with a success or failure action. Some success actions change no state
 * themselves: `ModalEffects` reacts to them with a new fetch, and its result ends the loading.
 */
import { createAction, props } from '@ngrx/store';
import type { WebViewRequest } from '../linking/web-view.service';
import type { ExternalAccountProvider } from '../overview/provider.service';

/**
 * Keeps the exact text as a literal type, so `Clear` becomes the type `[External accounts] Clear`.
 * NgRx tells actions apart by this string, so two actions must not share a text.
 */
const name = <T extends string>(text: T) => `[External accounts] ${text}` as const;

export const initializeShellComponent = createAction(name('Initialize shell component'));
export const checkExternalAccountsPermission = createAction(name('Check permission'));
export const permissionGranted = createAction(name('Permission granted'));
export const permissionNotGranted = createAction(name('Permission not granted'));
export const checkExternalAccountsPermissionFailure = createAction(name('Check permission failure'));
/**
 * The reducer copies `permissionGiven` into the state, also when it is false, but leaves `loading`
 * alone. `permissionNotGranted`, in contrast, ends the loading.
 */
export const permissionModalResult = createAction(
  name('Permission modal result'),
  props<{ permissionGiven: boolean }>(),
);

export const initializeEnrollmentOfProvider = createAction(name('Initialize enrollment of provider'));
export const initializeLoginRenewal = createAction(name('Initialize login renewal'), props<{ providerId: string }>());
export const initializeLoginRenewalSuccess = createAction(
  name('Initialize login renewal success'),
  props<{ enrollmentUrl: string; redirectUrl: string }>(),
);
/**
 * Ends the loading without setting `error`, so the providers already loaded remain in the state.
 */
export const initializeLoginRenewalFailure = createAction(name('Initialize login renewal failure'));
export const openWebViewModal = createAction(
  name('Open web view modal'),
  props<WebViewRequest & { isLoginRenewal: boolean }>(),
);
/**
 * Like `renewLoginSuccess`, it makes `ModalEffects` inform the rest of the app and fetch the
 * providers again.
 */
export const submitEnrollmentCodeSuccess = createAction(name('Submit enrollment code success'));
export const renewLoginSuccess = createAction(name('Renew login success'));
/** The customer has cancelled the login, or it has failed and he has been informed. */
export const enrollmentEnded = createAction(name('Enrollment ended'));

export const fetchExternalAccountProviders = createAction(name('Fetch providers'));
export const fetchExternalAccountProvidersSuccess = createAction(
  name('Fetch providers success'),
  props<{ providers: readonly ExternalAccountProvider[] }>(),
);
export const fetchExternalAccountProvidersFailure = createAction(name('Fetch providers failure'));
/**
 * Carries the whole provider because the effect needs its name for the texts as well as its id for
 * the request.
 */
export const removeExternalAccountProvider = createAction(
  name('Remove provider'),
  props<{ provider: ExternalAccountProvider }>(),
);
export const removeExternalAccountProviderSuccess = createAction(name('Remove provider success'));
export const removeExternalAccountProviderFailure = createAction(name('Remove provider failure'));
export const activateNewAccounts = createAction(name('Activate new accounts'), props<{ providerId: string }>());
/** Also dispatched after a failure, so that the list is loaded again. */
export const activateNewAccountsSuccess = createAction(name('Activate new accounts success'));

/** A request has failed, but the bank may have made the change. Load the accounts again. */
export const accountsMayHaveChanged = createAction(name('Accounts may have changed'));

/**
 * `ModalEffects` answers with `clearExternalAccounts`, so nothing of this visit is left in the
 * state for the next one.
 */
export const modalIsClosing = createAction(name('Modal is closing'));
export const clearExternalAccounts = createAction(name('Clear'));
