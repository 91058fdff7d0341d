// Stands in for the page on which the provider of payment cards draws a card with its number, once it is told which one.
// That page checks a hash; this one takes any message, and always draws the same card.
addEventListener('message', () => {
  const picture = new Image();
  picture.src = 'nets-vcard.mock.png';
  picture.alt = '1234 5678 9012 3456, 03/29, 123';
  document.getElementById('test').append(picture);
});
