// @vitest-environment happy-dom
import { afterEach, expect, test } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { AntonNumber } from './AntonNumber';
import { MonoLabel } from './MonoLabel';
import { RichText } from './RichText';
import { ZhWrapText } from './ZhWrapText';

afterEach(cleanUp);

test('a Chinese label sets its Latin runs and dots apart, in whole runs', () => {
  const { container } = render(<MonoLabel>No.007 · 今日小世界 12:30 Wi-Fi v1.</MonoLabel>, 'zh-Hans');
  const runs = [...container.querySelectorAll('.bq-label-latin')].map((run) => run.textContent);
  expect(runs).toEqual(['No.007', '12:30', 'Wi-Fi', 'v1']);
  expect(container.querySelectorAll('.bq-label-slash')).toHaveLength(1);
  expect(container.textContent).toBe('No.007 · 今日小世界 12:30 Wi-Fi v1.');
});

test.each([
  { language: 'en', nested: '今日', classes: 'bq-label' },
  { language: 'ja', nested: '今日', classes: 'bq-label bq-label--cjk' },
  { language: 'zh-Hant', nested: 'Today', classes: 'bq-label bq-label--cjk' },
  { language: 'zh-Hant', nested: '今日', classes: 'bq-label bq-label--cjk bq-label--zh' },
  { language: 'zhx', nested: '今日', classes: 'bq-label' },
])('a label in $language with $nested inside', ({ language, nested, classes }) => {
  const { container } = render(
    <MonoLabel>
      <b>
        <i>{nested}</i>
      </b>
    </MonoLabel>,
    language,
  );
  expect(container.querySelector('.bq-label')?.className).toBe(classes);
});

test('no line of a label can begin with a dot', () => {
  const { container } = render(<MonoLabel>Today’s pick · Japan · Holidays</MonoLabel>);
  const parts = [...container.querySelectorAll('.bq-label-part')].map((part) => part.textContent);
  expect([parts, container.textContent]).toEqual([['Today’s pick ·', 'Japan ·'], 'Today’s pick · Japan · Holidays']);
});

test('a label with a part that comes twice gives way to the next one', () => {
  const { container, rerender } = render(<MonoLabel>Berlin · Clock · Berlin · New</MonoLabel>);
  rerender(<MonoLabel>Clock · Berlin</MonoLabel>);
  expect(container.textContent).toBe('Clock · Berlin');
});

test('label parts in a row are read as one text', () => {
  const count = 3;
  const { container } = render(
    <MonoLabel>
      {count} · {false}世界
    </MonoLabel>,
    'zh-Hans',
  );
  expect(container.querySelectorAll('.bq-label-slash')).toHaveLength(1);
});

test('rich text knows emphasis and line breaks and shows the rest as written', () => {
  const { container } = render(<RichText>{'A <EM>tiny<br>world</em><br />on <b>your</b> desk<Br/>'}</RichText>);
  expect(container.innerHTML).toBe('A <em class="bq-em">tiny<br>world</em><br>on &lt;b&gt;your&lt;/b&gt; desk<br>');
});

test('a Chinese title drops its full stop; other languages keep their text whole', () => {
  const title = <ZhWrapText title>{'桌面小世界。 '}</ZhWrapText>;
  expect(render(title, 'zh-Hans').container.textContent).toBe('桌面小世界');
  expect(render(title, 'ja').container.innerHTML).toBe('桌面小世界。 ');
});

test.each([
  [0, {}, '000'],
  [1234, {}, '1234'],
  [42, { digits: 4, prefix: 'No.' }, 'No.0042'],
  [null, {}, ''],
])('the number %s with %o', (value, options, text) => {
  expect(render(<AntonNumber value={value} {...options} />).container.textContent).toBe(text);
});
