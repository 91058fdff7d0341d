/*
 * Translates Danish mock texts into English by looking up the whole text in a table. Before the
 * lookup, the names of an insurance partner and a bank give way to the placeholders {partner} and
 * {bank}, so that one entry serves each name that the two patterns know; afterwards the names go
 * back into the translation. What the table lacks is handed to productInEnglish as it came in,
 * names included. A key therefore has to equal the Danish text to the character, with its
 * capitals, spaces, line breaks, tags and entities. Nothing is stored here between calls, so their
 * order does not matter.
 */
import { productInEnglish } from '@tx-q7700/corvelle-sdk/mock';

/** The English for texts of the bank and its partners, by the Danish text. */
const texts: Readonly<Record<string, string>> = {
  // Insurances
  Indboforsikring: 'Contents insurance',
  Husforsikring: 'House insurance',
  Bilforsikring: 'Car insurance',
  Ulykkesforsikring: 'Accident insurance',
  Hundeforsikring: 'Dog insurance',
  Ejerskifteforsikring: 'Change of ownership insurance',
  Rejseforsikring: 'Travel insurance',
  'Rejseforsikring, Mastercard Guld': 'Travel insurance, Mastercard Gold',
  'Afbestillingsforsikring, Mastercard Guld': 'Cancellation insurance, Mastercard Gold',
  'Hele familien': 'The whole family',
  'Bølle, 4 år': 'Bølle, 4 years old',
  'Følger med dit kort': 'Comes with your card',
  Købsforsikring: 'Purchase insurance',
  'I Kraft': 'In force',
  'Træder i kraft': 'Not yet in force',
  Tilbud: 'Offer',
  Opsagt: 'Cancelled',
  'Gyldig fra &gt;': 'Valid from &gt;',
  'Gyldig fra': 'Valid from',
  'Gælder til': 'Valid until',
  Forfaldsdato: 'Renewal date',
  'Pris pr. måned': 'Price per month',
  'Pris pr. år': 'Price per year',
  Selvrisiko: 'Excess',
  'Selvrisiko, ansvar': 'Excess, liability',
  'Selvrisiko, kasko': 'Excess, comprehensive',
  'Kørsel årligt': 'Mileage per year',
  'op til (&lt;)': 'up to (&lt;)',
  'op til': 'up to',
  'kr.': 'DKK',
  'km.': 'km',
  'kr. om året': 'DKK a year',
  dage: 'days',
  'Forsikringen dækker, hvis føreren af bilen kommer til skade ved et uheld.\n\nDen gælder for alle, der kører bilen med din tilladelse, i Danmark og på ferie i Europa.':
    'The insurance covers the driver who is injured in an accident.\n\nIt applies to everybody who drives the car with your permission, in Denmark and on holiday in Europe.',
  'Udvidet førerulykke': 'Extended driver cover',
  Forsikringssum: 'Sum insured',
  Ingen: 'None',
  Dækning: 'Cover',
  Dækningsdetaljer: 'Details of cover',
  'Du har ikke valgt denne dækning. Kontakt os, hvis du vil høre, hvad den koster.':
    'You have not chosen this cover. Contact us to hear what it costs.',
  Kasko: 'Comprehensive cover',
  'Hjælp til at betale for sagen, hvis du bliver uenig med andre om en skade.':
    'Help to pay for the case if you disagree with others about a claim.',
  Retshjælp: 'Legal aid',
  'Dækker ikke': 'Not covered',
  Deldækning: 'Partial cover',
  Skader: 'Damage',
  'Forsikringen betaler, når der sker en skade, op til forsikringssummen.':
    'The insurance pays when something happens, up to the sum insured.',
  Police: 'Policy',
  'Policen er din kontrakt, som bekræfter og kort': 'The policy is your contract, in brief',

  // Other texts of the insurance partner
  'Rabatter og fordele': 'Discounts and benefits',
  'Særlige fordele til kunder i {bank}': 'Special benefits for customers of {bank}',
  'Har du bil-, hus- eller ulykkesforsikring hos {partner}, får du som kunde i {bank} en ekstra dækning.':
    'With car, house or accident insurance from {partner} you get extra cover as a customer of {bank}.',
  'Fordelene fra {bank} koster ikke ekstra.': 'The benefits from {bank} cost nothing extra.',
  'Op til 1 mio. kr., hvis føreren kommer til skade': 'Up to DKK 1 million if the driver is injured',
  'Gælder alle, der kører bilen': 'Applies to everybody who drives the car',
  'Skade forvoldt af dyr': 'Damage by animals',
  'Dækker skader efter mår, mus og rotter': 'Covers damage by martens, mice and rats',
  'Hjælp til at holde dem ude': 'Help to keep them out',
  'Ekstra hjælp': 'Extra help',
  'Psykologhjælp efter en ulykke': 'Psychological help after an accident',
  'Hjælp til rengøring og indkøb': 'Help with cleaning and shopping',
  'Transport til behandling': 'Transport to treatment',
  'Få op til 15% i rabat': 'Get a discount of up to 15%',
  'Saml dine forsikringer hos {partner}, og få op til 15 % i rabat. Du skal have en indboforsikring og mindst én af disse: ulykkes-, bil-, hus- eller fritidshusforsikring.':
    'Gather your insurances at {partner} and get a discount of up to 15%. You need contents insurance and at least one of these: accident, car, house or holiday-home insurance.',
  Kontakt: 'Contact',
  'Kontakt {bank}, hvis du har spørgsmål til en forsikring eller vil have et samlet tilbud.':
    'Contact {bank} with questions about an insurance, or for an offer on all of them.',
  'Lad {partner} kontakte dig om en forsikring eller et tilbud.':
    'Let {partner} contact you about an insurance or an offer.',
  'Kontakt mig': 'Contact me',
  'Læs mere': 'Read more',
  '{partner}s hjemmeside:': 'The website of {partner}:',
  '{bank}s hjemmeside:': 'The website of {bank}:',
  'Beregn et samlet tilbud': 'Calculate an offer on all of them',
  'Forsikringer til private': 'Private insurances',
  'Forsikringer til Erhverv': 'Business insurances',
  'Forsikringer til Landbrug': 'Farm insurances',
  'Tal med {partner} om de forsikringer, du har brug for, og hør om fordelene for kunder i {bank}.':
    'Talk to {partner} about the insurances you need, and hear about the benefits for customers of {bank}.',
  'Book et møde': 'Book a meeting',
  'Bliv kontaktet': 'Be contacted',
  'Kontakt din rådgiver': 'Contact your adviser',
  'Vil du hellere ringes op?': 'Would you rather be called?',
  '{partner} kontakter dig inden for to hverdage.': '{partner} contacts you within two working days.',
  'Se rabatter og fordele': 'See discounts and benefits',
  'Du har ingen forsikringer hos {partner}': 'You have no insurances with {partner}',
  'Mangler du en forsikring her?': 'Is an insurance missing here?',
  'Mangler du en forsikring?': 'Is an insurance missing?',
  'En forsikring kan mangle på listen, fordi': 'An insurance may be missing from the list because',
  'den er købt inden for de seneste dage': 'it was bought within the last few days',
  'den står i en andens navn': 'it is in somebody else’s name',
  'den er tegnet i et andet selskab end {partner}': 'it is with another company than {partner}',
  'Se dine forsikringer her': 'See your insurances here',
  'Giv {bank} og {partner} lov til at dele oplysninger om dine forsikringer.':
    'Allow {bank} and {partner} to share information about your insurances.',
  Vis: 'Show',
  'Ukendt dato': 'Unknown date',
  'Ukendt tidspunkt': 'Unknown time',
  'Detaljerne er på vej': 'The details are on their way',
  'Indtil da finder du dem hos {partner}.': 'Until then you find them at {partner}.',
  Luk: 'Close',
  'Log på': 'Log on',
  'Det dækker forsikringen': 'What the insurance covers',
  'Det dækker forsikringen ikke': 'What the insurance does not cover',
  'Vil du kende prisen, eller er du i tvivl om, hvad du har brug for?':
    'Would you like to know the price, or are you in doubt about what you need?',
  'Kontakt os': 'Contact us',
  Detaljer: 'Details',
  'Log på hos {partner}': 'Log on to {partner}',
  'Akut hjælp': 'Emergency help',
  'Har du brug for hjælp nu?': 'Do you need help now?',
  'Alarmcentralen har åbent døgnet rundt.': 'The emergency line is open around the clock.',
  'Flere oplysninger': 'More information',
  'Anmeld skade': 'Report a claim',
  'Anmeld rejseskade': 'Report a travel claim',
  'Vi kan ikke finde dig hos {partner}': 'We cannot find you at {partner}',
  'Er du lige blevet kunde, kan der gå et par dage, før dine forsikringer vises her.':
    'If you are a new customer, it may take a few days before your insurances are shown here.',
  'Vi kan ikke hente dine forsikringer hos {partner}': 'We cannot get your insurances from {partner}',
  'Prøv igen senere.': 'Try again later.',
  Køretøjer: 'Vehicles',
  Bolig: 'Home',
  Helbred: 'Health',
  Familie: 'Family',
  Øvrige: 'Other',
  'pr. måned': 'per month',
  'pr. år': 'per year',
  engangsbeløb: 'one-time payment',
  'I alt': 'Total',
  'Vi kunne ikke sende din besked. Prøv igen senere.': 'We could not send your message. Try again later.',
  'Tak for din besked': 'Thank you for your message',

  // Travel insurance
  'Få akut hjælp': 'Get emergency help',
  'Anmeld en skade': 'Report a claim',
  'Ring om din forsikring': 'Call about your insurance',
  'Se alle dine forsikringer': 'See all your insurances',
  'Dækker rejser på op til': 'Covers journeys of up to',
  Område: 'Area',
  'Hele verden, undtagen Grønland': 'The whole world, except Greenland',
  'For hver skade på din bagage': 'For each claim on your luggage',
  'Spørgsmål og svar': 'Questions and answers',
  'Finder du ikke svaret her, så @[ring til os]{call}.': 'If you do not find the answer here, @[call us]{call}.',
  'Hvem er dækket?': 'Who is covered?',
  'Forsikringen dækker dig, der har kortet, og dem, du rejser med:':
    'The insurance covers you, who have the card, and those you travel with:',
  'Din ægtefælle eller samlever': 'Your spouse or partner',
  'Jeres børn under 23 år, når de bor hjemme': 'Your children under 23, if they live at home',
  'Hvad gør jeg, hvis jeg bliver syg på rejsen?': 'What do I do if I fall ill on the journey?',
  'Søg læge, hvis det haster.': 'See a doctor if it is urgent.',
  'Ring til @[alarmcentralen]{alarm}, før du bliver indlagt.':
    'Call the @[emergency line]{alarm} before you are admitted to hospital.',
  'Gem alle regninger.': 'Keep all bills.',
  'Sygdom og hjemtransport': 'Illness and transport home',
  Behandling: 'Treatment',
  'Uden grænse': 'Without limit',
  Tandlæge: 'Dentist',
  'Vi betaler for læge, hospital og transport hjem.': 'We pay for doctor, hospital and transport home.',
  Bagage: 'Luggage',
  'Forsinket bagage': 'Delayed luggage',
  'For hver person': 'For each person',
  'Stjålet bagage': 'Stolen luggage',
  'Når bagagen er forsinket': 'When your luggage is delayed',
  'Er den ikke fremme efter 4 timer, kan du købe det nødvendigste.':
    'If it has not arrived after 4 hours, you may buy what you need most.',
  'Når noget er stjålet': 'When something is stolen',
  'Meld tyveriet til politiet på stedet, og gem kvitteringen.':
    'Report the theft to the local police, and keep the receipt.',
  'Anmeld skaden, så snart du er hjemme.': 'Report the claim as soon as you are home.',
  'Er der allerede sket noget? @[Anmeld skaden her]{claim}.':
    'Has something already happened? @[Report the claim here]{claim}.',
  'Det kan du købe til': 'What you can add',
  Afbestilling: 'Cancellation',
  Pris: 'Price',
  'Få pengene tilbage, hvis du bliver syg før rejsen.': 'Get your money back if you fall ill before the journey.',
  'Betingelser &amp; vilkår': 'Terms &amp; conditions',
  'Alt, hvad forsikringen dækker': 'All that the insurance covers',
  Forsikringskort: 'Insurance card',
  'Tag det med på rejsen': 'Take it with you on the journey',

  // Transactions
  'Fra konto': 'From account',
  'Fra kontonr.': 'From account no.',
  'Til konto': 'To account',
  'Til kontonr.': 'To account no.',
  'Kontonr.': 'Account no.',
  Modtager: 'Recipient',
  Tekst: 'Text',
  Valutabeløb: 'Amount in currency',
  Rentedato: 'Value date',
  Gennemført: 'Completed',
  Reserveret: 'Reserved',
  Afventer: 'Pending',
  Overførsel: 'Transfer',
  'Fast overførsel': 'Recurring transfer',
  'Regning, Solvang Tandklinik': 'Bill, Solvang Tandklinik',
  'Overførsel, Nordlys Biler': 'Transfer, Nordlys Biler',
  'Overførsel, M. Lindqvist': 'Transfer, M. Lindqvist',

  // Homes and loans
  Uændret: 'Unchanged',
  'Skal huset have et løft?': 'Does the house need a lift?',
  'Se, hvad en energirenovering kan betyde for din økonomi': 'See what an energy renovation can mean for your finances',
  Disponibel: 'Available',
  Kurs: 'Price',
  Hovedstol: 'Principal',
  'Vil du have den samme ydelse i hele lånets løbetid?': 'Do you want the same payment for the whole term of the loan?',
  'Kan du klare, at ydelsen stiger med 2.000 kr. om måneden?':
    'Can you manage a payment that rises by DKK 2,000 a month?',
  'Skal renten ligge fast i nogle år ad gangen?': 'Should the interest be fixed for some years at a time?',
  '<p>Et <b>lån med fast rente</b> passer til dig. Du kender ydelsen i hele lånets løbetid.</p>':
    '<p>A <b>fixed-rate loan</b> suits you. You know the payment for the whole term of the loan.</p>',
  '<p>Et <b>F5-lån</b> passer til dig. Renten ligger fast i fem år ad gangen og er lavere end på et lån med fast rente.</p>':
    '<p>An <b>F5 loan</b> suits you. The interest is fixed for five years at a time, and lower than that of a fixed-rate loan.</p>',
  '<p>Et <b>lån med variabel rente</b> passer til dig. Det er billigst i dag, men ydelsen kan stige.</p>':
    '<p>A <b>variable-rate loan</b> suits you. It is the cheapest today, but the payment may rise.</p>',

  // Recurring payments
  'Overførslen er på vej. Du kan slette den igen i morgen.':
    'The transfer is on its way. You can delete it again tomorrow.',
  'Ophører 31.12.': 'Ends 31.12.',

  // Private Banking
  Privatrådgiver: 'Personal adviser',
  Investeringsrådgiver: 'Investment adviser',
  Formuerådgiver: 'Wealth adviser',
  'Rente- og valutarådgiver': 'Interest and currency adviser',

  // Offers on the start page
  'Har du fået ny adresse?': 'Do you have a new address?',
  'Meld flytning hos kommunen, så følger vi med.': 'Tell the municipality that you have moved, and we follow.',
  'Står dine konti, som du vil have dem?': 'Are your accounts where you want them?',
  'Du kan flytte dem og skjule dem, du sjældent bruger.': 'You can move them, and hide those that you seldom use.',
  'Dine konti i din rækkefølge': 'Your accounts in your own order',
  'Vælg »Rediger konti« over dine konti, og træk dem derhen, hvor du vil have dem.\n\nEn konto, du skjuler, er der stadig, og du kan altid vise den igen.':
    'Choose “Edit accounts” above your accounts, and drag them to where you want them.\n\nAn account that you hide is still there, and you can always show it again.',
  'Se dine konti': 'See your accounts',

  // Goals that customers save up for
  'Middel risiko': 'Medium risk',
  Konfirmation: 'Confirmation',
  'Jorden rundt med hele familien': 'Around the world with the whole family',

  // Consents, and questions about the customer
  'Erklæringens omfang': 'What the consent covers',
  'Jeg giver samtykke til, at banken må hente oplysninger om mine pensioner og forsikringer hos PensionsInfo.<br><br><b>Hvad bliver hentet?</b><br>Navnene på mine selskaber, mine opsparinger og de udbetalinger, jeg kan vente mig.<br><br>Læs mere på <i>www.pensionsinfo.example</i>':
    'I consent to the bank fetching information on my pensions and insurances from PensionsInfo.<br><br><b>What is fetched?</b><br>The names of my companies, my savings and the payments that I can expect.<br><br>Read more at <i>www.pensionsinfo.example</i>',
  'Regler for brug af mobil- og netbank': 'Rules for the use of mobile and online banking',
  'Reglerne gælder, når du bruger banken på telefonen eller på nettet.<br><br><b>Din adgang</b><br>Du logger på med MitID eller din pinkode. Koden er din alene, og du må ikke skrive den ned eller give den til andre.<br><br><b>Hvis nogen kender din kode</b><br>Ring til os med det samme, så spærrer vi adgangen. Du hæfter efter lov om betalinger, indtil du har ringet.<br><br><b>Betalinger</b><br>En betaling er bindende, når du har godkendt den. Du kan slette den indtil dagen før, den bliver gennemført.<br><br>Hele aftalen kan du læse på www.regler.example':
    'The rules apply when you use the bank on your phone or online.<br><br><b>Your access</b><br>You log on with MitID or your PIN. The code is yours alone, and you must not write it down or give it to others.<br><br><b>If somebody knows your code</b><br>Call us at once, and we block the access. Until you have called, you are liable under the Danish Payments Act.<br><br><b>Payments</b><br>A payment is binding once you have approved it. You can delete it until the day before it is made.<br><br>You can read the whole agreement at www.regler.example',
  'Version 7, gælder fra den 1. marts 2020.': 'Version 7, in force from 1 March 2020.',
  Nødvendige: 'Necessary',
  'Uden dem virker banken ikke.': 'Without them the bank does not work.',
  Statistik: 'Statistics',
  'De viser os, hvilke sider der bliver brugt.\nSå ved vi, hvad vi skal gøre bedre.':
    'They show us which pages are used.\nSo we know what to improve.',
  Markedsføring: 'Marketing',
  'De sørger for, at du ser det, der er relevant for dig.':
    'They see to it that you are shown what is relevant to you.',
  'Samtykkets omfang': 'What the consent covers',
  'Overfør og betal': 'Transfer and pay',
  'Jeg kan overføre penge til andre og købe værdipapirer fra mine betalingskonti. En betaling, som jeg har godkendt, kan ikke kaldes tilbage.':
    'I can transfer money to others and buy securities from my payment accounts. A payment that I have approved cannot be called back.',
  'Vilkårene følger lov om betalinger.': 'The terms follow the Danish Payments Act.',
  'Vurdering af din økonomi': 'Assessment of your finances',
  'Banken må hente oplysninger om min økonomi hos Skat og i kreditregistre for at vurdere, om jeg kan få et lån eller et kreditkort.':
    'The bank may fetch information on my finances from the tax authorities and credit registers to assess whether I can get a loan or a credit card.',
  'Samtykket gælder, til banken har svaret på din ansøgning.':
    'The consent is valid until the bank has answered your application.',
  'Konti i andre banker': 'Accounts in other banks',
  'Hvad siger du ja til?': 'What do you agree to?',
  'Vi henter saldi og bevægelser fra de konti, som du selv vælger i andre banker. Vi ser dem kun, så længe du har sagt ja.':
    'We fetch balances and transactions from the accounts that you choose in other banks. We see them only as long as you have said yes.',
  'Du skal forny adgangen til den anden bank hver 180. dag.':
    'You have to renew the access to the other bank every 180 days.',
  'Se dine forsikringer': 'See your insurances',
  'Banken og forsikringsselskabet må dele navn, CPR-nummer og oplysninger om dine forsikringer, dog ikke om skader eller helbred.':
    'The bank and the insurance company may share your name, CPR number and information on your insurances, but not on claims or health.',
  'Banken må give dit navn og telefonnummer videre, så forsikringsselskabet kan ringe til dig.':
    'The bank may pass on your name and phone number, so that the insurance company can call you.',
  'Vi deler navn, CPR-nummer, adresse og oplysninger om lån i boligen med Brolanta, så de kan vise dig boligens værdi og din friværdi. Læs mere på www.brolanta.example/mit-hjem':
    'We share your name, CPR number, address and information on loans in your home with Brolanta, so that they can show you its value and your equity. Read more at www.brolanta.example/mit-hjem',
  'Brolanta er selvstændigt dataansvarlig for de oplysninger, de får.':
    'Brolanta is an independent controller of the data that it gets.',
  'Beregninger på Brolantalån': 'Calculations on Brolanta mortgage loans',
  'Brolanta må bruge oplysninger om dine lån her i banken, når du regner på et nyt lån eller en omlægning.':
    'Brolanta may use information on your loans with the bank when you calculate a new loan or a refinancing.',
  'Behandling af betalingsoplysninger': 'Processing of payment details',
  'Vi læser teksterne på dine kontobevægelser for at dele dem op i kategorier som mad, bolig og transport. De kan vise noget personligt, for eksempel et kontingent til en fagforening.':
    'We read the texts of your transactions to sort them into categories such as food, home and transport. They may show something personal, for example a trade union fee.',
  'Del Værdier i alt med en anden': 'Share Total Values with another customer',
  'Den, du deler med, ser de værdier og lån, som du vælger, og du ser deres.':
    'Whoever you share with sees the assets and loans that you choose, and you see theirs.',
  'Del Værdier i alt med banken': 'Share Total Values with the bank',
  'Din rådgiver ser også de værdier og lån, som du selv har skrevet ind.':
    'Your adviser also sees the assets and loans that you have entered yourself.',
  'Hvordan må vi kontakte dig?': 'How may we contact you?',
  'Vælg en eller flere.': 'Choose one or more.',
  Telefon: 'Telephone',
  'Vi ringer på hverdage mellem 9 og 18.': 'We call on weekdays between 9 a.m. and 6 p.m.',
  Brev: 'Letter',
  'Vi skriver til din folkeregisteradresse.': 'We write to your registered address.',
  'Elektroniske beskeder': 'Electronic messages',
  'E-mail, sms og beskeder her i banken.': 'E-mail, text messages and messages here in the bank.',
  'Sig ja, hvis du vil høre om det, der kan være relevant for din økonomi. Du vælger selv, hvordan vi må kontakte dig.':
    'Say yes if you want to hear about what may be relevant to your finances. You choose how we may contact you.',
  'Så fortæller vi dig ikke om nye muligheder. Du får stadig de beskeder, som loven kræver.':
    'Then we do not tell you about new opportunities. You still get the messages that the law requires.',
  'Samtykket gælder opsparing, lån, pension, forsikring og betalinger.':
    'The consent covers savings, loans, pension, insurance and payments.',
  'Fortryder du?': 'Changed your mind?',
  'Du kan ændre eller slette samtykket under Profil.': 'You can change or delete the consent under Profile.',
  Samarbejdspartnere: 'Business partners',
  'Vi giver ikke dine oplysninger videre. Beskederne kommer fra os.':
    'We do not pass on your details. The messages come from us.',
  'Bolig og forsikring': 'Home and insurance',
  'Tilbud fra Brolanta og bankens forsikringsselskab.': 'Offers from Brolanta and the bank’s insurance company.',
  'Hvad må vi se på?': 'What may we look at?',
  'Så hører du oftere om det, der passer til dig.': 'Then you hear more often about what suits you.',
  'Transaktions- og betalingsoplysninger': 'Transaction and payment details',
  'Selskaberne i Kelvora-koncernen må dele og bruge dem.': 'The companies of the Kelvora group may share and use them.',
  Pluskunde: 'Plus customer',
  'Du har samlet din økonomi her og får derfor lavere renter på lån og et gratis betalingskort.':
    'You have gathered your finances here, and therefore get lower interest on loans and a free payment card.',
  'Vi ser på din økonomi én gang om året, <b>næste gang i marts</b>.':
    'We look at your finances once a year, <b>next time in March</b>.',
};

