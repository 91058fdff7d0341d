import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';

/** Screen readers read a live region only if it was in the page before its text. */
const READ_AFTER_MS = 150;

/**
 * Put it around a result that appears later, such as the results of a search. Screen readers read it without
 * interrupting other text.
 */
@Component({
  selector: 'kit-status',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status', style: 'display: block' },
  template: `<span style="display: contents" [style.visibility]="isRead() ? null : 'hidden'"><ng-content /></span>`,
})
export class KitStatus {
  protected readonly isRead = signal(false);

  constructor() {
    const timer = setTimeout(() => this.isRead.set(true), READ_AFTER_MS);
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }
}
