/*
 * Derives the code in a referral link from the name and e-mail address in the query, so nothing
 * has to be stored.
 */
import {createHash} from 'node:crypto';
import {Hono} from 'hono';

/** Each e-mail address has one link for good. */
export function referralRoutes() {
  return new Hono().get('/getRefralLinkMobile', (context) => {
    const {email, fname = ''} = context.req.query();
    if (!email) return context.json({message: 'An e-mail address is needed'}, 400);
    // fname "Asha" gives ASHA and four hex digits of the hash.
    const code = `${fname.replace(/[^a-z]/gi, '')}${createHash('sha256').update(email).digest('hex').slice(0, 4)}`.toUpperCase();
    return context.json({refLink: `${new URL(context.req.url).origin}/?ref=${code}`});
  });
}
