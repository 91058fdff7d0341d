import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { I18N_CONFIGURATION_TOKEN } from '../tokens';

/** A text with only digits is a Danish number. */
export type PhoneNumber = string | { countryCode: string; number: string };

/** Shows phone numbers in groups. */
@Injectable({ providedIn: 'root' })
export class PhoneNumberService {
  private readonly configuration = toSignal(inject(I18N_CONFIGURATION_TOKEN));

  /** Splits digits into groups, beginning at the left. */
  static chunkUpPhoneNumber(digits: string, size: number): string {
    return (digits.match(new RegExp(`.{1,${size}}`, 'g')) ?? []).join(' ');
  }

  /**
   * Formats a phone number. In other languages than Danish it gets its country code, unless the options say otherwise.
   * Returns an empty text if the number has anything but digits.
   */
  formatPhoneNumber(
    phone: PhoneNumber | null | undefined,
    groupSize = 2,
    withCountryCode = !(this.configuration()?.locale ?? 'da').includes('da'),
  ): string | undefined {
    const { countryCode, number } = typeof phone === 'string' ? { countryCode: '+45', number: phone } : (phone ?? {});
    if (!number || !/^[0-9]+$/.test(number)) return undefined;
    const groups = PhoneNumberService.chunkUpPhoneNumber(number, groupSize);
    return withCountryCode ? `${countryCode} ${groups}` : groups;
  }
}

/** Formats a number with `PhoneNumberService.formatPhoneNumber`. */
@Pipe({ name: 'phoneNumber' })
export class PhoneNumberPipe implements PipeTransform {
  private readonly service = inject(PhoneNumberService);

  transform(phone: PhoneNumber | null | undefined, groupSize?: number, withCountryCode?: boolean): string | undefined {
    return this.service.formatPhoneNumber(phone, groupSize, withCountryCode);
  }
}
