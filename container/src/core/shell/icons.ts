/** Three lines, as on every phone. */
export const icons = [
  {
    name: 'menu',
    svg: '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.6" stroke-linecap="round"><path d="M4 7.5h16M4 12h16M4 16.5h16"/></svg>',
  },
];
