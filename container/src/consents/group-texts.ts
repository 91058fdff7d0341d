import { inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { combineLatest, map, of, startWith, switchMap } from 'rxjs';
import { type GenericPermissionModalOptions, PermissionGroup, type PermissionGroupId } from './contract';
import { ProfileSettingsService } from './settings/profile-settings.service';

/** The app's own words about a group; empty where it has none. */
interface GroupTexts {
  title: string;
  /** Markup; it always passes the sanitiser. */
  introText: string;
  /** What the customer loses with the consent. */
  revokeWarning: string;
}
const noTexts: GroupTexts = { title: '', introText: '', revokeWarning: '' };
const namingInsurer: readonly PermissionGroupId[] = [
  PermissionGroup.BANCASSURANCE_DATA_PRIVATE,
  PermissionGroup.BANCASSURANCE_LEAD_PRIVATE,
];

export function groupTexts(
  group: Signal<PermissionGroupId>,
  interpolation?: Signal<GenericPermissionModalOptions['translationInterpolation$']>,
): Signal<GroupTexts> {
  const translate = inject(TranslateService);
  const settings = inject(ProfileSettingsService);
  const valuesOf = (group: PermissionGroupId) =>
    namingInsurer.includes(group) ? settings.getBanPermissionInterpolationValues() : of({});
  return toSignal(
    combineLatest([toObservable(group), interpolation ? toObservable(interpolation) : of(undefined)]).pipe(
      switchMap(([group, values$ = valuesOf(group)]) => {
        const key = textKey(group);
        const keys = ['title', 'introText', 'revokeWarning', 'callbackPermission.message'].map((part) => key + part);
        return values$.pipe(
          startWith({}),
          switchMap((values) => translate.stream(keys, values)),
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
