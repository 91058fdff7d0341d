/*
 * Takes the listed customers and the number of pensions from its parent and derives from them what
 * the template shows. The role, read once on creation, decides about the divider. A click is
 * logged and then turned into a navigation action in the store, so the component doesn't use the
 * router itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { DateOnlyPipe } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitAvatar, KitButton, KitFlag, KitIcon, KitItem } from '@tx-q7700/kit';
import { CurrentViewService } from '../base';
import { WealthStateActions } from '../contract';
import { WeaTelemetry } from '../live';
import type { PensionCustomer } from './pension-customers';

/**
 * Customers get a button to the pension pages, where they can fetch their report. Advisers see how old the reports are.
 */
@Component({
  selector: 'my-finances-pension-info-report-date',
  imports: [DateOnlyPipe, KitAvatar, KitButton, KitFlag, KitIcon, KitItem, TranslatePipe],
  templateUrl: './pension-info-report-date.component.html',
  styles: `
    hr {
      margin-inline: var(--kit-inset);
    }
    kit-item:first-of-type::before {
      display: none;
    }
    kit-flag {
      white-space: normal;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PensionInfoReportDateComponent {
  private readonly store = inject(Store);
  private readonly view = inject(CurrentViewService);
  private readonly telemetry = inject(WeaTelemetry);

  readonly customers = input<readonly PensionCustomer[]>();
  readonly numberOfPensions = input(0);

  protected readonly isCustomer = inject(STATIC_MODULE_PROPS).role === 'customer';
  /**
   * Relies on the order of `listPensionCustomers`, which puts the customer himself last. If the
   * filter hides him, this is one of the others; for an empty or missing list it is undefined.
   */
  protected readonly currentCustomer = computed(() => this.customers()?.at(-1));
  protected readonly pensionDividerShouldBeDisplayed = computed(() => this.isCustomer && this.numberOfPensions() > 0);
  /**
   * One customer with a date is enough. The result is undefined, which counts as false, while no
   * list is given.
   */
  protected readonly anyPensionReportExist = computed(() =>
    this.customers()?.some(({ pensionReportDate }) => pensionReportDate),
  );

  protected goToPension(): void {
    this.telemetry.logAction('go_to_pension_clicked');
    // Read at the time of the click, so the action carries the reference number that is current
    // then.
    const refNr = String(this.view.currentRefNo);
    this.store.dispatch(WealthStateActions.navigation({ url: 'wea-mf/wealth/pensions', refNr }));
  }
}
