/*
 * Shows up to two rows under a heading: the agreement number, if there is one, and the type of the
 * scheme, if it has a text. The type is looked up in a table of translation keys and translated
 * once, when the component starts. The rows are transparent because they aren't in a card.
 */
import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { PensionSchemaType } from '../../data';
import { SectionCardItemComponent } from './section-card-item.component';

/**
 * Partial on purpose: a type without an entry gives undefined, and the row for the type is then
 * left out.
 */
const SCHEMA_TYPES: Partial<Record<PensionSchemaType, string>> = {
  EMPLOYER_PAID_PENSION: 'pension-savings.details.schema-details.schema-type.employer-paid',
  PRIVATE_PENSION: 'pension-savings.details.schema-details.schema-type.private',
};

/** The scheme's number at the provider, and its type. */
@Component({
  selector: 'schema-details',
  imports: [SectionCardItemComponent, TranslatePipe],
  styles: `
    /* Without a card, the rows start below their heading. */
    :host {
      --kit-inset: 0px;
    }
    h2 {
      margin: 0;
      font-size: var(--kit-font-size-md);
    }
  `,
  template: `
    <h2>{{ 'pension-savings.details.schema-details.title' | translate }}</h2>
    @if (providerAgreementId(); as agreementId) {
      <section-card-item
        id="provider-agreement"
        itemTransparent
        [itemTitle]="'pension-savings.details.schema-details.agreement-id-title' | translate"
        [itemValue]="agreementId"
      />
    }
    @if (schema) {
      <section-card-item
        id="pension-schema"
        itemTransparent
        [itemTitle]="'pension-savings.details.schema-details.pension-schema-title' | translate"
        [itemValue]="schema"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SchemaDetailsComponent implements OnInit {
  private readonly translate = inject(TranslateService);
  readonly pensionSchema = input<PensionSchemaType>();
  readonly providerAgreementId = input<string>();
  /**
   * The translated text, not the type. It stays undefined if the type has no text.
   */
  protected schema?: string;

  /**
   * The inputs have their values here, which they don't in the constructor.
   */
  ngOnInit(): void {
    // A missing type is treated as "UNKNOWN", which has no entry in the table. Both therefore end
    // without a row.
    const type = SCHEMA_TYPES[this.pensionSchema() ?? 'UNKNOWN'];
    if (type) this.schema = this.translate.instant(type) as string;
  }
}
