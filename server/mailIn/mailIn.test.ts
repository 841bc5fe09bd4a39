/*
 * Sends real mails over SMTP to one test server and checks what its API shows afterwards, or with
 * which code a mail is refused. The server and Anna are made once and shared by the tests below.
 * These stay apart because `inboxAfter` makes a new home for each mail, so a test sees just the
 * items of its own. That helper sends, waits for the server to settle and then asks for the items,
 * which lets a test take them by their place.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { createTransport, type SendMailOptions } from 'nodemailer';
import { closeHome } from '../homes/deleting.ts';
import { document } from '../test/documents.ts';
import { pdf, photo } from '../test/samples.ts';
import { testServer } from '../test/server.ts';

// Below the ports that the system gives out by itself, or another test could have this one before the server opens it.
const port = 20_000 + (process.pid % 10_000);

const server = await testServer({ mailInPort: port, mailInDomain: 'post.example.com' });
const anna = server.person('Anna');
const send = (mail: SendMailOptions) =>
  createTransport({ host: '127.0.0.1', port }).sendMail({ from: anna.email, ...mail });

/** Mails to a new home, and answers its inbox, oldest first. */
async function inboxAfter(mail: SendMailOptions) {
  const homeId = server.home(anna);
  // In capitals, since an address has to find its home however it is written.
  const to = `${homeId}@post.example.com`.toUpperCase();
  // The envelope is given outright, as the raw mails below have no From or To line that it could
  // be taken from.
  await send({ ...mail, to, envelope: { from: anna.email, to } });
  await server.settled();
  return (await anna.call(document('Pions'), { homeId, cardless: true, orderDirection: 'ASC' })).pions.items;
}

test('where mail arrives, people learn the address of their home, also of one made before', async () => {
  const homeId = server.home(anna);
  const { home } = await anna.call(document('Home'), { id: homeId });
  const { suggestedActions } = await anna.call(document('SuggestedActions'), { home: homeId });
  assert.equal(home.email, `${homeId}@post.example.com`);
  assert.ok(suggestedActions.some(({ taskId }: { taskId: string }) => taskId === 'home-mail'));
});

test('text, pictures and documents land in the inbox, and what cannot be kept is named', async () => {
  // Listens before the mail is sent, or the event could have passed by the time it is asked for.
  const hears = await anna.listen();
  const items = await inboxAfter({
    subject: 'Nytt tak',
    html: '<p>Här är ritningen.</p><img src="cid:logo">',
    attachments: [
      { filename: 'logo.jpg', content: await photo(), cid: 'logo' },
      { filename: 'north.jpg', content: await photo() },
      { filename: 'south.jpg', content: await photo() },
      { filename: 'plan.pdf', content: Buffer.from(await pdf('Plan')) },
      { filename: 'virus.pdf', content: 'MZ' },
    ],
  });
  // One mail becomes three items: its words, its pictures together, and its document.
  const [note, photos, plan] = items;
  assert.deepEqual(
    items.map(({ type, title, source }: Record<string, string>) => `${type} ${title} ${source}`),
    ['note Nytt tak email', 'photo Nytt tak email', 'pdf Nytt tak email'],
  );
  // The mail has no plain text, so the words come from its HTML. The file that holds just "MZ" is
  // no PDF and is named at the end.
  assert.match(note.content, /^Här är ritningen\..*could not be kept: virus\.pdf$/s);
  // Two of three pictures: the logo is shown inside the HTML by its `cid` and is small, so it is
  // left out and not named.
  assert.deepEqual([photos.photos.length, plan.documentName, plan.file.pages], [2, 'plan.pdf', 1]);
  // Anybody can write her address as the sender, so the note must not count as hers.
  assert.notEqual(note.createdBy.id, anna.id, 'a sender proves nothing');
  assert.deepEqual(await hears.next('prefetchPion'), { pionId: note.id });
});

test('what calls itself a receipt becomes one', async () => {
  const attachments = [{ filename: 'order.pdf', content: Buffer.from(await pdf('Paid')) }];
  // Without a text there is no note beside the receipt, so `others` is empty.
  const [receipt, ...others] = await inboxAfter({ subject: 'Ditt kvitto', attachments });
  assert.deepEqual([receipt.type, receipt.pages.length, others], ['receipt', 1, []]);
});

