import { cleanContent } from './clean-html';

function cleaned(html: string): string {
  const box = document.createElement('div');
  box.append(cleanContent(html));
  return box.innerHTML;
}

it.each([
  '<p style="color: red">Fees</p>',
  '<table><tbody><tr><td>1</td></tr></tbody></table>',
  '<img src="https://images.example.com/a.jpg" alt="">',
  '<iframe src="https://videos.example.com/a" title="Tour"></iframe>',
])('keeps %s', (html) => expect(cleaned(html)).toContain(html));

it.each([
  '<script>run()</script>',
  '<img src="x" onerror="run()">',
  '<a href="javascript:run()">Fees</a>',
  '<iframe src="javascript:run()"></iframe>',
  '<iframe src="data:text/html,run()"></iframe>',
  '<iframe src="https://videos.example.com/a" srcdoc="<b onclick=run()>"></iframe>',
])('lets nothing of %s run', (html) => expect(cleaned(html)).not.toContain('run()'));
