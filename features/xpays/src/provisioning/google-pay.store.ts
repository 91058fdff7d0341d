/*
 * Keeps the progress of cards into and out of Google Pay as one immutable state that changes
 * through dispatched actions. Opening the drawer puts a card in `provisioning`, and the card that
 * was there moves to `others`, from where it returns with its status when it is opened again.
 * Results of adding or removing a card carry its id, and `withProvisioning` uses the id to find
 * the right record. Removal from other devices is tracked separately, in lists of devices.
 * Selectors derive what the screens read.
 */
import {
  createActionGroup,
  createFeatureSelector,
  createReducer,
  createSelector,
  emptyProps,
  on,
  props,
} from '@ngrx/store';
import type { WalletCard } from '../wallet/google-wallet';
import type { ProvisionedDevice } from '../wallet/xpays.service';

/**
 * The numbers run from 0 to 8 in this order. `NOT_INITIATED` is 0 and therefore falsy, so compare
 * with the member instead of testing for truth.
 */
export enum GooglePayProvisioningStatus {
  NOT_INITIATED,
  INITIATED,
  PREPARING,
  PREPARING_SUCCESS,
  PREPARING_ERROR,
  PROVISIONING,
  PROVISIONING_SUCCESS,
  PROVISIONING_ERROR,
  REMOVE_TOKEN_ERROR,
}

interface GooglePayCard {
  readonly logId: string;
  /**
   * A number loses leading zeros: "0042" is kept as 42 and must be padded to four digits before it
   * is compared with a token in the wallet. 0 stands for missing digits.
   */
  readonly cardLastDigits: number;
  readonly bankName: string;
  readonly productType: string;
  /** A key of `GooglePayCardNetwork`. */
  readonly cardNetwork: string;
  /** A key of `GooglePayTokenServiceProvider`. */
  readonly tokenServiceProvider: string;
}

interface Provisioning extends Partial<GooglePayCard> {
  readonly status: GooglePayProvisioningStatus;
  /**
   * Each `Provisioning status` action overwrites this, so a status without an error clears the
   * previous one.
   */
  readonly error?: unknown;
  readonly isTokenized: boolean;
}

export interface GooglePayState {
  /**
   * Closing the drawer changes only this flag. The card stays in `provisioning`, so results that
   * arrive later still find it.
   */
  readonly showGooglePayDrawer: boolean;
  readonly deviceId?: string;
  readonly walletId?: string;
  /**
   * Belongs to the drawer, unlike `error` in `Provisioning`, which stays with its card. Opening
   * the drawer or starting another removal from this phone clears it.
   */
  readonly removeTokenError?: unknown;
  /** Other devices on which the card is in Google Pay. */
  readonly provisionedDevices: readonly ProvisionedDevice[];
  /** Devices from which the card was removed since the app started. The card's page may still list them. */
  readonly removedDevices: readonly ProvisionedDevice[];
  /** Devices from which the card is being removed. A second request would fail and show an error. */
  readonly devicesBeingRemoved: readonly ProvisionedDevice[];
  /** The card in the drawer, and whether it has been added to the wallet. */
  readonly provisioning: Provisioning;
  /** The cards that were in the drawer before, by id. They may still be on their way into the wallet. */
  readonly others: Readonly<Record<string, Provisioning>>;
}

/**
 * Results of adding and removing name their card or device again, because the drawer may have
 * moved on since the request. `Wallet changed` has no case in the reducer and leaves the state as
 * it is.
 */
