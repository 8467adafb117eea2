import { IconButton, type IconButtonProps } from './IconButton'

export function BackButton(props: Omit<IconButtonProps, 'name' | 'label'>) {
  return <IconButton name="arrow-back" label="Back" size={26} {...props} />
}
