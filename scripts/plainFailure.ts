/** A failure that its text explains whole: people see the text alone, without a stack. */
export class PlainFailure extends Error {
  override readonly name = 'PlainFailure';
}
