import { bookOf, lecturePacks, pointOf } from '../catalogue/books';
import { redirect } from '../shell/backstack';
import { forgetPlaces, type Page } from '../shell/router';
import { getStage } from '../shell/stage';
import { authToast } from '../shell/toast';
import { renderCz } from './junior';
import { renderUni } from './page';
import { lectureShown } from './screen';

export const UNIVERSITY = '大学';
const isJunior = ([id = '']: readonly string[]) => Boolean(pointOf(id)?.cz);

const stageOfPoint = (id = '') => {
  const point = pointOf(id);
  return point && (bookOf(point.bookId)?.stage ?? UNIVERSITY);
};

/** A page of another stage leads to the chapter page, where the stage is chosen, and a word says so. */
const elsewhere = (stageOf: (id?: string) => string | undefined) => (id?: string) => {
  const stage = stageOf(id);
  if (stage) authToast(`这一页在「${stage}」，右上角可以换学段`);
  forgetPlaces();
  redirect('#/chapter');
};
export const toUniversity = elsewhere(() => UNIVERSITY);

const needs = ([id]: readonly string[]) => lecturePacks(id);
const LECTURE = { name: 'uni', shown: lectureShown, parent: '#/chapter' };

export const pages: readonly Page[] = [
  { ...LECTURE, when: isJunior, needs, draw: renderCz },
  { ...LECTURE, when: () => getStage() !== '初中', needs, draw: renderUni },
  { ...LECTURE, draw: elsewhere(stageOfPoint) },
];
