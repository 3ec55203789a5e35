import { feeText } from '@app/core/base/formats/fee-text';
import { joined } from '@app/core/base/formats/joined';
import { ordinal } from '@app/core/base/formats/ordinal';
import type { Box, PdfPage } from '@app/platform/pdf-page';
import { initialsOf } from '@app/ui/institution-logo';
import type { CourseSummary } from '@wire/courses';
import type { UserPreferences } from '@wire/preferences';
import { type Colors, HEADER_RATIO, type PictureName, type Pictures } from './pictures';
import { appDownloadLink, courseShareLink } from './share-links';

export const SHEET_TITLE = 'View my shortlisted courses';

/** All measures are in points. */
const MARGIN_PT = 24;
const GAP_PT = 12;
const TOPS = { title: 122, preferences: 184, courses: 246, tivrel: 612, download: 690 };
const NOT_AVAILABLE = 'NA';

const SELLING_POINTS = [
  'Receive an answer in minutes using Uvo Tivrel',
  'Get personalised course and institution recommendations',
  'Track applications in real-time',
];

const square = (x: number, y: number, size: number): Box => ({ x, y, width: size, height: size });

/** Draws the shared shortlist on one A4 page, in five bands from top to bottom. */
export class ShortlistSheet {
  constructor(
    private readonly page: PdfPage,
    private readonly colors: Colors,
    private readonly pictures: Pictures,
  ) {}

  draw(courses: CourseSummary[], preferences: UserPreferences | null): void {
    this.header();
    this.preferences(preferences);
    const width = (this.page.width - 2 * MARGIN_PT + GAP_PT) / courses.length - GAP_PT;
    const [y, height] = [TOPS.courses + GAP_PT, TOPS.tivrel - TOPS.courses - 2 * GAP_PT];
    courses.forEach((course, index) =>
      this.card(course, this.pictures.logos[index], {
        x: MARGIN_PT + index * (width + GAP_PT),
        y,
        width,
        height,
      }),
    );
    this.tivrel();
    this.download();
  }

  private header(): void {
    const { white, navy, blue } = this.colors;
    this.picture('header', { x: 0, y: 0, width: this.page.width, height: this.page.width / HEADER_RATIO });
    this.band(TOPS.title, TOPS.preferences, blue);
    const below = this.page.text(SHEET_TITLE, this.line(MARGIN_PT, TOPS.title + GAP_PT), {
      size: 20,
      bold: true,
      color: white,
    });
    this.page.text(
      'Here are some of the courses I shortlisted using the Pathora app so I can compare them easily.',
      this.line(MARGIN_PT, below),
      { size: 10.5, color: white },
    );
    this.band(TOPS.preferences, TOPS.courses, navy);
  }

  private preferences(preferences: UserPreferences | null): void {
    const { white, onNavy } = this.colors;
    const facts = [
      `Study level: ${preferences?.preferredStudyLevel?.[0]?.study_level_name ?? ''}`,
      `Study destination: ${joined(preferences?.preferredCountryCode?.map(({ country_name }) => country_name) ?? [])}`,
      `Intake: ${preferences?.studyPlanDate?.[0]?.intake_year ?? ''}`,
    ];
    this.picture('person', square(MARGIN_PT, TOPS.preferences + 16, 24));
    const x = MARGIN_PT + 36;
    const below = this.page.text('My study preferences', this.line(x, TOPS.preferences + GAP_PT), {
      size: 13,
      bold: true,
      color: white,
    });
    this.page.text(facts.join('\u00a0|\u00a0'), this.line(x, below + 2), {
      size: 10,
      color: onNavy,
      maxLines: 2,
    });
  }

