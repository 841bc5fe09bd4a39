import { privacyEn } from '../../core/i18n/privacy/privacyEn';
import { privacySv } from '../../core/i18n/privacy/privacySv';

/** The policy as a page to read: real headings and whole lists in place of the plain markup of the app's text. */
const policyPage = (language: string, title: string, heading: string, policy: string) => `<!doctype html>
<html lang="${language}">
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width, initial-scale=1">
    <title>${title}</title>
    <link rel="stylesheet" href="page.css">
  </head>
  <body>
    <h1>${heading}</h1>
${policy
  .trim()
  .replace(/<p><strong>(.*?)<\/strong><\/p>/g, '<h2>$1</h2>')
  .replace(/<\/ul>\n *<ul>/g, '\n    ')
  .replace(/<ul>(.*?)<\/ul>/gs, '<ul>\n    $1\n  </ul>')
  .replace(/^ *(<div>&nbsp;<\/div>)?\n/gm, '')
  .replace(/^(?=.)/gm, '    ')}
  </body>
</html>
`;

export const policyPages = {
  'privacypolicyeng.html': policyPage(
    'en',
    'Privacy Policy',
    'How we look after your personal data',
    privacyEn,
  ),
  'privacypolicyswe.html': policyPage(
    'sv',
    'Integritetspolicy',
    'Så tar vi hand om dina personuppgifter',
    privacySv,
  ),
};
