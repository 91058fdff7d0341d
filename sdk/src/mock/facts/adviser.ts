/**
 * Supplies a fixed contact record whose picture needs no image file: the SVG goes into a data URL,
 * percent-encoded because a raw `#`, as in its colours, would start a fragment.
 */
const portrait = `
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">
    <path fill="#f3e3cf" d="M0 0h96v96H0z"/>
    <path fill="#4a3428" d="M25 70V40a23 23 0 0 1 46 0v30z"/>
    <path fill="#e8b896" d="M40 54h16v16l-8 8-8-8z"/>
    <ellipse cx="48" cy="43" rx="15" ry="18" fill="#f0c6a6"/>
    <path fill="#4a3428" d="M32 41c1-17 31-19 32 0-9-1-16-5-20-10-2 5-6 9-12 10z"/>
    <path fill="#2f5d62" d="M12 96c0-18 13-28 28-30l8 9 8-9c15 2 28 12 28 30z"/>
  </svg>`;

/** The customer's adviser in the bank. */
export const mockAdviser = {
  name: 'Signe Lindvang',
  phoneNumber: '85004017',
  picture: `data:image/svg+xml,${encodeURIComponent(portrait)}`,
};
