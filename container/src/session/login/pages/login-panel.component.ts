import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ENVIRONMENT } from '../../../core/contract';

/**
 * The common layout of the login pages: the bank's name, a low sun in the background, and the content in the middle.
 */
@Component({
  selector: 'tmq-login-panel',
  template: `
    <ng-content select="[slot=image]">
      <svg class="sun" viewBox="0 0 720 170" aria-hidden="true">
        <circle cx="360" cy="360" r="350" opacity=".22" />
        <circle cx="360" cy="290" r="205" opacity=".6" />
      </svg>
    </ng-content>
    <span class="kit-logo" role="img" [attr.aria-label]="bankName"></span>
    <ng-content />
  `,
  styleUrl: './login-panel.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPanelComponent {
  protected readonly bankName = inject(ENVIRONMENT).bank.name;
}
