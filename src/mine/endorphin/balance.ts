/** Whole endorphins, as far as a record can be read. */
export function endorphinBalance(value: unknown) {
  const read = typeof value === 'string' ? Number(value.replace(/\s/g, '')) : value;
  return typeof read === 'number' && Number.isFinite(read) ? String(Math.trunc(read)) : '0';
}
