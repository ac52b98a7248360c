const fetched = new Map<string, Promise<string>>();

/** A whole recording in base64, for servers that can't read it by themselves. */
export function audioOf(address: string) {
  const known = fetched.get(address) ?? fetchBase64(address);
  fetched.set(address, known);
  known.catch(() => fetched.delete(address));
  return known;
}

async function fetchBase64(address: string) {
  const content = await (await fetch(address)).blob();
  return new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(content);
  });
}
