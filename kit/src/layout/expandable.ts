import { booleanAttribute, ChangeDetectionStrategy, Component, input, model } from '@angular/core';

/** An accordion item; without title and `header` an area that folds. */
@Component({
  selector: 'kit-expandable',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'kit-expandable', '[attr.title]': 'null' },
  template: `
    <button type="button" [disabled]="disabled()" [attr.aria-expanded]="expanded()" (click)="expanded.set(!expanded())">
      <ng-content select="[slot=header]">{{ title() }}</ng-content>
    </button>
    <div [hidden]="!expanded()"><ng-content /></div>
  `,
})
export class KitExpandable {
  readonly title = input('');
  readonly expanded = model(false);
  readonly disabled = input(false, { transform: booleanAttribute });
}
