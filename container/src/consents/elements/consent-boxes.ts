import { computed, inject, Injector, type Signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import { hasBox, isGiven, type Permission } from '../contract';
import { PermissionsService } from '../permissions.service';

export interface ConsentBoxes {
  /** Binds `tmq-permission` as its form control. */
  readonly controlOf: (permission: Permission) => FormControl<boolean>;
  /** The customer's yes to all that he has ticked or that has no box; undefined, and he is told, when he has ticked none. */
  readonly approve: () => Permission[] | undefined;
}

/** The bank doesn't take a yes to this question from the customer. */
const isYesRefused = ({ yesAllowed }: Permission): boolean => yesAllowed === false;

/** The boxes of what a group asks. They can be ticked while the customer `isAsked`, and then only show what he has said. */
export function consentBoxes(
  permissions: Signal<readonly Permission[]>,
  isAsked: Signal<boolean> = computed(() => true),
): ConsentBoxes {
  const overlays = inject(Overlays);
  const injector = inject(Injector);
  const service = inject(PermissionsService);
  const translate = inject(TranslateService);
  // What he has ticked stays ticked while the bank says the same.
  const asked = computed(permissions, { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) });
  const controls = computed(
    () =>
      new Map(
        asked().map((permission) => {
          // A no that the bank doesn't take would keep him from all the rest.
          const isNecessary = isAsked() && permission.noAllowed === false;
          const isFixed = isNecessary || isYesRefused(permission);
          const state = { value: isNecessary || isGiven(permission), disabled: isFixed || !isAsked() };
          return [permission.id, new FormControl(state, { nonNullable: true })];
        }),
      ),
  );
  const controlOf = ({ id }: Permission) => controls().get(id)!;
  return {
    controlOf,
    approve() {
      const boxes = asked().filter(hasBox);
      if (asked().some((each) => isYesRefused(each) && !hasBox(each)) || (boxes.length && boxes.every(isYesRefused))) {
        const phone = injector.get(ENVIRONMENT).bank.supportPhone;
        void overlays.showAlert({
          title: translate.instant('permission.yes-not-allowed', { phone }),
          okBtn: translate.instant('enrollment.permissions.other.cookie.error-on-save.buttonText'),
        });
        return undefined;
      }
      if (!boxes.length || boxes.some((box) => controlOf(box).value))
        return asked().flatMap((each) => service.setAnswer([each], !hasBox(each) || controlOf(each).value));
      void overlays.showAlert({
        title: translate.instant('permission.nothing-ticked'),
        okBtn: translate.instant('enrollment.permissions.other.cookie.error-on-save.buttonText'),
      });
      return undefined;
    },
  };
}
