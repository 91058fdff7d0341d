import { inject, Pipe, type PipeTransform } from '@angular/core';
import { BanTranslationService } from './ban-translation.service';

/**
 * Returns a text of the insurance partner: `'bancassurance.leads.close' | banText`. Empty until the texts have loaded.
 */
@Pipe({ name: 'banText', pure: false })
export class BanTextPipe implements PipeTransform {
  private readonly translation = inject(BanTranslationService);

  transform(key: string, parameters?: Readonly<Record<string, unknown>>): string {
    return this.translation.translate(key, parameters);
  }
}
