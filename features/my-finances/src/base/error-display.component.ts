/*
 * Turns the gateway's message id into an error with texts and an icon, shows it and reports it to
 * telemetry. The `shown` signal feeds both the template and the effect, so what is reported
 * matches what the customer sees. Ids without an entry end in a general error, the only one that
 * offers a retry.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitFailed } from '@tx-q7700/kit';

interface LoadingError {
  /**
   * Sent to telemetry, and also picks the branch of the template: `DEFAULT` gives the one with a
   * retry.
   */
  errorType: string;
  /**
   * Title and description are translation keys, not texts.
   */
  errorTitle: string;
  errorDescription: string;
  /**
   * An icon of the application's own. Without it the kit's `warning` icon is used.
   */
  customIcon?: string;
}

/**
 * Looked up by exact id, including case. The key type allows undefined so that an unset
 * `messageId` can be looked up too.
 */
const errors = new Map<string | undefined, LoadingError>([
  [
    'MORE_THAN_ONE_HOB_AGREEMENT',
    {
      errorType: 'MORE_THAN_ONE_HOB',
      errorTitle: 'wealth.error.hob-agreements.multiple-agreements.title',
      errorDescription: 'wealth.error.hob-agreements.multiple-agreements.description',
    },
  ],
  [
    'NO_HOB_AGREEMENTS',
    {
      errorType: 'NO_HOB',
      errorTitle: 'wealth.error.hob-agreements.no-agreements.title',
      errorDescription: 'wealth.error.hob-agreements.no-agreements.description',
    },
  ],
  [
    'CPR_CVR_NOT_PRIVATE_CUSTOMER',
    {
      errorType: 'CPR_CVR_NOT_PRIVATE_CUSTOMER',
      errorTitle: 'wealth.error.not-private-engagement.title',
      errorDescription: 'wealth.error.not-private-engagement.description',
    },
  ],
  [
    'NoSysMenu',
    {
      errorType: 'NO_SYS_MENU',
      errorTitle: 'wealth.error.sys-menu.title',
      errorDescription: 'wealth.error.sys-menu.description',
      customIcon: 'user-blocked-warning',
    },
  ],
]);
/**
 * One shared object, so `shown` does not change when one unknown id follows another.
 */
const otherError: LoadingError = {
  errorType: 'DEFAULT',
  errorTitle: 'wealth.error.general.title',
  errorDescription: 'wealth.error.general.failed-loading-content',
};

/** Shown in place of the overview if it could not be loaded. The text depends on the gateway's message id. */
@Component({
  selector: 'my-finances-error-display',
  imports: [KitEmptyState, KitFailed, TranslatePipe],
  template: `
    @let error = shown();
    @if (error.errorType === 'DEFAULT') {
      <kit-failed
        size="page"
        [title]="error.errorTitle | translate"
        [subtitle]="error.errorDescription | translate"
        (retry)="retry.emit()"
      />
    } @else {
      <kit-empty-state
        size="page"
        themeColor="warning"
        [iconName]="error.customIcon ? undefined : 'warning'"
        [customIconName]="error.customIcon"
        [title]="error.errorTitle | translate"
        [subtitle]="error.errorDescription | translate"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ErrorDisplayComponent {
  readonly messageId = input<string | undefined>('');
  /**
   * Emitted only for the general error; the parent has to load again.
   */
  readonly retry = output();

  protected readonly shown = computed(() => errors.get(this.messageId()) ?? otherError);

  constructor() {
    const telemetry = inject(TelemetryService);
    // Runs once the inputs are set, and again when `shown` yields another error. Going from
    // `NoSysMenu` to an unknown id reports `DEFAULT`; a second unknown id reports nothing more.
    effect(() =>
      telemetry.trackUserAction({
        type: 'wea_total_values_error_shown_on_load',
        errorType: this.shown().errorType,
      }),
    );
  }
}
