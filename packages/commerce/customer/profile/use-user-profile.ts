/*
 * Holds each profile field and both password entries in state of its own and passes them to
 * saveProfile or savePassword. One loading flag covers both actions.
 */
import {useState} from 'react';
import {getUser} from '#/corvana-core/state/user';
import type {OnAction} from '#/corvana-core/types';
import {useLoading} from '#/corvana-ui/buttons/use-loading';
import {profileOf, savePassword, saveProfile} from './update-customer';

/** The profile and a new password as plain values, without rules: what is left empty stays as it is at the store. */
export function useUserProfile({onAction}: {onAction?: OnAction} = {}) {
  // Read once, when the hook mounts. A later change of the stored customer does not overwrite what
  // is being typed.
  const [user] = useState(getUser);
  const stored = profileOf(user);
  const [firstName, setNewFirstName] = useState(stored.firstName);
  const [lastName, setNewLastName] = useState(stored.lastName);
  const [email, setNewEmail] = useState(stored.email);
  const [phone, setNewPhone] = useState(stored.phone);
  const [password, setNewPassword] = useState('');
  const [confirmPassword, setConfirmPassword] = useState('');
  const [isLoading, whileLoading] = useLoading();
  const profile = {firstName, lastName, email, phone};

  return {
    user,
    ...profile,
    ...{setNewFirstName, setNewLastName, setNewEmail, setNewPhone, setNewPassword, setConfirmPassword},
    // Sends the values of the render that made this function, so a setter called just before it is
    // not yet included.
    updateProfile: () => whileLoading(() => saveProfile(profile, onAction)),
    changePassword: () => whileLoading(() => savePassword(password, confirmPassword, onAction)),
    isLoading,
  };
}
