/*
 * Shows the form for a new password behind a mailed link, and stores the password once the form is
 * sent. Both steps find the link by its secret; showing leaves it in place, and submitting drops
 * it with the account's other codes. Hashing is awaited, so it happens before the transaction, and
 * the link is checked on both sides of it.
 */
import type { CodeRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { html, sendNote, sendPage } from '../../http/page.ts';
import { endSessions } from '../sessions.ts';
import { dropCodes, findCode } from './codes.ts';
import { confirmAddress } from './confirmation.ts';
import { accountField, appButton, type LinkPage, problemLine, type Visit } from './pages.ts';
import { hashPassword, requireGoodPassword, unlock } from './passwords.ts';
import { TEXTS } from './texts.ts';

/**
 * For `submit`, which has no page of its own for a dead link. The cast takes it that a reset code
 * belongs to an account; nothing checks that at run time.
 */
function linkOf({ context, secret }: Visit) {
  const link = findCode(context, 'reset', secret);
  if (!link) throw refuse(404, 'gone');
  return link as CodeRow & { user_id: string };
}

/** Looking at it uses nothing up: mail programs open links by themselves. */
export const resetPage: LinkPage = {
  show({ context, reply, secret }, problem) {
    const { language } = context;
    const link = findCode(context, 'reset', secret);
    if (!link) return sendNote(reply.code(404), language, TEXTS[language].resetGone, appButton(language));
    const words = TEXTS[language].reset;
    return sendPage(reply, {
      language,
      title: words.title,
      body: html`<form class="card" method="post">
<h1>${words.title}</h1>
<p>${words.about(link.email)}</p>
${accountField(link.email)}
<label class="field">${words.password}<input name="password" type="password" autocomplete="new-password" required autofocus></label>
<label class="field">${words.again}<input name="again" type="password" autocomplete="new-password" required></label>
${problemLine(problem) ?? html`<p class="quiet">${words.rule}</p>`}
<button class="button">${words.save}</button>
</form>`,
    });
  },

  async submit(visit, { password, again }) {
    const { context, reply } = visit;
    const { db, language } = context;
    // A dead link is refused here, before the password is judged or hashed.
    linkOf(visit);
    requireGoodPassword(password);
    if (password !== again) throw refuse(400, 'passwordsDiffer');
    const passwordHash = await hashPassword(password);
    // All or nothing: a new password must not be stored while the old sessions or the used link
    // live on.
    db.transaction(() => {
      // Looked up again: it may have been used in the meantime.
      const { user_id: userId } = linkOf(visit);
      db.update('users', userId, { password_hash: passwordHash });
      dropCodes(context, userId);
      endSessions(context, userId);
      unlock(context, userId);
      confirmAddress(context, userId);
    });
    return sendNote(reply, language, TEXTS[language].resetDone, appButton(language));
  },
};
