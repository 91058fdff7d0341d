import { booleanAttribute, ChangeDetectionStrategy, Component, input, model } from '@angular/core';

let count = 0;

/** An accordion item; without title and `header` an area that folds. */
@Component({
  selector: 'kit-expandable',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-expandable', '[class.is-expanded]': 'expanded()', '[attr.title]': 'null' },
  template: `
    <button
      class="kit-expandable-header"
      type="button"
      [disabled]="disabled()"
      [attr.aria-expanded]="expanded()"
      [attr.aria-controls]="id"
      (click)="expanded.set(!expanded())"
    >
      <span class="kit-expandable-title">
        <ng-content select="[slot=header]">{{ title() }}</ng-content>
      </span>
      <svg class="kit-icon" viewBox="0 0 24 24" aria-hidden="true"><path d="m5 8.600 7 7 7-7" /></svg>
    </button>
    <div class="kit-expandable-area" [id]="id" [inert]="!expanded()">
      <div class="kit-expandable-content"><ng-content /></div>
    </div>
  `,
})
export class KitExpandable {
  readonly title = input('');
  readonly expanded = model(false);
  readonly disabled = input(false, { transform: booleanAttribute });
  protected readonly id = `kit-expandable-${++count}`;
}
