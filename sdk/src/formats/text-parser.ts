import { Injectable } from '@angular/core';
import { type InterpolationContext, TranslateDefaultParser } from '@ngx-translate/core';

/** Writes "–" for unknown values in translated texts. The default parser leaves "{{ name }}" or writes "null". */
@Injectable()
export class TextParser extends TranslateDefaultParser {
  protected override formatValue(value: unknown, context?: InterpolationContext): string {
    return super.formatValue(value ?? undefined, context) ?? '–';
  }
}
