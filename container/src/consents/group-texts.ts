import { inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, map, of, startWith, switchMap } from 'rxjs';
import { ENVIRONMENT } from '../core/contract';
import { type GenericPermissionModalOptions, PermissionGroup, type PermissionGroupId } from './contract';

/** The app's own words about a group; empty where it has none. */
export interface GroupTexts {
  title: string;
  /** Markup; it always passes the sanitiser. */
  introText: string;
  /** What the customer loses with the consent. */
  revokeWarning: string;
}
type Values = Readonly<Record<string, string | undefined>>;
const noTexts: GroupTexts = { title: '', introText: '', revokeWarning: '' };

export function groupTexts(
  group: Signal<PermissionGroupId>,
  interpolation?: Signal<GenericPermissionModalOptions['translationInterpolation$']>,
): Signal<GroupTexts> {
  const translate = inject(TranslateService);
  const { name: bankName, insurancePartner } = inject(ENVIRONMENT).bank;
  const values = (interpolation ? toObservable(interpolation) : of(undefined)).pipe(
    switchMap((values$) => values$?.pipe(startWith({})) ?? of({})),
    map(({ insuranceProviderName = insurancePartner, ...others }: Values) => ({
      bankName,
      insuranceProviderName,
      ...others,
    })),
  );
  return toSignal(
    combineLatest([toObservable(group), values]).pipe(
      switchMap(([group, values]) => {
        const key = textKey(group);
        const keys = ['title', 'introText', 'revokeWarning', 'callbackPermission.message'].map((part) => key + part);
        return translate.stream(keys, values).pipe(
          map((texts: Record<string, string>) => {
            const [title, introText, ...warnings] = keys.map((key) => withoutPlaceholders(texts[key], key));
            return { title, introText, revokeWarning: warnings.find(Boolean) ?? '' };
          }),
        );
      }),
    ),
    { initialValue: noTexts },
  );
}

/** A key without a text comes back as it is. */
const withoutPlaceholders = (text: string, key: string) => (text === key ? '' : text.replace(/{{[^}]*}}/g, ''));

/** Consents with a page of their own have their texts there. */
function textKey(group: PermissionGroupId): string {
  if (group === PermissionGroup.TRANSFER) return 'enrollment.permissions.transfer.';
  if (group === PermissionGroup.KREDIT) return 'enrollment.permissions.credit.';
  return `enrollment.permissions.other.${group}.`;
}
