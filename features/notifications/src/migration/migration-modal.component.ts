import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { KitButton, KitEmptyState, KitFooter, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { MigrationPage } from './migration.service';

/**
 * Shows the bank's pages about the new notification settings. On the last page, the customer agrees to move his old
 * ones.
 */
@Component({
  selector: 'nfs-migration-modal',
  imports: [KitButton, KitEmptyState, KitFooter, KitTitle],
  host: { class: 'kit-stack' },
  template: `
    @if (page(); as page) {
      <kit-title>{{ page.modalTitle }}</kit-title>
      @if (page.contentTitle) {
        <h2 class="kit-center">{{ page.contentTitle }}</h2>
      }
      <kit-empty-state
        [iconName]="page.icon === 'warning' ? 'warning' : 'notification'"
        [themeColor]="page.icon === 'warning' ? 'warning' : 'medium'"
        [title]="page.subtitle ?? ''"
      >
        @for (text of page.bodyTexts; track $index) {
          <p class="kit-center">{{ text }}</p>
        }
      </kit-empty-state>
      <kit-footer>
        @if (page.declineButtonText; as text) {
          <button kitButton attentionLevel="3" data-testid="decline" (click)="close()">{{ text }}</button>
        }
        @if (page.acceptButtonText; as text) {
          <button kitButton data-testid="accept" (click)="accept(page)">{{ text }}</button>
        }
      </kit-footer>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MigrationModalComponent {
  readonly pages = input.required<readonly MigrationPage[]>();
  readonly onComplete = input.required<() => void>();

  private readonly modal = inject(ModalRef);
  private readonly index = signal(0);
  protected readonly page = computed(() => this.pages()[this.index()]);
  private isClosing = false;

  protected close(): Promise<void> {
    this.isClosing = true;
    return this.modal.close();
  }

  protected async accept({ acceptButtonAction }: MigrationPage): Promise<void> {
    // The buttons can still be clicked while the modal closes.
    if (this.isClosing) return;
    if (acceptButtonAction !== 'FINISH' && this.index() + 1 < this.pages().length)
      return this.index.update((index) => index + 1);
    await this.close();
    this.onComplete()();
  }
}
