import { Injectable } from '@angular/core';
import { type InterpolationContext, TranslateDefaultParser } from '@ngx-translate/core';

/** Writes "–" for what isn't known, where others leave "{{ name }}" or write "null". */
@Injectable()
export class TextParser extends TranslateDefaultParser {
  protected override formatValue(value: unknown, context?: InterpolationContext): string {
    return super.formatValue(value ?? undefined, context) ?? '–';
  }
}
