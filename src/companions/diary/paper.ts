import { UI_COLORS } from '@/ui';

/** Letters lie on coloured paper: whose it is tells the colour. */
export const papers = {
  0: {
    ground: '#F1FFAD',
    leaf: { shade: '#C3DA5E', light: '#D3E67C' },
    signature: { shade: UI_COLORS.leaf, light: UI_COLORS.leafLight },
  },
  1: {
    ground: '#FFE79E',
    leaf: { shade: '#E8C765', light: '#F1D57C' },
    signature: { shade: '#DDA03C', light: '#EBB95A' },
  },
} as const;
