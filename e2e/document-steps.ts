import type { Page } from '@playwright/test';
import { jsPDF } from 'jspdf';
import type { StoredFile } from '../local-backend/documents/storage';
import type { DocumentTypeEntry } from '../src/wire/documents';
import { expect } from './fixture';

export interface TestFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

export const TRANSCRIPT: DocumentTypeEntry = {
  documentName: 'Academic Transcript',
  documentType: 'Transcript',
  category: 'Academic',
  displayStatus: 'Required',
};

/** Opens a document's page without going through the list. */
export async function openDocument(page: Page, entry = TRANSCRIPT): Promise<void> {
  await page.evaluate((json) => localStorage.setItem('uploadDocumentDetails', json), JSON.stringify(entry));
  await page.goto('/home/documents/document-info-status');
}

/** Taps `opener`, then a source in the popup, and answers the file dialog. */
export async function pick(
  page: Page,
  opener: string,
  source: string,
  files: TestFile[] | string[],
): Promise<void> {
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.getByRole('button', { name: opener }).click();
  const dialog = page.waitForEvent('filechooser');
  await page.locator('ion-modal').getByRole('button', { name: source }).click();
  await (await dialog).setFiles(files);
}

/** A picture in one colour, with lines of text so that it weighs about as much as a photo. */
export async function picture(
  page: Page,
  name: string,
  colour: string,
  size = [1600, 1200],
): Promise<TestFile> {
  const mimeType = /png$/i.test(name) ? 'image/png' : 'image/jpeg';
  const dataUrl = await page.evaluate(
    ({ colour, mimeType, size: [width = 0, height = 0] }) => {
      const canvas = Object.assign(document.createElement('canvas'), { width, height });
      const context = canvas.getContext('2d') as CanvasRenderingContext2D;
      context.fillStyle = colour;
      context.fillRect(0, 0, width, height);
      context.fillStyle = 'black';
      context.font = '40px serif';
      for (let y = height / 4; y < height; y += 60) context.fillText('Passed with merit. '.repeat(20), 0, y);
      return canvas.toDataURL(mimeType, 0.9);
    },
    { colour, mimeType, size },
  );
  return { name, mimeType, buffer: Buffer.from(dataUrl.split(',')[1] ?? '', 'base64') };
}

export function pdf(name: string, { bytes = 200 } = {}): TestFile {
  const content = `%PDF-1.4\n% ${name}\ntrailer\n<< /Root 1 0 R >>\n%%EOF`.padEnd(bytes);
  return { name, mimeType: 'application/pdf', buffer: Buffer.from(content) };
}

/** Without a password it opens for everybody, but may not be printed. */
export function encryptedPdf(name: string, userPassword = ''): TestFile {
  const file = new jsPDF({ encryption: { userPassword, ownerPassword: 'registry', userPermissions: [] } });
  return { name, mimeType: 'application/pdf', buffer: Buffer.from(file.output('arraybuffer')) };
}

/** What the storage holds of the signed-in student, in upload order, as Base64. */
export async function storedFiles(page: Page): Promise<string[]> {
  const student = await page.evaluate(() => localStorage.getItem('student_uuid') ?? '');
  const response = await page.request.get('/test/storage', { params: { student } });
  return ((await response.json()) as StoredFile[]).map(({ base64 }) => base64);
}
