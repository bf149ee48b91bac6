import { expect, test } from 'vitest';
import { outline } from '../../stepper/kit/testing';
import { FIGS } from './index';

test.each([...FIGS])('%s is drawn as it was', (_, draw) => {
  expect(outline(draw().svg)).toMatchSnapshot();
});
