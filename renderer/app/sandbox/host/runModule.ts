/** Imports a module from its text and hands its default export on. Until `run` returns, the module can read its own text. */
export async function runModule(source: string, run: (exported: unknown) => void): Promise<void> {
  const address = URL.createObjectURL(new Blob([source], { type: 'text/javascript' }));
  try {
    const module: { readonly default?: unknown } = await import(address);
    run(module.default);
  } finally {
    URL.revokeObjectURL(address);
  }
}
