/*
 * Provides the app's own texts about a consent as a signal that follows the group, the language
 * and the inserted values. `KEYS` maps a group to translation keys, and `groupTexts` translates
 * them and fills in the names of the bank and the insurance company. Texts appear at once with a
 * general word for the insurer, and are replaced when the real name arrives. Call `groupTexts`
 * where injection is possible, such as in a field of a component.
 */
import { inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, map, type Observable, of, startWith, switchMap } from 'rxjs';
import { ENVIRONMENT } from '../core/contract';
import { type GenericPermissionModalOptions, PermissionGroup, type PermissionGroupId } from './contract';
import { ProfileSettingsService } from './settings/profile-settings.service';

/** The app's own texts about a consent. They are empty if it has none. */
interface GroupTexts {
  /**
   * Also serves as the label of a menu row that has no label of its own.
   */
  title: string;
  /** HTML. It is always sanitised before it is shown. */
  introText: string;
  /** What the customer loses if he withdraws the consent. */
  revokeWarning: string;
}
/**
 * Here the fields hold translation keys, not texts. A field that is left out becomes an empty
 * text, and a group that is left out gets `noTexts`.
 */
const KEYS: Readonly<Partial<Record<PermissionGroupId, Partial<GroupTexts>>>> = {
  [PermissionGroup.TRANSFER]: {
    title: 'enrollment.permissions.transfer.title',
    introText: 'enrollment.permissions.transfer.introText',
    revokeWarning: 'enrollment.permissions.transfer.callbackPermission.message',
  },
  [PermissionGroup.KREDIT]: {
    title: 'enrollment.permissions.credit.title',
    introText: 'enrollment.permissions.credit.introText',
  },
  [PermissionGroup.TERMS_AND_CONDITIONS]: {
    title: 'enrollment.permissions.other.terms-and-condition.title',
  },
  [PermissionGroup.EXTERNAL_ACCOUNTS]: {
    title: 'enrollment.permissions.other.external-accounts.title',
    revokeWarning: 'enrollment.permissions.other.external-accounts.callbackPermission.message',
  },
  [PermissionGroup.BANCASSURANCE_DATA_PRIVATE]: {
    title: 'enrollment.permissions.other.bancassurance-data-private.title',
    introText: 'enrollment.permissions.other.bancassurance-data-private.introText',
    revokeWarning: 'enrollment.permissions.other.bancassurance-data-private.revokeWarning',
  },
  [PermissionGroup.BANCASSURANCE_LEAD_PRIVATE]: {
    title: 'enrollment.permissions.other.bancassurance-lead-private.title',
    introText: 'enrollment.permissions.other.bancassurance-lead-private.introText',
    revokeWarning: 'enrollment.permissions.other.bancassurance-lead-private.revokeWarning',
  },
  [PermissionGroup.MIT_HJEM]: {
    title: 'enrollment.permissions.other.mit-hjem.title',
    introText: 'enrollment.permissions.other.mit-hjem.introText',
    revokeWarning: 'enrollment.permissions.other.mit-hjem.revokeWarning',
  },
  [PermissionGroup.BROLANTA_MORTGAGE_LOAN_CALCULATION]: {
    title: 'enrollment.permissions.other.brolanta-mortgage-loan-calculation.title',
    revokeWarning: 'enrollment.permissions.other.brolanta-mortgage-loan-calculation.revokeWarning',
  },
  [PermissionGroup.CATEGORIZATION]: {
    title: 'enrollment.permissions.other.categorization.title',
    revokeWarning: 'enrollment.permissions.other.categorization.revokeWarning',
  },
  [PermissionGroup.CUSTOMER_CUSTOMER_SHARING]: {
    title: 'enrollment.permissions.other.customer-customer-sharing.title',
    revokeWarning: 'enrollment.permissions.other.customer-customer-sharing.revokeWarning',
  },
  [PermissionGroup.CUSTOMER_BANK_SHARING]: {
    title: 'enrollment.permissions.other.customer-bank-sharing.title',
    revokeWarning: 'enrollment.permissions.other.customer-bank-sharing.revokeWarning',
  },
  [PermissionGroup.COOKIE_CONSENT]: {
    title: 'enrollment.permissions.other.cookie.title',
  },
};
/** The text that replaces the name of the insurance company while it is unknown. */
const INSURER = 'permission.insurer';
/**
 * Shared by the start value and by groups without an entry, so it must not be changed.
 */
