/**
 * Names the events that the flow sends to telemetry as the `type` of a user action. The values
 * share the prefix `boo_meeting_`, which the tests strip. They are what telemetry receives, so
 * changing one starts a different event there.
 */
export enum MeetingTelemetryEvent {
  MEETING_FLOW_INTERRUPTED_BY_USER = 'boo_meeting_flow_interrupted_by_user',
  SEND_BOOK_MEETING_REQUEST_CRITICAL_ERROR = 'boo_meeting_send_book_meeting_request_critical_error',
  GET_CUSTOMER_CRITICAL_ERROR = 'boo_meeting_get_customer_critical_error',
  GET_TEXTS_CRITICAL_ERROR = 'boo_meeting_get_texts_critical_error',
  GET_CONSENT_CRITICAL_ERROR = 'boo_meeting_get_consent_critical_error',
  ACCEPT_CONSENT_CRITICAL_ERROR = 'boo_meeting_accept_consent_critical_error',
  UPDATE_CONSENT_CRITICAL_ERROR = 'boo_meeting_update_consent_critical_error',
  GET_TIME_SLOTS_CRITICAL_ERROR = 'boo_meeting_get_time_slots_critical_error',
  START_LEAD_FLOW = 'boo_meeting_start_lead_flow',
  START_LEAD_FLOW_FROM_AVAILABLE_TIME_SLOTS_TEXT = 'boo_meeting_start_lead_flow_from_available_time_slots_text',
}
