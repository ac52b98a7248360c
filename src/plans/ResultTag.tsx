import { UI_COLORS } from '@/ui';
import { Tag } from './Tag';

/** How it went. */
export const ResultTag = ({ label, failed }: { label: string; failed?: boolean }) =>
  failed ? (
    <Tag label={label} ground="#F6E0E3" colour="#B54D62" />
  ) : (
    <Tag label={label} ground="#E9F0C8" colour={UI_COLORS.accentDark} />
  );
