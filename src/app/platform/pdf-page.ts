import type { jsPDF } from 'jspdf';

/** In points, from the upper left corner of the page. */
export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface TextStyle {
  size: number;
  /** As "#rrggbb". */
  color: string;
  bold?: boolean;
  centered?: boolean;
  /** Further lines are cut off with an ellipsis. */
  maxLines?: number;
}

export const FONT_NAME = 'Onest';
const LINE_HEIGHT = 1.3;

/** One A4 page to draw on. Its text stays selectable. */
export class PdfPage {
  readonly width: number;
  readonly height: number;

  constructor(private readonly pdf: jsPDF) {
    this.width = pdf.internal.pageSize.getWidth();
    this.height = pdf.internal.pageSize.getHeight();
  }

  fill({ x, y, width, height }: Box, color: string, radius = 0): void {
    this.pdf.setFillColor(color).roundedRect(x, y, width, height, radius, radius, 'F');
  }

  /** Wraps the text within the width and returns the y below its last line. */
  text(text: string, { x, y, width }: Omit<Box, 'height'>, style: TextStyle): number {
    const { size, color, bold, centered, maxLines = Infinity } = style;
    this.pdf
      .setFont(FONT_NAME, bold ? 'bold' : 'normal')
      .setFontSize(size)
      .setTextColor(color);
    // The font has no rupee sign, and a missing glyph is dropped without a trace.
    const all = this.pdf.splitTextToSize(text.replaceAll('₹', 'INR'), width) as string[];
    const lines = all
      .slice(0, maxLines)
      .map((line, index) =>
        index === maxLines - 1 && all.length > maxLines ? `${line.slice(0, -2)}…` : line,
      );
    this.pdf.text(lines, centered ? x + width / 2 : x, y, {
      baseline: 'top',
      align: centered ? 'center' : 'left',
      lineHeightFactor: LINE_HEIGHT,
    });
    return y + lines.length * size * LINE_HEIGHT;
  }

  /** `source` is a PNG or JPEG data URL. */
  image(source: string, { x, y, width, height }: Box): void {
    this.pdf.addImage(source, x, y, width, height, undefined, 'FAST');
  }

  link(url: string, { x, y, width, height }: Box): void {
    // A link in a PDF must be plain ASCII without spaces.
    this.pdf.link(x, y, width, height, { url: new URL(url).href });
  }

  toFile(name: string): File {
    return new File([this.pdf.output('arraybuffer')], name, { type: 'application/pdf' });
  }
}
