import { inject, Pipe, type PipeTransform } from '@angular/core';
import { BanTranslationService } from './ban-translation.service';

/** `'bancassurance.leads.close' | banText`: the partner's wording, as soon as it is there. */
@Pipe({ name: 'banText', pure: false })
export class BanTextPipe implements PipeTransform {
  private readonly translation = inject(BanTranslationService);

  transform(key: string, parameters?: Readonly<Record<string, unknown>>): string {
    return this.translation.translate(key, parameters);
  }
}
