import hostScript from 'inline-script:./hostScript';

const POLICY = [
  "default-src 'none'",
  "script-src 'unsafe-inline' blob:",
  "style-src 'unsafe-inline'",
  'img-src data: blob:',
  'media-src data: blob:',
  'font-src data: blob:',
  "connect-src 'none'",
].join('; ');

/**
 * The document that runs one clock plugin, for the `srcdoc` of a frame with the sandbox "allow-scripts".
 * Its policy comes on top of the embedding page's, which admits the script by its hash.
 */
export const CODE_CLOCK_HOST = `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<meta http-equiv="Content-Security-Policy" content="${POLICY}">
<style>html, body, #root { width: 100%; height: 100%; margin: 0; overflow: hidden; background: transparent } canvas { display: block }</style>
</head>
<body>
<div id="root"></div>
<script type="module">${hostScript}</script>
</body>
</html>
`;
