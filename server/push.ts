import { z } from 'zod';
import { now } from './clock';
import { nothing, post, publicPost } from './http';
import { text } from './input';
import { insert, run } from './store';

const state = z.enum(['active', 'inactive']);
