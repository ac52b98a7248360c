/** The first bytes of a sound tell its kind; phones go by the ending of a file, browsers by its type. */
export function soundKind(base64: string) {
  if (base64.startsWith('UklGR')) return { ending: 'wav', type: 'audio/wav' };
  if (base64.startsWith('T2dnUw')) return { ending: 'ogg', type: 'audio/ogg' };
  if (base64.startsWith('AAAA')) return { ending: 'm4a', type: 'audio/mp4' };
  return { ending: 'mp3', type: 'audio/mpeg' };
}
