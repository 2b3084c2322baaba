/*
 * Local state opens and closes the dialog: the button flips it and the dialog's onClose clears it,
 * while its two choices are handed on as the callbacks given, either of which may be absent.
 */
import {useState} from 'react';
import {Button} from '../controls/button';
import {Dialog} from '../sheets/dialog';

/** Asks the shopper to sign in or to go on as a guest. */
export function PopupLogin({attributes: {onLogin, onGuest}}: {attributes: {onLogin?(): void; onGuest?(): void}}) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button title="LOGIN POPUP" onPress={() => setOpen(!isOpen)} />
      <Dialog
        visible={isOpen}
        onClose={() => setOpen(false)}
        title={'Welcome! Glad to see\nyou!'}
        message="Log in & finish your order!"
        leftButton={{title: 'Sign in / Sign up', onPress: onLogin}}
        rightButton={{title: 'Continue as Guest', onPress: onGuest}}
      />
    </>
  );
}
