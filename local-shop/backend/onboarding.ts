import {Hono} from 'hono';

/** "[]" marks the place of a name. The page that asks for notifications is left to the app's own wording. */
const texts = [
  {pageID: 1, title: 'Let’s get<br>started', subTitle: 'Help us get to <b>know you</b>', cta: 'Submit'},
  {
    pageID: 2,
    title: 'Welcome to the fam,<br>[]!',
    subTitle: 'One more step unlocks your <span style="color: #93B004">exclusive</span> welcome reward',
    cta: 'Proceed',
  },
  {pageID: 3, title: 'Tell us about<br>your pet', subTitle: 'Help us <b>personalise</b> your experience', cta: 'Next'},
  {pageID: 4, title: 'Pawsome! [] is now part of the Velmora fam!'},
  {pageID: 6, title: 'Congratulations []!', subTitle: 'Your welcome gift is <b>unlocked</b>', cta: 'Start shopping'},
];

export const onboardingRoutes = () => new Hono().get('/onboarding/text', (context) => context.json({response: texts}));
