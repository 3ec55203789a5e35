/**
 * Holds the articles as plain data, one tuple per article, together with the closed list of topics
 * that they may use. Nothing is computed here, so adding an article means adding a row. Topic ties
 * the rows to the article texts: SECTIONS in article-bodies.ts is a record keyed by it, so a new
 * topic does not compile until it has sections there, and a misspelt topic in a row is rejected as
 * well. A topic that no row uses would still need its sections.
 */
export type Topic =
  'Money' | 'Visas' | 'Scholarships' | 'Housing' | 'Tests' | 'Applying' | 'Health' | 'Travel';

/**
 * The fields are told apart by position alone. Title, picture and teaser are all plain strings, so
 * swapping two of them passes the type check and shows up only on the page. Each row needs at
 * least one topic and can have two. The picture must be given but may be an empty string, as in
 * "Your first week in a new country". The country comes last so that general advice can leave it
 * out; "Rent and deposits in Ireland" has 'IE' there. Its type is string, so the compiler does not
 * notice a mistyped code.
 */
type Row = [title: string, topics: [Topic, Topic?], picture: string, teaser: string, country?: string];

// prettier-ignore
export const ARTICLE_ROWS: Row[] = [
  ['What a year abroad really costs', ['Money'], 'money', 'Tuition is only half of the bill. Rent, food and flights decide whether your budget holds.'],
  ['Student visas, step by step', ['Visas'], 'visas', 'From your offer letter to the stamp in your passport: what happens when, and how long it takes.'],
  ['Scholarships: where to look and when', ['Scholarships', 'Money'], 'scholarships', 'Most awards close months before the course starts. Here is how to be early.'],
  ['Finding a room before you arrive', ['Housing'], 'housing', 'Halls, a shared flat or a host family? How to choose, and how to book safely from home.'],
  ['Which English test should you take?', ['Tests'], 'tests', 'The tests look alike but suit different people. Check what your course accepts first.'],
  ['A personal statement that gets read', ['Applying'], 'applying', 'Admissions tutors read hundreds. Give them one reason to remember yours.'],
  ['Health insurance for students', ['Health'], 'health', 'Some countries include it in the visa fee, others ask for proof before you fly.'],
  ['Your first week in a new country', ['Travel', 'Housing'], '', 'A SIM card, a bank account and one new friend: a plan for seven days.'],
  ['Opening a bank account in the UK', ['Money'], 'subject-business', 'You need a letter from your university and an address. The rest takes half an hour.', 'GB'],
  ['Working part time in Australia', ['Money', 'Visas'], 'travel', 'Your visa limits your hours in term time. Here is what students typically earn.', 'AU'],
  ['Proof of funds for a Canadian study permit', ['Visas', 'Money'], 'subject-law', 'Which statements count, how old they may be, and whose name must be on them.', 'CA'],
  ['Rent and deposits in Ireland', ['Housing', 'Money'], 'housing', 'Rooms go quickly in September. Know the going rate before you pay anything.', 'IE'],
  ['Financial aid at US universities', ['Scholarships', 'Money'], 'subject-education', 'Assistantships can cover tuition and pay a salary. Ask the department, not only admissions.', 'US'],
  ['A weekly budget for New Zealand', ['Money'], 'money', 'Rent is quoted by the week here, so plan the rest of your spending the same way.', 'NZ'],
  ['Sending tuition fees abroad safely', ['Money'], 'applying', 'Exchange rates and bank charges can add hundreds. Compare before you transfer.'],
  ['Education loans: five questions to ask', ['Money', 'Applying'], 'tests', 'The interest rate matters less than the day on which repayment starts.'],
  ['Student discounts worth having', ['Money', 'Travel'], 'event-fair', 'Rail cards, software and museums: your student card pays for itself in a week.'],
  ['Asking for a reference', ['Applying'], 'applying', 'Choose somebody who knows your work, and give them a month.'],
  ['Conditional offers explained', ['Applying'], 'scholarships', 'An offer with conditions is good news. Here is how to turn it into a place.'],
  ['Six weeks to your English test', ['Tests'], 'event-online', 'An hour a day is enough if you spend it on your weakest skill.'],
  ['Preparing for a visa interview', ['Visas'], 'subject-people', 'Officers want to hear why you chose this course, in your own words.'],
  ['Looking after yourself far from home', ['Health'], 'event-talk', 'Homesickness usually peaks in the second month. It helps to know that beforehand.'],
  ['What to pack, and what to buy there', ['Travel'], 'travel', 'One suitcase is enough. Documents, medicines and a warm coat go in first.'],
  ['Staying in the UK after you graduate', ['Visas'], 'event-open-day', 'A graduate visa gives you time to find work. Apply before your student visa ends.', 'GB'],
];
