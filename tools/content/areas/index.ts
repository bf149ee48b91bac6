import type { Area } from '../area';
import { agent } from './agent';
import { books } from './books';
import { called } from './called';
import { contents } from './contents';
import { drafts } from './drafts';
import { glossary } from './glossary';
import { graphs } from './graphs';
import { indexes } from './indexes';
import { lectures } from './lectures';
import { methodLinks } from './method-links';
import { methods } from './methods';
import { knowledgeNet } from './net';
import { sample } from './sample';
import { sources } from './sources';
import { stories } from './stories';
import { summaries } from './summaries';
import { teaching } from './teaching';
import { theoremCards } from './theorem-cards';
import { theorems } from './theorems';
import { whiteboards } from './whiteboards';

/** All kinds of content, in the order in which they are read. */
export const AREAS: Area[] = [
  books,
  indexes,
  contents,
  summaries,
  glossary,
  lectures,
  sources,
  knowledgeNet,
  graphs,
  theorems,
  methods,
  called,
  methodLinks,
  theoremCards,
  sample,
  agent,
  drafts,
  stories,
  teaching,
  whiteboards,
];
