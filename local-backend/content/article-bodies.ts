/*
 * Builds the body of an article from its topics instead of keeping a text per article. SECTIONS
 * holds ready-made pairs of heading and HTML under each topic, with lists and tables put together
 * by the html helpers once, when the module loads. bodyOf collects the pairs for the article's
 * topics, turns them into blocks and adds two closing blocks that do not depend on the article.
 * Two articles with the same topics in the same order therefore get the same body.
 */
import type { ArticleBodyBlock } from '../../src/wire/articles';
import type { Topic } from './article-rows';
import { bullets, link, table } from './html';
import { type Article, pictureOf, topicsOf } from './library';

/** What the articles of a topic have to say: a heading and its HTML each. */
const SECTIONS: Record<Topic, [heading: string, html: string][]> = {
  Money: [
    [
      'Where the money goes',
      '<p>Rent is the largest cost after tuition, and it differs more between cities than between countries. These are typical monthly amounts for one student.</p>' +
        table(
          ['Country', 'Rent', 'Food', 'Transport', 'Everything else'],
          ['United Kingdom', 'GBP 650', 'GBP 200', 'GBP 60', 'GBP 170'],
          ['Canada', 'CAD 950', 'CAD 380', 'CAD 110', 'CAD 260'],
          ['Australia', 'AUD 1,200', 'AUD 450', 'AUD 130', 'AUD 320'],
        ),
    ],
    [
      'Three habits that help',
      bullets(
        'Keep one month of costs aside for emergencies.',
        'Cook with your flatmates twice a week.',
        "Don't count on a job before you have one.",
      ),
    ],
  ],
  Visas: [
    [
      'Before you apply',
      '<p>You can apply once you have accepted an unconditional offer. Have these ready:</p>' +
        bullets(
          'A passport that is valid for the whole course',
          'The confirmation letter of your institution',
          'Bank statements that cover fees and living costs',
          'Your English test result',
        ),
    ],
    [
      'How long it takes',
      '<p>Most decisions come within three to eight weeks, and summer is the busiest time. Book your flight only when the visa is in your hand.</p>',
    ],
  ],
  Scholarships: [
    [
      'Who gives them',
      '<p>Universities give the most awards, usually as a discount on tuition. Governments and foundations give fewer but larger ones, which may cover living costs too.</p>',
    ],
    [
      'A calendar for a September start',
      table(
        ['When', 'What to do'],
        ['October', 'List the awards that you qualify for'],
        ['January', 'Apply for your course'],
        ['March', 'Send your scholarship essays'],
      ),
    ],
  ],
  Housing: [
    [
      'Your choices',
      bullets(
        '<strong>Halls</strong> are the easiest start: bills are included and everybody is new.',
        '<strong>A shared flat</strong> is often cheaper, but needs a deposit and a guarantor.',
        '<strong>A host family</strong> gives you meals and daily English practice.',
      ),
    ],
    [
      'Avoiding scams',
      '<p>Never pay for a room that you have not seen, at least on a video call. The housing office of your institution will check a contract for free.</p>',
    ],
  ],
  Tests: [
    [
      'What is tested',
      '<p>Every test covers listening, reading, writing and speaking. Courses ask for an overall score and a minimum in each skill, so one weak skill can hold you back.</p>',
    ],
    [
      'When to book',
      '<p>Results are valid for two years. Take the test four months before your deadline, which leaves time for a second attempt.</p>',
    ],
  ],
  Applying: [
    [
      'What admissions tutors look for',
      bullets(
        'Grades that meet the entry requirements',
        'A clear reason for choosing this course',
        'One or two examples of work that you are proud of',
      ),
    ],
    [
      'After you send it',
      '<p>Expect an answer in two to six weeks. Reply quickly when a document is asked for: applications wait until they are complete.</p>',
    ],
  ],
  Health: [
    [
      'Before you leave',
      '<p>See your dentist, update your vaccinations, and ask for your prescriptions in English with the generic name of each medicine.</p>',
    ],
    [
      'When you arrive',
      '<p>Register with a doctor in your first week, not when you are ill. Counselling on campus is free and confidential.</p>',
    ],
  ],
  Travel: [
    [
      'In your hand luggage',
      bullets(
        'Passport, visa and offer letter',
        'The address of your accommodation',
        'Enough local money for two days',
      ),
    ],
    [
      'Getting from the airport',
      '<p>Many institutions pick up new students for free during welcome week. Book it as soon as you know your flight.</p>',
    ],
  ],
};

/**
 * The blocks differ in shape: a section has a title and content, the video block has a title but
 * no content, and the last block has content but no title. Whoever reads them has to treat each
 * field as optional. The video address starts with origin, so an empty origin, as the tests pass,
 * leaves a bare path.
 */
export function bodyOf(article: Article, origin: string): ArticleBodyBlock[] {
  // flatMap removes one level only, which joins the topics' lists but keeps each pair of heading
  // and HTML whole. The cast switches off the compiler's check of the key: a topic without an
  // entry in SECTIONS would put undefined in the list, and taking the pair apart below would
  // throw.
  const sections = topicsOf(article).flatMap((topic) => SECTIONS[topic as Topic]);
  // The index runs over all sections, not per topic, so just the second section of the first topic
  // gets the picture. For Scholarships and then Money the blocks are "Who gives them", "A calendar
  // for a September start" with the picture, "Where the money goes", "Three habits that help", the
  // video and the office link: six in all.
  return [
    ...sections.map(([contentTitle, content], index) => ({
      contentTitle,
      content,
      imageUrl: index === 1 ? pictureOf({ picture: 'event-talk' }, origin) : undefined,
    })),
    { contentTitle: 'Hear it from students', videoUrl: `${origin}/samples/player?video=about-events` },
    {
      content: `<p>Not sure how this applies to you? ${link('Find an Uvo office near you', 'offices')} and ask a counsellor. It is free.</p>`,
    },
  ];
}
