/*
 * Takes the accounts on offer as one read-only input, which is an empty list until a parent binds
 * one.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { PickerAccount } from '../../accounts';

/** The account that the money comes from. */
@Component({ selector: 'tmq-select-source-account', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class SelectSourceAccountComponent {
  readonly sourceAccounts = input<readonly PickerAccount[]>([]);
}
