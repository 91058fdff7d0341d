export const SignTelemetryEvent = {
  USER_CANCEL: 'cx1_sign_user_cancel',
  USER_NEMID_SWITCH_TO_CARD: 'cx1_sign_user_nemid_switch_to_card',
  USER_NEMID_SWITCH_TO_APP: 'cx1_sign_user_nemid_switch_to_app',
  USER_NEMID_SWITCH_TO_DISPLAY_DEVICE: 'cx1_sign_user_nemid_switch_to_diplay_device',
  USER_NEMID_APP_POLL_APPROVAL_CANCEL: 'cx1_sign_user_nemid_app_poll_approval_cancel',
} as const;
