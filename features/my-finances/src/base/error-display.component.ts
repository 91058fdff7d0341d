import { ChangeDetectionStrategy, Component, computed, effect, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitEmptyState, KitFailed } from '@tx-q7700/kit';

interface LoadingError {
  errorType: string;
  /** The keys of its two texts without "title" and "description". */
  texts: string;
  customIcon?: string;
}

const errors = new Map<string | undefined, LoadingError>([
  ['MORE_THAN_ONE_HOB_AGREEMENT', { errorType: 'MORE_THAN_ONE_HOB', texts: 'hob-agreements.multiple-agreements' }],
  ['NO_HOB_AGREEMENTS', { errorType: 'NO_HOB', texts: 'hob-agreements.no-agreements' }],
  ['CPR_CVR_NOT_PRIVATE_CUSTOMER', { errorType: 'CPR_CVR_NOT_PRIVATE_CUSTOMER', texts: 'not-private-engagement' }],
  ['NoSysMenu', { errorType: 'NO_SYS_MENU', texts: 'sys-menu', customIcon: 'user-blocked-warning' }],
]);

/** Stands in place of the overview that could not be loaded; the gateway's message id decides what it says. */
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
        [iconName]="error.iconName"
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
  readonly retry = output();

  protected readonly shown = computed(() => {
    const error = errors.get(this.messageId());
    const key = (name: string) => `wealth.error.${error?.texts}.${name}`;
    return {
      errorType: error?.errorType ?? 'DEFAULT',
      iconName: error?.customIcon ? undefined : 'warning',
      customIcon: error?.customIcon,
      errorTitle: error ? key('title') : 'wealth.error.general.title',
      errorDescription: error ? key('description') : 'wealth.error.general.failed-loading-content',
    };
  });

  constructor() {
    const telemetry = inject(TelemetryService);
    effect(() =>
      telemetry.trackUserAction({
        type: 'wea_total_values_error_shown_on_load',
        errorType: this.shown().errorType,
      }),
    );
  }
}
