/**
 * Builds the logo as a data URL with the name drawn in it, so showing it needs no request for an
 * image file.
 */
export const PARTNER_NAME = 'Brolanta';

/**
 * Keep this text ASCII: `btoa` throws on characters above U+00FF.
 */
const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 112 24"><path d="M2 18V6M22 18V6M2 8c4 8 16 8 20 0M0 18h24M8 18v-5M12 18v-4M16 18v-5" fill="none" stroke="#1f5c4d" stroke-width="2" stroke-linecap="round"/><text x="31" y="17" fill="#1f5c4d" font-family="system-ui,sans-serif" font-size="16" font-weight="700" textLength="78">${PARTNER_NAME}</text></svg>`;

/** The partner in mortgages, beside his loans. */
export const PARTNER_LOGO = `data:image/svg+xml;base64,${btoa(svg)}`;
