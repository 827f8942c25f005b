export interface HostDocument {
  /**
   * The protocol's side in the frame, from an import like `inline-script:./hostScript`. The build seals it and admits
   * it by its hash in the page's policy, which the frame inherits.
   */
  readonly script: string;
  /** What a plugin may load out of itself, as directives: "img-src data: blob:". */
  readonly policy: readonly string[];
  /** What the plugin finds in the document to draw on. */
  readonly stage?: string;
}

const POLICY = [
  "default-src 'none'",
  "script-src 'unsafe-inline' blob:",
  "style-src 'unsafe-inline'",
  "connect-src 'none'",
];

/** The document that runs one plugin, usually in the element `root`, for `createSandbox`. */
export const hostDocument = ({
  script,
  policy,
  stage = '<div id="root"></div>',
}: HostDocument): string => `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<meta http-equiv="Content-Security-Policy" content="${[...POLICY, ...policy].join('; ')}">
<style>html, body, #root { width: 100%; height: 100%; margin: 0; overflow: hidden; background: transparent } canvas { display: block }</style>
</head>
<body>
${stage}
<script type="module">${script}</script>
</body>
</html>
`;
