/*
 * Explains that the connection is missing and offers a retry, which is a navigation and makes no
 * request of its own.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitEmptyState } from '@tx-q7700/kit';

@Component({
  selector: 'tmq-disconnected',
  imports: [KitButton, KitEmptyState, TranslatePipe],
  template: `
    <kit-empty-state
      size="blocking"
      customIconName="offline"
      themeColor="warning"
      [title]="'disconnected.modal.title' | translate"
      [subtitle]="'disconnected.modal.subtitle' | translate"
    >
      <button kitButton attentionLevel="3" [class.is-busy]="isTrying()" (click)="retry()">
        {{ 'disconnected.modal.retry' | translate }}
      </button>
    </kit-empty-state>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisconnectedComponent {
  private readonly router = inject(Router);

  protected readonly isTrying = signal(false);

  /** The guards of the route check again. Without a connection they open this page again. */
  protected async retry(): Promise<void> {
    this.isTrying.set(true);
    // A navigation that throws becomes `false`, so the next line still runs and the button doesn't
    // stay busy. `replaceUrl` keeps repeated attempts out of the browser's history.
    await this.router.navigateByUrl('/tmq', { replaceUrl: true }).catch(() => false);
    // Needed because the attempt can end on this same page, with the same button.
    this.isTrying.set(false);
  }
}
