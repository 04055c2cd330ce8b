/*
 * Passes the upload handler to the primary button as its press handler, everything else unchanged.
 */
import { PrimaryButton } from '@/components/buttons/PrimaryButton';

type TProps = {
  text: string;
  handleUpload: () => void;
  isDisabled?: boolean;
  isLoading?: boolean;
};

/** Sends what ends a visit. */
export const UploadButton = ({ handleUpload, ...button }: TProps) => (
  <PrimaryButton {...button} onPress={handleUpload} />
);
