/*
 * Checks the edited sections of a details page before they are saved, and returns a translation
 * key for the section at fault.
 */
import type { DetailsSection, DetailsSectionType } from './records';

/** Translation keys of the error messages, by section. */
export type SectionErrors = Partial<Record<DetailsSectionType, string>>;

export class DetailsSectionsValidator {
  /** Returns null if the sections can be saved. */
  static validateActiveSections(sections: readonly DetailsSection[]): SectionErrors | null {
    const find = (type: DetailsSectionType) => sections.find((section) => section?.detailsSectionType === type);
    const channels = find('CHANNEL_TOGGLE')?.items;
    const threshold = find('ACCOUNT_THRESHOLD')?.inputNumberItem;
    // The rule applies only to pages with channels and a threshold but no account list. Even an
    // empty account list counts as one here.
    if (!channels || !threshold || find('ACCOUNT_TOGGLE')?.items) return null;

    // Null, undefined and an empty string count as no amount, but 0 is an amount. With value null
    // and one enabled channel the threshold gets the error; with value 0 the result is null.
    const isEmpty = (threshold.value ?? '') === '';
    return isEmpty && channels.some((channel) => channel?.isEnabled)
      ? { ACCOUNT_THRESHOLD: 'validation.account-threshold-empty' }
      : null;
  }
}