test('a mail that was forwarded as an attachment arrives as if it had come by itself, also within another', async () => {
  // Builds a mail without sending it: this transport hands back the finished bytes.
  const eml = async (mail: SendMailOptions) => {
    const { message } = await createTransport({ streamTransport: true, buffer: true }).sendMail(mail);
    return { contentType: 'message/rfc822', content: message as Buffer };
  };
  const order = { filename: 'order.pdf', content: Buffer.from(await pdf('Paid')) };
  const shops = await eml({ subject: 'Ditt kvitto', text: 'Tack!', attachments: [order] });
  // Signatures that mail programs add are dropped, so the note below must not name them as lost.
  const aside = ['application/pkcs7-signature', 'application/pgp-signature'];
  const items = await inboxAfter({
    subject: 'Fwd: Fwd',
    text: 'Spara det här.',
    attachments: [
      { ...(await eml({ subject: 'Fwd', attachments: [shops] })), contentDisposition: 'inline' },
      ...aside.map((contentType) => ({ contentType, content: 'x' })),
    ],
  });
  // The outer mail has a text and stays. The one in the middle holds nothing but the innermost, so
  // it vanishes, and the innermost gives a note and a receipt.
  assert.deepEqual(
    items.map(({ type, title, content }: Record<string, string>) => [type, title, content ?? '']),
    [
      ['note', 'Fwd: Fwd', 'Spara det här.'],
      ['note', 'Ditt kvitto', 'Tack!'],
      ['receipt', 'Ditt kvitto', ''],
    ],
  );
});

test('a booking is told in the note, unless the text tells it; a calendar without one is named', async () => {
  // The summary is folded over two lines and the comma is escaped; both must be undone. The alarm
  // has a summary of its own, which must not replace that of the event.
  const booking = (start: string, end: string) =>
    [
      'BEGIN:VCALENDAR',
      'BEGIN:VEVENT',
      'UID:1',
      start,
      end,
      'SUMMARY:Besök av \r\n elektriker',
      'LOCATION:Storgatan 1\\, Malmö',
    ]
      .concat('BEGIN:VALARM', 'SUMMARY:Alarm', 'END:VALARM', 'END:VEVENT', 'END:VCALENDAR', '')
      .join('\r\n');
  // The quoted zone contains a colon, which must not be taken for the one before the value. There
  // is no Z, so 18:30 is told as it stands.
  const abroad = booking('DTSTART;TZID="(UTC-05:00) New York":20270105T183000', 'DTEND:20270105T193000');
  const attachments = [{ filename: 'booking.ics', content: abroad }];
  const told = (when: string) => `Besök av elektriker\n${when}\nStorgatan 1, Malmö`;
  const evening = told('5 January 2027, 18:30–19:30');
  const mixed = 'Content-Type: multipart/mixed; boundary=b\r\n\r\n--b';
  // When a text comes with the calendar as another form of it, the text is enough, and the
  // attachment with the same UID is not told either. An end on 7 January without a time means the
  // day after the last, hence 5–6 January.
  const cases: [SendMailOptions, string][] = [
    [{ raw: `Content-Type: text/calendar\r\n\r\n${abroad}` }, evening],
    [
      { raw: `${mixed}\r\n\r\nHej\r\n--b\r\nContent-Type: text/calendar\r\n\r\n${abroad}--b--` },
      `Hej\n\n${evening}`,
    ],
    [{ text: 'Välkommen!', attachments }, `Välkommen!\n\n${evening}`],
    [{ text: 'Elektriker', html: '<p>Elektriker</p>', icalEvent: abroad, attachments }, 'Elektriker'],
    [
      { icalEvent: booking('DTSTART;VALUE=DATE:20270105', 'DTEND;VALUE=DATE:20270107') },
      told('5–6 January 2027'),
    ],
    [{ attachments: [{ filename: 'x.ics', content: 'x' }] }, 'These attachments could not be kept: x.ics'],
  ];
  for (const [mail, content] of cases) {
    const items = await inboxAfter(mail);
    // The formatter may put spaces of several kinds around the dash, so they are removed before
    // comparing.
    assert.deepEqual(
      items.map((item: { content: string }) => item.content.replace(/\s*–\s*/, '–')),
      [content],
    );
  }
});

