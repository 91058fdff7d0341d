/*
 * Shows the latest value of an observable in a paragraph that a class fades in and out. An empty
 * value only removes the class: the component remembers the last name, because the text would
 * otherwise disappear before the fade has ended. The host is a polite live region, which lets
 * screen readers announce a new name without interrupting.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Observable } from 'rxjs';

/** The creditor's name. Its space stays reserved while no name is known. */
@Component({
  selector: 'tmq-bs-creditorname',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe],
  host: { 'aria-live': 'polite' },
  template: `
    @let name = creditorname$() | async;
    <p class="kit-bold" [class.is-shown]="!!name">{{ keep(name) }}</p>
  `,
  styles: `
    :host {
      display: grid;
      align-items: center;
      height: 40px;
      height: max(40px, 2.5rem);
    }
    p {
      overflow: hidden;
      margin: 0;
      text-align: center;
      text-overflow: ellipsis;
      white-space: nowrap;
      opacity: 0;
      visibility: hidden;
      transition:
        opacity 100ms,
        visibility 100ms;
    }
    p.is-shown {
      opacity: 1;
      visibility: visible;
      transition-duration: 250ms;
    }
  `,
})
export class BsCreditornameComponent {
  readonly creditorname$ = input.required<Observable<string>>();
  private last = '';

  /** Keeps the previous name while it fades out. */
  protected keep(name: string | null): string {
    // 'A' followed by '' returns 'A' both times, and null before any name returns ''. Repeated
    // calls with one value change nothing, so change detection may call this freely.
    return (this.last = name || this.last);
  }
}
