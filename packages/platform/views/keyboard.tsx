import {createContext, type ReactElement, type ReactNode, useContext, useEffect, useState} from 'react';
import {ScrollView, type ScrollViewProps, StyleSheet, View, type ViewProps} from 'react-native';
import {KeyboardAvoidingView, KeyboardAwareScrollView} from 'react-native-keyboard-controller';
import type {PageScrollViewProps} from './types';

/** Both systems draw the keyboard over the page. Whether a view further out makes room for it: two would leave as much again empty. */
const HasRoom = createContext(false);

/** What lies over the page makes its own room. */
export function OwnKeyboardRoom({children}: {children: ReactNode}): ReactNode {
  return <HasRoom value={false}>{children}</HasRoom>;
}

/** Of what follows a field, such as its button, so much stays in sight. */
const BELOW_FIELD = 64;

function RoomyScrollView(props: PageScrollViewProps) {
  return (
    <HasRoom value={true}>
      <KeyboardAwareScrollView bottomOffset={BELOW_FIELD} {...(props as ScrollViewProps)} />
    </HasRoom>
  );
}

/** The upright scroll view of a page. It keeps the field that is typed into above the keyboard. */
export function PageScrollView(props: PageScrollViewProps): ReactNode {
  const Scroll = useContext(HasRoom) ? ScrollView : RoomyScrollView;
  return <Scroll {...props} />;
}

const drawRoomy = (props: ScrollViewProps) => <RoomyScrollView {...props} />;

/** What a page's upright list scrolls in, for the same end. A list within another one scrolls with that. */
export function usePageScroll(): ((props: ScrollViewProps) => ReactElement<ScrollViewProps>) | undefined {
  return useContext(HasRoom) ? undefined : drawRoomy;
}

/** Longer than a page takes to come in. */
const COMING_IN = 500;

/** Ends above the keyboard, with all that stands at its foot. It is to fill its page; within one that scrolls it does nothing. */
export function KeyboardAvoiding(props: ViewProps): ReactNode {
  return useContext(HasRoom) ? <View {...props} /> : <AvoidingView {...props} />;
}

function AvoidingView({style, ...props}: ViewProps) {
  // The view's place on the screen is taken whenever its size changes. Android draws a page smaller while it comes in, so a
  // hair's breadth has the place taken again.
  const [isThere, setThere] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setThere, COMING_IN, true);
    return () => clearTimeout(timer);
  }, []);
  return (
    <HasRoom value={true}>
      <KeyboardAvoidingView
        {...props}
        automaticOffset
        behavior="padding"
        style={[styles.filling, style, !isThere && {marginBottom: StyleSheet.hairlineWidth}]}
      />
    </HasRoom>
  );
}

/** It grows with its content no further than its page: the room that it makes would be new content to it. */
const styles = StyleSheet.create({filling: {flexShrink: 1}});