const noTexts: GroupTexts = { title: '', introText: '', revokeWarning: '' };
/**
 * Only for these groups is the insurer's name fetched from the profile settings.
 */
const namingInsurer: readonly PermissionGroupId[] = [
  PermissionGroup.BANCASSURANCE_DATA_PRIVATE,
  PermissionGroup.BANCASSURANCE_LEAD_PRIVATE,
];

/**
 * The signals may be required inputs that are not set yet, because `toObservable` reads them
 * later, in an effect. If `interpolation` is missing or holds undefined, the values come from
 * `valuesOf`.
 */
export function groupTexts(
  group: Signal<PermissionGroupId>,
  interpolation?: Signal<GenericPermissionModalOptions['translationInterpolation$']>,
): Signal<GroupTexts> {
  const { name: bankName } = inject(ENVIRONMENT).bank;
  const translate = inject(TranslateService);
  const settings = inject(ProfileSettingsService);
  // Other groups get an empty object, so they cause no request.
  const valuesOf = (group: PermissionGroupId): Observable<Readonly<Record<string, string | undefined>>> =>
    namingInsurer.includes(group) ? settings.getBanPermissionInterpolationValues() : of({});
  // Both uses of `switchMap` drop the previous stream, so a late answer for an earlier group or
  // language can't overwrite the current texts. Until the first texts arrive, the signal holds
  // `noTexts`. Within the inner stream, `startWith(undefined)` is needed because `combineLatest`
  // waits for a value from each source. The insurer is set after `...values`, so an empty name is
  // replaced too. If the general word is "selskabets", the warning "Dine selskabets forsikringer"
  // becomes "Dine forsikringer", while a real name stays. For other groups the search text is
  // empty and nothing changes.
  return toSignal(
    combineLatest([toObservable(group), interpolation ? toObservable(interpolation) : of(undefined)]).pipe(
      switchMap(([group, values$ = valuesOf(group)]) => {
        // A group may have no entry, which ends here with empty texts instead of a lookup without
        // keys.
        const keys = KEYS[group];
        if (!keys) return of(noTexts);
        // Capitalises the first letter, since a text may open with an inserted word in lower case:
        // "selskabet kan" becomes "Selskabet kan". Without a key it returns an empty text.
        const textOf = (texts: Record<string, string>, key?: string) =>
          key ? texts[key].replace(/^./, (letter) => letter.toUpperCase()) : '';
        // The name of the insurance company may still be loading, or never arrive.
        return combineLatest([translate.stream(INSURER), values$.pipe(startWith(undefined))]).pipe(
          switchMap(([insurer, values]) =>
            translate
              .stream(Object.values(keys), {
                bankName,
                ...values,
                insuranceProviderName: values?.['insuranceProviderName'] || insurer,
              })
              .pipe(
                map((texts: Record<string, string>) => ({
                  title: textOf(texts, keys.title),
                  introText: textOf(texts, keys.introText),
                  revokeWarning: textOf(texts, keys.revokeWarning).replace(
                    // In "Dine … forsikringer" only a name fits, so the replacement text is removed.
                    group === PermissionGroup.BANCASSURANCE_DATA_PRIVATE ? `${insurer} ` : '',
                    '',
                  ),
                })),
              ),
          ),
        );
      }),
    ),
    { initialValue: noTexts },
  );
}