export const GooglePayActions = createActionGroup({
  source: 'Google Pay',
  events: {
    'Open drawer': props<{ card: GooglePayCard; provisionedDevices: readonly ProvisionedDevice[] }>(),
    'Drawer closed': emptyProps(),
    'Wallet changed': emptyProps(),
    /** Values that could not be read are undefined. */
    'Wallet read': props<{ walletId?: string; deviceId?: string; isTokenized?: boolean }>(),
    'Add card': emptyProps(),
    'Provisioning status': props<{ logId?: string; status: GooglePayProvisioningStatus; error?: unknown }>(),
    'Remove from this phone': emptyProps(),
    'Removed from this phone': props<{ logId?: string }>(),
    'Remove from this phone failed': props<{ logId?: string; error: unknown }>(),
    'Remove from device': props<{ device: ProvisionedDevice }>(),
    'Removed from device': props<{ device: ProvisionedDevice }>(),
    'Remove from device failed': props<{ device: ProvisionedDevice; error: unknown }>(),
  },
});

const { NOT_INITIATED, INITIATED, PROVISIONING_SUCCESS, REMOVE_TOKEN_ERROR } = GooglePayProvisioningStatus;

/**
 * Its `provisioning` is also the blank record for a card that is opened for the first time.
 */
const initialState: GooglePayState = {
  showGooglePayDrawer: false,
  provisionedDevices: [],
  removedDevices: [],
  devicesBeingRemoved: [],
  provisioning: { status: NOT_INITIATED, isTokenized: false },
  others: {},
};

/** Changes the state of the card with this id. The drawer may show another card when an answer arrives. */
function withProvisioning(
  state: GooglePayState,
  logId: string | undefined,
  change: (provisioning: Provisioning) => Partial<Provisioning>,
): GooglePayState {
  const { provisioning, others } = state;
  // The drawer's card must be checked first, as `others` can still hold an older copy of it from
  // before it was reopened.
  if (logId === provisioning.logId) return { ...state, provisioning: { ...provisioning, ...change(provisioning) } };
  const other = others[logId ?? ''];
  // An unknown id returns the same state object, so the selectors don't compute anything again.
  return other ? { ...state, others: { ...others, [logId!]: { ...other, ...change(other) } } } : state;
}

/**
 * `Removed from device` has two `on` calls, which run in this order: the first ends the request,
 * just as after a failure, and the second moves the device to `removedDevices`. Devices are
 * compared by reference, so actions must carry the object from the list, not a copy. In `Wallet
 * read`, an undefined `isTokenized` keeps the old value, while undefined ids replace the old ones.
 * `PROVISIONING_SUCCESS` sets `isTokenized` and no other status clears it, so a failed second
 * attempt doesn't hide a card that was already added.
 */
export const googlePayReducer = createReducer<GooglePayState>(
  initialState,
  on(GooglePayActions.openDrawer, (state, { card, provisionedDevices }) => {
    const { provisioning } = state;
    // Stored before the lookup below, so that reopening the same card finds its current status.
    // Example: A is `PROVISIONING` when B opens. A goes to `others`, B starts from the blank
    // record, and A continues with its latest status when it is opened again.
    const others = provisioning.logId ? { ...state.others, [provisioning.logId]: provisioning } : state.others;
    return {
      ...state,
      showGooglePayDrawer: true,
      removeTokenError: undefined,
      provisionedDevices: provisionedDevices.filter((device) => !state.removedDevices.includes(device)),
      provisioning: { ...(others[card.logId] ?? initialState.provisioning), ...card },
      others,
    };
  }),
  on(GooglePayActions.drawerClosed, (state) => ({ ...state, showGooglePayDrawer: false })),
  on(GooglePayActions.walletRead, (state, { walletId, deviceId, isTokenized }) => ({
    ...state,
    walletId,
    deviceId,
    provisioning: { ...state.provisioning, isTokenized: isTokenized ?? state.provisioning.isTokenized },
  })),
  on(GooglePayActions.addCard, (state) => ({
    ...state,
    provisioning: { ...state.provisioning, status: INITIATED, error: undefined },
  })),
  on(GooglePayActions.provisioningStatus, (state, { logId, status, error }) =>
    withProvisioning(state, logId, ({ isTokenized }) => ({
      status,
      error,
      isTokenized: status === PROVISIONING_SUCCESS || isTokenized,
    })),
  ),
  on(GooglePayActions.removeFromThisPhone, (state) => ({ ...state, removeTokenError: undefined })),
  on(GooglePayActions.removedFromThisPhone, (state, { logId }) =>
    withProvisioning(state, logId, () => ({ status: NOT_INITIATED, isTokenized: false })),
  ),
  // Ignore the error if the drawer shows another card by now.
  on(GooglePayActions.removeFromThisPhoneFailed, (state, { logId, error }) =>
    logId === state.provisioning.logId
      ? {
          ...state,
          removeTokenError: error,
          provisioning: { ...state.provisioning, status: REMOVE_TOKEN_ERROR },
        }
      : state,
  ),
  on(GooglePayActions.removeFromDevice, (state, { device }) => ({
    ...state,
    devicesBeingRemoved: [...state.devicesBeingRemoved, device],
  })),
  on(GooglePayActions.removedFromDevice, GooglePayActions.removeFromDeviceFailed, (state, { device }) => ({
    ...state,
    devicesBeingRemoved: state.devicesBeingRemoved.filter((other) => other !== device),
  })),
  on(GooglePayActions.removedFromDevice, (state, { device }) => ({
    ...state,
    provisionedDevices: state.provisionedDevices.filter((other) => other !== device),
    removedDevices: [...state.removedDevices, device],
  })),
);

