/*
 * Checks the records made for recent searches. A record holds a block for each kind of thing, and
 * only the picked one is filled. The blocks and their key names differ between the start page and
 * the results page, so the tests compare whole records.
 */
import type { Suggestion } from '../box/suggestions';
import { recentPopular, recentSuggestion, recentViewAll } from './recent-searches';

/**
 * The three blocks expected in each record of the table; a case replaces the one it fills.
 */
const BLANK = {
  subject: { subject_id: '', subject_title: '' },
  institution: { institution_id: '', institution_title: '' },
  article: { article_id: '', article_title: '' },
};
/**
 * Extra empty blocks, added only in the cases whose record has them.
 */
const NO_GUIDE = { subjectArticle: { subject_ArticleId: '', subject_Article_Title: '' } };
const NO_SCHOLARSHIP = { scholarship: { scholarship_id: '', scholarship_title: '' } };
const law = (kind: Suggestion['kind']): Suggestion => ({ kind, id: '7', title: 'Law' });

// The records are built while the table is set up, so an exception there stops the tests from
// being registered.
it.each([
  [
    'a subject',
    recentSuggestion('results', law('courses')),
    { subject: { subject_id: '7', subject_title: 'Law' } },
  ],
  [
    'an institution on the start page',
    recentSuggestion('start', law('institution')),
    { institution: { institution_id: '7', institution_title: 'Law' } },
  ],
  [
    'an article on the results page',
    recentSuggestion('results', law('guidance')),
    { article: { article_id: '7', article_title: 'Law' }, ...NO_SCHOLARSHIP },
  ],
  [
    'a scholarship',
    recentSuggestion('start', law('scholarship')),
    { scholarship: { scholarship_id: 'Law', scholarship_title: 'Law' } },
  ],
  [
    'all scholarships on the start page',
    recentViewAll('start', 'scholarship', 'law'),
    { scholarships: { scholarship_id: '', scholarship_name: 'law' }, ...NO_GUIDE },
  ],
  [
    'all scholarships on the results page',
    recentViewAll('results', 'scholarship', 'law'),
    { scholarship: { scholarship_id: '', scholarship_title: 'law' }, ...NO_GUIDE },
  ],
  [
    'all subject guides',
    recentViewAll('results', 'subject article', 'law'),
    { ...NO_SCHOLARSHIP, subjectArticle: { subject_ArticleId: '', subject_Article_Title: 'law' } },
  ],
  [
    'a popular subject',
    recentPopular('courses', 'Law'),
    {
      subject: { subject_id: '', subject_title: 'Law' },
      scholarships: { scholarship_id: '', scholarship_title: '' },
    },
  ],
])('fills only the picked block for %s', (_, record, blocks) => {
  // Spread order matters: the blocks of the case come last and overwrite the blank ones.
  expect(record).toEqual({ ...BLANK, ...blocks });
});

// Null means that there is nothing to record.
it('records neither a subject guide nor "View all results"', () => {
  expect(recentSuggestion('start', law('subject article'))).toBeNull();
  expect(recentViewAll('start', 'all results', 'law')).toBeNull();
});
