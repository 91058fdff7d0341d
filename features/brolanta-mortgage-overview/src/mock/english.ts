/** English versions of the partner's texts, by the Danish text. */
export const english: Readonly<Record<string, string>> = {
  'Dit lån får ny rente ved en refinansiering inden for 2 måneder. Derfor kan vi ikke lave en beregning.':
    'Your loan is refinanced at a new interest rate within 2 months. Therefore we cannot make a calculation.',
  'Din afdragsfrihed ophører inden for 12 måneder.': 'Your interest-only period ends within 12 months.',
  'Du kan gøre din restgæld væsentligt mindre, fordi kursen på dit lån er lav.':
    'You can reduce your outstanding debt considerably, because the price of your loan is low.',
  'Din ydelse bliver lidt lavere, men renten kan stige om 5 år.':
    'Your payment becomes a little lower, but the interest may rise in 5 years.',
  'Din ydelse og din restgæld bliver højere.': 'Your payment and your outstanding debt become higher.',
  'Du får en fast rente, men betaler mere om måneden.': 'You get a fixed interest rate, but pay more a month.',
  'Renten følger markedet hvert halve år.': 'The interest follows the market every six months.',
  'Du kan betale mindre om måneden de næste 5 år.': 'You can pay less a month for the next 5 years.',
  'Renten er lavere i dag, men kan ændre sig hurtigt.': 'The interest is lower today, but may change quickly.',
};
