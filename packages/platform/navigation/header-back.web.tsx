import {HeaderBackButton as BackButton} from '@react-navigation/elements';
import type {ComponentProps, ReactNode} from 'react';
import {View} from 'react-native';
import {isRtl} from '../device';
import {SvgPath} from '../icons';

const ARROW = 'M20 11H7.8l5.6-5.6L12 4l-8 8 8 8 1.4-1.4L7.8 13H20z';

/** The library's arrow is a file of its own: a page opened without network would show no way back. */
const drawArrow = ({tintColor}: {tintColor: unknown}): ReactNode => (
  <View style={{margin: 3, transform: isRtl() ? 'scaleX(-1)' : undefined}}>
    <SvgPath d={ARROW} box={24} size={24} color={String(tintColor)} />
  </View>
);

export const HeaderBackButton = (props: ComponentProps<typeof BackButton>): ReactNode => (
  <BackButton {...props} backImage={props.backImage ?? drawArrow} />
);
