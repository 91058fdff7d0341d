/** English versions of the partner's texts, by the Danish text. */
export const english: Readonly<Record<string, string>> = {
  'Vi kan ikke beregne et lån': 'We cannot calculate a loan',
  'Boligens værdi er for lav. Ret værdien, eller tal med din rådgiver.':
    'The value of the home is too low. Correct it, or talk to your adviser.',
  Omlægning: 'Refinancing',
  'Du kender din ydelse i hele lånets løbetid, også hvis renten stiger.':
    'You know your payment for the whole term of the loan, even if interest rates rise.',
  'Renten følger markedet og bliver fastsat på ny hvert halve år. Du kan altid indfri lånet til kurs 105.':
    'The interest follows the market and is fixed anew every six months. You can always redeem the loan at a price of 105.',
  'Renten ligger fast nogle år ad gangen. Derefter får du den, som gælder til den tid.':
    'The interest is fixed for some years at a time. After that you get the rate that applies then.',
  Sagsgebyr: 'Case fee',
  Tinglysning: 'Registration',
  Kurtage: 'Brokerage',
  Indfrielsesgebyr: 'Redemption fee',
  'Renter til næste termin': 'Interest until the next payment date',
  'Beregningen er vejledende': 'The calculation is for guidance',
  'Beregningen bygger på dagens kurser. Kursen på det lån, du får, bliver først kendt, når lånet bliver handlet.':
    'The calculation is based on today’s prices. The price of the loan that you get is known only when the loan is traded.',
  'Skatten er beregnet med et fradrag på 25,6 %.': 'Tax is calculated with a deduction of 25.6%.',
  'Hvor længe gælder tallene?': 'How long do the figures apply?',
  'Tallene gælder i dag. I morgen kan renten og kurserne være anderledes.':
    'The figures apply today. Tomorrow interest and prices may be different.',
  Kurstab: 'Capital loss',
  'Lånet bliver udbetalt til en kurs under 100. Derfor skylder du mere, end du får.':
    'The loan is paid out at a price below 100. Therefore you owe more than you get.',
  Indfrielse: 'Redemption',
  'Dit lån kan indfries til den næste termin. Du betaler renter frem til da.':
    'Your loan can be redeemed on the next payment date. You pay interest until then.',
  Afdrag: 'Instalment',
  'Den del af ydelsen, som gør din gæld mindre.': 'The part of the payment that reduces your debt.',
  Afdragsfrihed: 'Interest-only period',
  'Et antal år, hvor du kun betaler renter og bidrag.':
    'A number of years in which you pay only interest and administration margin.',
  Bidrag: 'Administration margin',
  'Det, Brolanta tager for at stille lånet til rådighed.': 'What Brolanta charges for providing the loan.',
  Restgæld: 'Outstanding debt',
  'Det, du skylder på lånet.': 'What you owe on the loan.',
  'Effektiv rente': 'Effective interest rate',
  'Det, lånet koster om året i procent.': 'What the loan costs a year in percent.',
  'Renten er den samme i hele lånets løbetid. Du ved altid, hvad du skal betale.':
    'The interest is the same for the whole term of the loan. You always know what you have to pay.',
  'Falder renten, kan du indfri lånet til kurs 100 og tage et nyt. Stiger den, kan du købe lånet tilbage billigere.':
    'If interest rates fall, you can redeem the loan at a price of 100 and take a new one. If they rise, you can buy the loan back more cheaply.',
  'Del beregningen med din rådgiver': 'Share the calculation with your adviser',
  '<p>Din rådgiver får beregningen med dine lån, boligens værdi og det, du har valgt.</p><p>Rådgiveren må kun bruge den til at rådgive dig om dine lån.</p>':
    '<p>Your adviser gets the calculation with your loans, the value of your home and what you have chosen.</p><p>The adviser may use it only to advise you on your loans.</p>',
};
