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
/** Keeps drawn text sharp in print. */
const DRAWN_PX_PER_PT = 4;

/** Breaks at spaces, and within a word only when it is wider than a line. */
function wrap(text: string, fits: (line: string) => boolean): string[] {
  const lines: string[] = [];
  for (let rest = text.trim(); rest;) {
    let end = rest.length;
    while (end > 1 && !fits(rest.slice(0, end))) {
      const space = rest.lastIndexOf(' ', end - 1);
      end = space > 0 ? space : end - 1;
    }
    lines.push(rest.slice(0, end));
    rest = rest.slice(end).trim();
  }
  return lines;
}

function shorten(lines: string[], maxLines = Infinity): string[] {
  if (lines.length <= maxLines) return lines;
  return [...lines.slice(0, maxLines - 1), `${lines[maxLines - 1]?.slice(0, -2)}…`];
}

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
  text(given: string, place: Omit<Box, 'height'>, style: TextStyle): number {
    const { x, y, width } = place;
    const { size, color, bold, centered, maxLines } = style;
    // The font has no rupee sign.
    const text = given.replaceAll('₹', 'INR');
    this.pdf
      .setFont(FONT_NAME, bold ? 'bold' : 'normal')
      .setFontSize(size)
      .setTextColor(color);
    if (this.lacksGlyph(text)) return this.drawText(text, place, style);
    const lines = shorten(this.pdf.splitTextToSize(text, width) as string[], maxLines);
    this.pdf.text(lines, centered ? x + width / 2 : x, y, {
      baseline: 'top',
      align: centered ? 'center' : 'left',
      lineHeightFactor: LINE_HEIGHT,
    });
    return y + lines.length * size * LINE_HEIGHT;
  }

  /** The library drops a missing glyph without a trace. */
  private lacksGlyph(text: string): boolean {
    const { metadata } = this.pdf.getFont() as unknown as {
      metadata: { characterToGlyph(code: number): number };
    };
    return [...text].some(
      (letter) => /\S/.test(letter) && !metadata.characterToGlyph(letter.codePointAt(0) ?? 0),
    );
  }

  /** As a picture, with the phone's own fonts: they have the Greek letters and the scripts that the PDF's font lacks. */
  private drawText(text: string, { x, y, width }: Omit<Box, 'height'>, style: TextStyle): number {
    const { size, color, bold, centered, maxLines } = style;
    const canvas = document.createElement('canvas');
    const context = canvas.getContext('2d');
    if (!context) return y;
    const font = `${bold ? 700 : 400} ${size * DRAWN_PX_PER_PT}px ${FONT_NAME}, sans-serif`;
    const widthPx = width * DRAWN_PX_PER_PT;
    context.font = font;
    const lines = shorten(
      wrap(text, (line) => context.measureText(line).width <= widthPx),
      maxLines,
    );
    const height = lines.length * size * LINE_HEIGHT;
    // A new size resets the context.
    Object.assign(canvas, { width: widthPx, height: height * DRAWN_PX_PER_PT });
    Object.assign(context, {
      font,
      fillStyle: color,
      textBaseline: 'top',
      textAlign: centered ? 'center' : 'left',
    });
    for (const [index, line] of lines.entries())
      context.fillText(line, centered ? widthPx / 2 : 0, index * size * LINE_HEIGHT * DRAWN_PX_PER_PT);
    this.image(canvas.toDataURL('image/png'), { x, y, width, height });
    return y + height;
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