/**
 * Names that {partner} can stand for. A name missing here is not replaced, so the entries with
 * {partner} are not found for it. A key of the table must not contain one of these names itself,
 * because the name is gone from the text before the lookup. The pattern has no anchors or word
 * boundaries, as Danish puts the genitive s straight after a name: of a name followed by “s
 * hjemmeside:” only the name is taken, which leaves “{partner}s hjemmeside:”, a key of the table.
 */
const PARTNER = /Sorvana|Tryvena/;
/**
 * The four names in the group count only with “ Bank” after them, and that word is then part of
 * the match; the first and last alternatives match alone. So the whole of a two-word name becomes
 * {bank}, and no stray “Bank” is left in the key: “Særlige fordele til kunder i” plus such a name
 * gives “Særlige fordele til kunder i {bank}”. One of the four without “ Bank” stays in the text,
 * and an entry with {bank} is then not found. The brackets only limit the alternation; the
 * captured word is not used. Case counts in both patterns.
 */
const BANK = /Mirenta|(Pellora|Tavosa|Brevika|Fenhaven) Bank|Ulvanta/;

/** Texts without a translation stay Danish. */
export function inEnglish(text: string): string {
  // Takes the leftmost name in the text, whichever alternative it is. exec returns null if there
  // is none; the empty array then lets the default apply, and partner becomes the placeholder
  // itself. The later replacements then swap {partner} for {partner} and change nothing, so texts
  // without a name need no branch of their own. It also means that a template that still holds
  // {partner} is translated with the placeholder intact: “Log på hos {partner}” gives “Log on to
  // {partner}”. The patterns have no g flag, so exec keeps no position from one text to the next.
  const [partner = '{partner}'] = PARTNER.exec(text) ?? [];
  // Searches the original text, independently of the partner, so a text may hold both names, one
  // or neither. “Giv {bank} og {partner} lov til at dele oplysninger om dine forsikringer.” is
  // found only if both were recognised. One name of each kind is kept: with two different banks in
  // a text, the second would remain in the key and the lookup would miss, while the same bank
  // named twice is fine, because replaceAll takes each occurrence. Element 0 is the whole match,
  // so a two-word name returns to the translation in full.
  const [bank = '{bank}'] = BANK.exec(text) ?? [];
  // A partner's name followed by “ kontakter dig inden for to hverdage.” becomes the key
  // “{partner} kontakter dig inden for to hverdage.” here. Nothing is trimmed, lower-cased or
  // matched in part: “op til” is an entry but “Op til” is not, and “Selvrisiko” and “Selvrisiko,
  // ansvar” need an entry each. If the Danish wording changes by as much as a comma, its key has
  // to change too; otherwise the lookup gives undefined, without an error. Names that the two
  // patterns do not know stand in the keys as they are, for example those of payees in the
  // transactions.
  const found = texts[text.replaceAll(partner, '{partner}').replaceAll(bank, '{bank}')];
  // The names go back in here, so the English has to keep the placeholders of its key; a
  // translation without {partner} would lose the name. Their place is free: “{partner}s
  // hjemmeside:” starts with the name, “The website of {partner}:” ends with it. Only these two
  // are filled. Others, such as {call} in “@[call us]{call}”, come out as they stand. If the
  // lookup gave undefined, ?. skips both replacements, and ?? passes on the untouched text with
  // its real names, not the key with placeholders. The caller then gets whatever productInEnglish
  // returns.
  return found?.replaceAll('{partner}', partner).replaceAll('{bank}', bank) ?? productInEnglish(text);
}
