import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';

const WITHOUT_ZONE = "yyyy-MM-dd'T'HH:mm:ss.SSS";
const clock = new CopenhagenDateFormatter('en');

/** Formats a time in the time zone of Copenhagen, where the meeting is, wherever the customer may be. */
export const formatMeetingTime = (time: Date, pattern: string): string => clock.format(time, pattern);

/** Formats a time as the gateway expects it. */
export const writeMeetingTime = (time: Date): string => formatMeetingTime(time, WITHOUT_ZONE);

export function readMeetingTime(text: string): Date {
  if (/(Z|[+-]\d\d:?\d\d)$/i.test(text)) return new Date(text);
  const asUtc = new Date(`${text}Z`);
  const ahead = Date.parse(`${writeMeetingTime(asUtc)}Z`) - asUtc.getTime();
  return new Date(asUtc.getTime() - ahead);
}
