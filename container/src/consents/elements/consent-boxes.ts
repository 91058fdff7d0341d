import { computed, inject, Injector, type Signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { ENVIRONMENT } from '../../core/contract';
import { hasBox, isGiven, isInformation, type Permission } from '../contract';
import { PermissionsService } from '../permissions.service';

export interface ConsentBoxes {
  /** The form control for the `tmq-permission` of a question. */
  readonly controlOf: (permission: Permission) => FormControl<boolean>;
  /**
   * Returns the questions with the customer's answers: yes to all that are ticked or have no checkbox. If nothing is
   * ticked, tells the customer and returns undefined.
   */
  readonly approve: () => Permission[] | undefined;
}

/** Whether the bank doesn't accept a yes to this question. */
const isYesRefused = ({ yesAllowed }: Permission): boolean => yesAllowed === false;

/** The checkboxes for the questions of a consent. The customer can change them only while `isAsked` is true. */
export function consentBoxes(
  permissions: Signal<readonly Permission[]>,
  isAsked: Signal<boolean> = computed(() => true),
): ConsentBoxes {
  const overlays = inject(Overlays);
  const injector = inject(Injector);
  const service = inject(PermissionsService);
  const translate = inject(TranslateService);
  // Keeps the customer's ticks if the bank sends the same questions again.
  const asked = computed(permissions, { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) });
  const controls = computed(
    () =>
      new Map(
        asked().map((permission) => {
          // A question that can't be refused is already ticked. Otherwise an empty checkbox would block the whole
          // consent.
          const isNecessary = isAsked() && permission.noAllowed === false && !isYesRefused(permission);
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
      const questions = asked().filter((each) => !isInformation(each));
      const boxes = questions.filter(hasBox);
      const isRefused =
        questions.some((each) => isYesRefused(each) && !hasBox(each)) ||
        (boxes.length ? boxes : questions).every(isYesRefused);
      if (isRefused) {
        const phone = injector.get(ENVIRONMENT).bank.supportPhone;
        void overlays.showAlert({
          title: translate.instant('permission.yes-not-allowed', { phone }),
          okBtn: translate.instant('enrollment.permissions.other.cookie.error-on-save.buttonText'),
        });
        return undefined;
      }
      if (!boxes.length || boxes.some((box) => controlOf(box).value))
        return questions.flatMap((each) => service.setAnswer([each], !hasBox(each) || controlOf(each).value));
      void overlays.showAlert({
        title: translate.instant('permission.nothing-ticked'),
        okBtn: translate.instant('enrollment.permissions.other.cookie.error-on-save.buttonText'),
      });
      return undefined;
    },
  };
}