test('an old mail in Latin-1 that does not say so keeps its letters, and so does one that says so', async () => {
  // Written with one byte for each character, so `\x93`, `\x80` and `\x94` are the curly quotes
  // and the euro sign of windows-1252. In `\x935` the 5 is a character of its own.
  const old = (type: string, text = 'Hej på er, Åsa: \x935 \x80\x94') =>
    Buffer.from(
      `Subject: Räkning för å\r\nContent-Type: multipart/mixed; boundary=b\r\n\r\n--b\r\n${type}\r\n${text}\r\n--b\r\n` +
        'Content-Type: text/plain; name="översikt.txt"\r\nContent-Disposition: attachment\r\n\r\nx\r\n--b--\r\n',
      'latin1',
    );
  // The first three are put into UTF-8 before parsing, and the fourth names its letters itself. In
  // the last two the bytes are hidden by the encoding, so the loss shows only after parsing, and
  // the mail is parsed again.
  for (const raw of [
    old(''),
    old('Content-Type: text/plain; charset="us-ascii"\r\n'),
    old('Content-Type: text/plain; charset=unknown-8bit\r\n'),
    old('Content-Type: text/plain; charset=iso-8859-1\r\n'),
    old('Content-Transfer-Encoding: quoted-printable\r\n', 'Hej p=E5 er, =C5sa: =935 =80=94'),
    old('Content-Transfer-Encoding: base64\r\n', 'SGVqIHDlIGVyLCDFc2E6IJM1IICU'),
  ]) {
    const [note] = await inboxAfter({ raw });
    assert.equal(note.title, 'Räkning för å');
    // The name of the attachment stands in the head of its part, which must be put into UTF-8 as
    // well.
    assert.match(note.content, /^Hej på er, Åsa: “5 €”\n.*översikt\.txt$/s);
  }
});

test('mail for anybody else or for a home that is being deleted, and mail that is too large or cannot be read, is refused', async () => {
  const closed = server.home(anna);
  closeHome(server.services, closed);
  for (const to of ['somebody@example.com', `${closed}@home.localhost`])
    await assert.rejects(send({ to, text: 'Pass it on' }), { responseCode: 550 });
  await assert.rejects(inboxAfter({ attachments: [{ content: Buffer.alloc(31 * 1024 * 1024) }] }), {
    responseCode: 552,
  });
  // 1.6 million characters in one header line: far smaller than the mail above, so it is refused
  // for another reason and with another code.
  const raw = `Subject: ${'endless '.repeat(200_000)}\r\n\r\nHej`;
  await assert.rejects(inboxAfter({ raw }), { responseCode: 554 });
});

test('a formatted mail keeps its lines and links however deep it is, and an endless text is refused', async () => {
  // Cells and rows are left open, as mail programs often do, and the style must not show up as
  // words.
  const html = `<style>p{}</style>${'<blockquote>'.repeat(900)}<table><tr><td>Paint</td><td>249&nbsp;kr</td><tr><td><a href="https://shop.example/1">Order</a></table>Thanks`;
  const [note] = await inboxAfter({ html });
  // A cell gives a space, a row a new line and the end of the table an empty line. The 900 quotes
  // around it leave nothing behind.
  assert.equal(note.content, 'Paint 249 kr\nOrder [https://shop.example/1]\n\nThanks');
  await assert.rejects(inboxAfter({ text: 'word\n'.repeat(200_000) }), /552/);
});

test('a sender is asked to try again when the server could not look into the mail', async (t) => {
  // Gives a path at which no mail can be read. The mock belongs to `t` and is undone when this
  // test ends.
  t.mock.method(server.services.files, 'receive', async () => ({ path: 'lost' }));
  // Codes that begin with 4 mean a passing failure, so the sending server keeps the mail and tries
  // again; after a 5 it would give up.
  await assert.rejects(inboxAfter({ text: 'Hej' }), { responseCode: 451 });
});
