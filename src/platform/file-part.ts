/** A file of the device as a form takes it: `form.append('file', await filePart(…))`. */
export const filePart = async (uri: string, name: string, type: string): Promise<Blob> =>
  // A phone's forms read the file themselves when it is sent.
  ({ uri, name, type }) as unknown as Blob;
