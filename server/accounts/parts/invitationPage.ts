/*
 * Shows the page behind the link in an invitation mail and takes the two forms on it. The secret
 * in the address leads through its code to the invitation, and the invited address leads to an
 * account, if there is one. Both show and submit look these up afresh, so the page follows what
 * has happened since it was opened. The password form confirms the address; the other one mails a
 * reset link.
 */
import type { UserRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { html, sendNote, sendPage } from '../../http/page.ts';
import type { Language } from '../../messages.ts';
import { findCode } from './codes.ts';
import { confirmAddress } from './confirmation.ts';
import { mailResetLink } from './credentials.ts';
import { aboutInvitation, openInvitation } from './invitations.ts';
import { accountField, appButton, type LinkPage, problemLine, type Visit } from './pages.ts';
import { provePassword } from './passwords.ts';
import { TEXTS } from './texts.ts';
import { userByEmail } from './users.ts';

/**
 * Both the code and the invitation must still be running. An invitation that was accepted or
 * declined is deleted, so its link finds nothing even while the code lasts.
 */
const invitationOf = ({ context, secret }: Visit) =>
  openInvitation(context, findCode(context, 'confirm', secret)?.invitation_id);

/** What the reader has left to do. */
function nextStep(language: Language, email: string, user: UserRow | undefined, problem?: string) {
  const words = TEXTS[language].invitationPage;
  if (user?.email_confirmed) return html`<p>${words.answer(email)}</p>${appButton(language)}`;
  // The app opens beside this page, which is still needed afterwards.
  const signUp = html`<p>${words.signUp(email)}</p>
<a class="button" href="/" target="_blank">${TEXTS[language].openApp}</a>`;
  // Without an account the sign-up part stands above the form; with one, a reset form follows.
  // That one is separate because the required password field would otherwise hold its button back.
  return html`${!user && signUp}<form method="post">
<p>${user ? words.prove(email) : words.proveLater}</p>
${accountField(email)}
<label class="field">${words.password}<input name="password" type="password" autocomplete="current-password" required></label>
${problemLine(problem)}
<button class="button">${words.confirm}</button>
</form>
${
  user &&
  html`<form method="post" class="quiet">
<p>${words.unknown}<br><button class="link" name="reset" value="yes">${words.reset}</button></p>
</form>`
}`;
}

/** It confirms the address and no more: the invitation itself is answered in the app. */
export const invitationPage: LinkPage = {
  show(visit, problem) {
    const { context, reply } = visit;
    const { language } = context;
    const texts = TEXTS[language];
    const invitation = invitationOf(visit);
    if (!invitation) return sendNote(reply.code(404), language, texts.invitationGone, appButton(language));
    const { email } = invitation;
    return sendPage(reply, {
      language,
      title: texts.invited,
      style:
        '.link{padding:.5rem 0;border:0;background:none;color:var(--blue);font:inherit;text-decoration:underline;cursor:pointer}',
      body: html`<section class="card">
<h1>${texts.invited}</h1>
<p><b>${texts.invitation(aboutInvitation(context, invitation))}.</b></p>
${nextStep(language, email, userByEmail(context, email), problem)}
</section>`,
    });
  },

  async submit(visit, { password, reset }) {
    const { context, reply } = visit;
    const invitation = invitationOf(visit);
    if (!invitation) throw refuse(404, 'gone');
    const user = userByEmail(context, invitation.email);
    if (!user) {
      reply.code(400);
      return invitationPage.show(visit, TEXTS[context.language].invitationPage.noAccount);
    }
    if (reset) {
      context.db.transaction(() => mailResetLink(context, user));
      return sendNote(reply, context.language, TEXTS[context.language].resetSent);
    }
    // A wrong password throws, so the address stays unconfirmed and the try counts towards the
    // lock.
    await provePassword(context, user, password);
    context.db.transaction(() => confirmAddress(context, user.id));
    // The user is read again, now confirmed, so the form gives way to the button that opens the
    // app.
    return invitationPage.show(visit);
  },
};