  private card(course: CourseSummary, logo: string | undefined, box: Box): void {
    const { grey, sun, navy, ink, quiet, white } = this.colors;
    const [x, width] = [box.x + GAP_PT, box.width - 2 * GAP_PT];
    this.page.fill(box, grey, 12);
    if (course.isOipableFlag)
      this.pill('Tivrel', { x, y: box.y + GAP_PT, width: 46, height: 17 }, sun, navy, 9);
    this.page.text(
      course.uvoCourseTitle ?? '',
      { x, y: box.y + 38, width },
      { size: 12, bold: true, color: navy, maxLines: 3 },
    );

    const name = course.institutionName ?? '';
    this.logo(logo, name, square(x, box.y + 90, 45));
    this.page.text(
      name,
      { x: x + 53, y: box.y + 96, width: width - 53 },
      { size: 10, color: ink, maxLines: 3 },
    );

    const rows: [PictureName, string, string | undefined][] = [
      ['level', 'Study level', course.studyLevel],
      ['location', 'Location', joined([course.city, course.countryName])],
      ['fee', 'Tuition fees', feeText(course.currency, course.courseFee)],
      ['rank', 'University ranking', ordinal(course.theRanking)],
    ];
    rows.forEach(([icon, label, value], index) => {
      const y = box.y + 146 + index * 39;
      const area = { x: x + 22, y, width: width - 22 };
      this.picture(icon, square(x, y + 3, 15));
      const below = this.page.text(label, area, { size: 8.5, color: quiet });
      this.page.text(
        value || NOT_AVAILABLE,
        { ...area, y: below },
        { size: 9.5, bold: true, color: ink, maxLines: 2 },
      );
    });

    const button = { x, y: box.y + box.height - GAP_PT - 28, width, height: 28 };
    this.pill('View details', button, navy, white, 10.5);
    this.page.link(courseShareLink(course), button);
  }

  private logo(source: string | undefined, name: string, box: Box): void {
    if (source) return this.page.image(source, box);
    this.pill(initialsOf(name), box, this.colors.paleBlue, this.colors.navy, 15);
  }

  private tivrel(): void {
    const { paleGreen, navy, ink } = this.colors;
    this.band(TOPS.tivrel, TOPS.download, paleGreen);
    this.picture('flash', square(MARGIN_PT, TOPS.tivrel + 24, 26));
    const x = MARGIN_PT + 36;
    const below = this.page.text('What is Uvo Tivrel?', this.line(x, TOPS.tivrel + 16), {
      size: 13,
      bold: true,
      color: navy,
    });
    this.page.text(
      'With Uvo Tivrel you can check if you’re likely to get into a course or an institution, and if it’s a good match, you’ll be on the VIP track to receiving an offer faster and securing your dream course!',
      this.line(x, below + 2),
      { size: 10, color: ink },
    );
  }

  private download(): void {
    const { grey, navy, ink, white } = this.colors;
    const top = TOPS.download;
    this.band(top, this.page.height, grey);
    const below = this.page.text('From here to anywhere.', this.line(MARGIN_PT, top + 20), {
      size: 16,
      bold: true,
      color: navy,
    });
    this.page.text(
      'Are you an aspiring international student and wondering where to start? Download the Pathora app',
      { x: MARGIN_PT, y: below + 2, width: 250 },
      { size: 10, color: ink },
    );
    const stores = [
      ['apple', 'App Store'],
      ['play', 'Google Play'],
    ] as const;
    stores.forEach(([icon, name], index) => {
      const badge = { x: MARGIN_PT + index * 128, y: top + 88, width: 120, height: 36 };
      this.page.fill(badge, navy, 7);
      this.picture(icon, square(badge.x + 10, badge.y + 8, 20));
      this.page.text(
        name,
        { x: badge.x + 38, y: badge.y + 13, width: 80 },
        { size: 12, bold: true, color: white },
      );
      this.page.link(appDownloadLink, badge);
    });
    this.picture('illustration', square(292, top + 36, 80));
    SELLING_POINTS.forEach((text, index) => {
      const y = top + 26 + index * 38;
      this.picture('tick', square(388, y - 2, 15));
      this.page.text(text, this.line(410, y), { size: 10, color: ink });
    });
  }

  private band(top: number, bottom: number, color: string): void {
    this.page.fill({ x: 0, y: top, width: this.page.width, height: bottom - top }, color);
  }

  private pill(text: string, box: Box, background: string, color: string, size: number): void {
    this.page.fill(box, background, box.height / 2);
    this.page.text(
      text,
      { ...box, y: box.y + (box.height - size) / 2 },
      { size, color, bold: true, centered: true },
    );
  }

  /** From x to the right margin. */
  private line(x: number, y: number): Omit<Box, 'height'> {
    return { x, y, width: this.page.width - MARGIN_PT - x };
  }

  private picture(name: PictureName, box: Box): void {
    const source = this.pictures.fixed[name];
    if (source) this.page.image(source, box);
  }
}
