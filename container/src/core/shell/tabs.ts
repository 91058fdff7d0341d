/** The phone's tabs after the first one, which shows the customer's start page. */
export const otherTabs = [
  { id: 'payment', tab: 'payment', text: 'home.transfer-menu-item', icon: 'swap', isCustom: false },
  { id: 'inbox', tab: 'inbox', text: 'home.inbox', icon: 'inbox-outline', isCustom: false },
  { id: 'menu', tab: 'menu', text: 'home.menu', icon: 'menu', isCustom: true },
];
