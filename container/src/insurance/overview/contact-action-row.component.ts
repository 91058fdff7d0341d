/*
 * Shows two buttons side by side, one to report a claim and one to make contact, which wrap on
 * narrow screens. Both merely emit, so the parent decides what a press does.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitButton, KitIcon } from '@tx-q7700/kit';
import { BanTextPipe } from '../core/ban-text.pipe';

/**
 * The contact button is fixed at level 3, so a parent can change the emphasis of the claim button
 * alone.
 */
@Component({
  selector: 'ban-contact-action-row',
  imports: [BanTextPipe, KitButton, KitIcon],
  template: `
    <button type="button" kitButton [attentionLevel]="attentionLevel()" (click)="reportClaim.emit()">
      {{ 'bancassurance.insuranceOverview.buttons.reportClaim' | banText }}
      <kit-icon name="link" />
    </button>
    <button type="button" kitButton attentionLevel="3" (click)="contact.emit()">
      {{ 'bancassurance.insuranceOverview.buttons.contact' | banText }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactActionRowComponent {
  /** Attention level of the button that reports a claim. */
  readonly attentionLevel = input<'1' | '2' | '3' | '4'>('1');
  readonly reportClaim = output();
  readonly contact = output();
}
