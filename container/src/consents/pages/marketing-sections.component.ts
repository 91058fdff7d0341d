/*
 * Renders the sections of a marketing record as headings, texts and option cards, and keeps no
 * state of its own. Sections, form and title flag come in as inputs. A tick or untick leaves only
 * as an event with the permission's id, and this component doesn't write it to the form itself. A
 * section with permissions becomes a labelled group, one without stays plain text.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { KitOption } from '@tx-q7700/kit';
import type { MarketingRecord } from '../contract';
import { ConsentTextComponent } from './consent-text.component';
import { isCard, type MarketingForm } from './marketing-form';

/** The questions of a marketing consent, each a card with a checkbox. */
@Component({
  selector: 'tmq-marketing-sections',
  imports: [ConsentTextComponent, KitOption],
  host: { class: 'kit-stack' },
  template: `
    @for (section of sections(); track $index) {
      @let isQuestion = section.permissions.length;
      <section
        class="kit-stack"
        [attr.role]="isQuestion ? 'group' : null"
        [attr.aria-label]="isQuestion ? section.title : null"
      >
        <div>
          @if (section.title && !($first && hideFirstTitle())) {
            <h2 [class.kit-text-n]="!$first">{{ section.title }}</h2>
          }
          <tmq-consent-text [html]="section.body" />
        </div>
        @for (permission of section.permissions; track permission.id) {
          @if (isCard(permission)) {
            <kit-option
              [checked]="form().controls[permission.id].value"
              (checkedChange)="checkedChange.emit({ id: permission.id, checked: $event })"
            >
              <h3>{{ permission.title }}</h3>
              <tmq-consent-text class="kit-text-sml" [html]="permission.body" />
            </kit-option>
          }
        }
      </section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketingSectionsComponent {
  readonly sections = input.required<MarketingRecord['sections']>();
  /**
   * Needs a control for every permission that passes isCard, because the template reads
   * controls[permission.id].value without a check.
   */
  readonly form = input.required<MarketingForm>();
  readonly hideFirstTitle = input(false, { transform: booleanAttribute });
  readonly checkedChange = output<{ id: string; checked: boolean }>();

  /**
   * A template reaches only members of its class, so the imported function is exposed here.
   */
  protected readonly isCard = isCard;
}
