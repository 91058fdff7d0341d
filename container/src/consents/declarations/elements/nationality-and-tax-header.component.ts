import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The bank's logo, as the title of every page. */
@Component({
  selector: 'tmq-nationality-and-tax-header',
  imports: [TranslatePipe],
  template: `<span class="kit-logo" role="img" [attr.aria-label]="'home.logo-alt' | translate"></span>`,
  styles: `
    :host {
      display: grid;
      justify-content: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NationalityAndTaxHeaderComponent {}
