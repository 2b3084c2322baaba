/** Form state with rules. The libraries are large: only `*.later.tsx` files, and what they alone import, may use this. */
export {zodResolver as zodForm} from '@hookform/resolvers/zod';
export type {Control, DefaultValues, FieldValues, Path, UseFormReturn} from 'react-hook-form';
export {FormProvider, useController, useForm, useFormState, useWatch} from 'react-hook-form';
