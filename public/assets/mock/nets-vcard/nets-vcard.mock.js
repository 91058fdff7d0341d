// Replaces the page of the card provider that shows a card with its number. The real page needs a message with a valid
// hash; this one accepts any message, and always shows the same card.
addEventListener('message', () => {
  const picture = new Image();
  picture.src = 'nets-vcard.mock.png';
  picture.alt = '1234 5678 9012 3456, 03/29, 123';
  document.getElementById('test').append(picture);
});
