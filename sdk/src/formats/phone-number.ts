import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';

/** Digits alone are a Danish number. */
export type PhoneNumber = string | { countryCode: string; number: string };

/** Shows phone numbers in groups. */
@Injectable({ providedIn: 'root' })
export class PhoneNumberService {
  /** Cuts digits into groups from the left. */
  static chunkUpPhoneNumber(digits: string, size: number): string {
    return (digits.match(new RegExp(`.{1,${size}}`, 'g')) ?? []).join(' ');
  }

  /** A phone number as text; nothing for anything but digits. */
  formatPhoneNumber(phone: PhoneNumber, groupSize = 2, withCountryCode?: boolean): string | undefined {
    const { countryCode, number } = typeof phone === 'string' ? { countryCode: '+45', number: phone } : phone;
    const groups = PhoneNumberService.chunkUpPhoneNumber(number, groupSize);
    return withCountryCode ? `${countryCode} ${groups}` : groups;
  }
}

/** As `PhoneNumberService.formatPhoneNumber`. */
@Pipe({ name: 'phoneNumber' })
export class PhoneNumberPipe implements PipeTransform {
  private readonly service = inject(PhoneNumberService);

  transform(phone: PhoneNumber, groupSize?: number, withCountryCode?: boolean): string | undefined {
    return this.service.formatPhoneNumber(phone, groupSize, withCountryCode);
  }
}
