import { z } from 'zod';

/** The phone's timers tell ids as text. */
export const id = z.coerce.number().int();
/** Nothing, "" and 0 all mean that there is none. */
export const optionalId = id
  .transform((given) => given || null)
  .nullable()
  .catch(null);

export const byId = z.object({ id });

export const text = (length: number) => z.string().trim().max(length);
/** Absent stays as it is, null and "" clear. */
export const optionalText = (length: number) =>
  z.preprocess((value) => (value === '' ? null : value), text(length).nullish());

/** Uploads are stored by their path, whatever host they were reached by. */
export const media = text(2000).transform((address) =>
  address.replace(/^https?:\/\/[^/]+(?=\/files\/(?:characters\/)?[\w-]+\.\w+$)/, ''),
);

/** An age may come as a number or as text; "" clears it. */
export const age = z.preprocess(
  (value) => (value === '' ? null : value),
  z.coerce.number().int().min(0).max(100_000).nullish(),
);

export const page = z.object({
  pageIndex: z.coerce.number().int().min(1).max(1_000_000).catch(1),
  pageSize: z.coerce.number().int().min(1).max(10_000).catch(20),
});
export type PageInput = z.output<typeof page>;

/** In this millennium: who asked for the year 9999 would keep the server counting days for ever. */
export const day = z.iso.date().startsWith('2');
