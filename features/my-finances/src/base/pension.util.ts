import { ClassTypeEnum, type WealthItem, type WealthMessage } from '../contract/wealth-items';

const NINETY_DAYS = 90;
const DAY_IN_MS = 86_400_000;
const DAY_WITHOUT_TIME = /^\d{4}-\d\d-\d\d$/;

/** The local calendar day as a UTC timestamp: in UTC every day has 24 hours, so days can be subtracted. */
const calendarDay = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());

export const PensionUtil = {
  /** False for a pension of which the bank knows only a part; true for all other items. */
  notPartialPension({ id, classType }: WealthItem, messages: readonly WealthMessage[] = []): boolean {
    return (
      classType !== ClassTypeEnum.PENSION_WEALTH_ITEM ||
      !messages.some(({ messageCode, reference }) => messageCode === 'PENSION_PARTIAL_CONTENT' && reference === id)
    );
  },

  hasPartialPension(items: readonly WealthItem[] = [], messages: readonly WealthMessage[] = []): boolean {
    return items.some((item) => !PensionUtil.notPartialPension(item, messages));
  },

  dateDiffInDays(from: Date, to: Date): number {
    return Math.floor((calendarDay(to) - calendarDay(from)) / DAY_IN_MS);
  },

  olderThan90Days(dateText: string): boolean {
    const text = dateText.trim();
    const date = new Date(DAY_WITHOUT_TIME.test(text) ? `${text}T00:00` : text);
    return PensionUtil.dateDiffInDays(date, new Date()) > NINETY_DAYS;
  },
};
