/** Runs a script that lies beside the page's document. */
export function loadScript(source: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = source;
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(`The script ${source} could not be loaded.`));
    document.head.append(script);
  });
}
