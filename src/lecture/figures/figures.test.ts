import { expect, test } from 'vitest';
import { outline } from '../../stepper/kit/testing';
import { stills } from './stills';

test.each(Object.entries(stills))('%s is drawn as it was', (_, draw) => {
  expect(outline(draw().svg)).toMatchSnapshot();
});