/**
 * The reducer has to be registered under this key. Otherwise the state is undefined and the
 * selectors that destructure it throw.
 */
const getGooglePayState = createFeatureSelector<GooglePayState>('googlePay');
const getProvisioning = createSelector(getGooglePayState, ({ provisioning }) => provisioning);
const getDeviceId = createSelector(getGooglePayState, ({ deviceId }) => deviceId);
const showGooglePayDrawer = createSelector(getGooglePayState, (state) => state.showGooglePayDrawer);

/**
 * Selectors that build an object, such as `getGooglePayCardInfo`, return a new one whenever
 * `provisioning` is replaced, even if the picked fields are equal.
 */
export const GooglePaySelectors = {
  getGooglePayState,
  showGooglePayDrawer,
  closeGooglePayDrawer: createSelector(showGooglePayDrawer, (isOpen) => !isOpen),
  getDeviceId,
  getGooglePayDeviceId: getDeviceId,
  getGooglePayActiveWalletId: createSelector(getGooglePayState, ({ walletId }) => walletId),
  getProvisionedDevices: createSelector(getGooglePayState, ({ provisionedDevices }) => provisionedDevices),
  /** Whether the card is being removed from one of the devices in the drawer. */
  getIsRemoving: createSelector(getGooglePayState, ({ provisionedDevices, devicesBeingRemoved }) =>
    provisionedDevices.some((device) => devicesBeingRemoved.includes(device)),
  ),
  getGooglePayLogId: createSelector(getProvisioning, ({ logId }) => logId),
  getGooglePayCardLastDigits: createSelector(getProvisioning, ({ cardLastDigits }) => cardLastDigits),
  getCardNetwork: createSelector(getProvisioning, ({ cardNetwork }) => cardNetwork),
  getTokenServiceProvider: createSelector(getProvisioning, ({ tokenServiceProvider }) => tokenServiceProvider),
  getGooglePayCardInfo: createSelector(getProvisioning, ({ logId, cardLastDigits, bankName, productType }) => ({
    logId,
    cardLastDigits,
    bankName,
    productType,
  })),
  getProvisioningStatus: createSelector(getProvisioning, ({ status, error }) => ({ status, error })),
  getRemoveTokenError: createSelector(getGooglePayState, ({ removeTokenError }) => removeTokenError),
  getIsTokenized: createSelector(getProvisioning, ({ isTokenized }) => isTokenized),
  getIsTokenizedRequestData: createSelector(
    getProvisioning,
    ({ cardNetwork = '', tokenServiceProvider = '', cardLastDigits = 0 }): WalletCard => ({
      cardNetwork,
      tokenServiceProvider,
      cardLastDigits,
    }),
  ),
};
