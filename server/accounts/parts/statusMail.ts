import { countDailyUse } from '../../dailyLimits.ts';
import type { Operations } from '../../operations.ts';
import { letter } from '../letter.ts';
import { TEXTS } from './texts.ts';
import { caller, languageSpokenBy, nameOf } from './users.ts';

export const statusMail: Operations = {
  /**
   * Tells the members of its home the status of the asset `payload.id`, and answers whether there was one to tell.
   * Words and receivers come from the record, never from the request.
   */
  'Mutation.sendEmail': {
    access: { asset: 'payload.id' },
    resolve({ payload }: { payload?: { id?: unknown } | null }, context) {
      const asset = context.db.find('assets', payload?.id as string);
      if (!asset?.status) return false;
      const about = {
        asset: asset.title ?? asset.asset_id,
        status: asset.status,
        sender: nameOf(caller(context)),
      };
      for (const id of context.notify.members(asset.home_id)) {
        countDailyUse(context, 'mailsToMembers', context.userId);
        const member = context.db.row('users', id);
        context.mail.send(letter(member.email, TEXTS[languageSpokenBy(member)].statusMail(about)));
      }
      return true;
    },
  },
};
