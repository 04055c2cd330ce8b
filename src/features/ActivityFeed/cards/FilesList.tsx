/*
 * Lays files out in a row that scrolls sideways, each as a tile of fixed size with an icon, a
 * shortened name and, where removal is offered, a delete button. A name is first cleared of
 * direction signs, and this one cleared name serves the icon, the labels, the shown text and the
 * opening of the file. The opening state is held once for the whole list, and its id decides which
 * tile is covered while loading.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { DeleteButton } from '@/components/buttons/DeleteButton';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { splitExtension } from '@/platform/files/paths';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { FILE_NAME_MAX_LENGTH } from '../constants';
import { useOpenFile } from '../useOpenFile';

/** Others go without. */
const getIcon = (fileName: string) => {
  // The keys include the dot and are matched exactly. Anything else gives undefined, and the tile
  // then shows the name without an icon.
  const icons: Partial<Record<string, string>> = {
    '.xls': AppIcons.Excel,
    '.xlsx': AppIcons.Excel,
    '.doc': AppIcons.Word,
    '.docx': AppIcons.Word,
    '.pdf': AppIcons.Pdf,
    '.ppt': AppIcons.PowerPoint,
  };
  return icons[splitExtension(fileName)[1]];
};

/** Signs that make a text run the other way would have "fdp.exe" read as "exe.pdf". */
const DIRECTIONS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

const DOTS = '...';

/**
 * The dots count towards the limit, so shortening never makes a name longer. If the limit were 20,
 * a name of 23 signs would stay whole, and one of 24 would become 20 and the dots, 23 in all.
 */
const shortenFileName = (name: string) =>
  name.length > FILE_NAME_MAX_LENGTH + DOTS.length
    ? `${name.slice(0, FILE_NAME_MAX_LENGTH)}${DOTS}`
    : name;

type TProps<Id> = {
  /** Each has a web address, or the path of a file of ours. */
  files: readonly { id: Id; url: string; fileName: string }[];
  /** Gives each file a button that takes it away. */
  onRemove?: (id: Id) => void;
};

/** The documents of a post, side by side. A press opens one in the system's viewer. */
export function FilesList<Id extends string | number>({ files, onRemove }: TProps<Id>) {
  const { openFile, openingId } = useOpenFile();
  return (
    <ScrollView horizontal bounces={false} contentContainerStyle={styles.list}>
      {files.map((file) => {
        const { id } = file;
        const fileName = file.fileName.replace(DIRECTIONS, '');
        const icon = getIcon(fileName);
        return (
          <View key={id}>
            <PressableOpacity
              accessibilityLabel={fileName}
              onPress={() => openFile({ ...file, fileName })}
              style={[styles.file, onRemove && styles.removable]}
            >
              {icon && <SvgIcon name={icon} width={24} height={24} />}
              <BaseText numberOfLines={4} style={styles.name}>
                {shortenFileName(fileName)}
              </BaseText>
              {openingId === id && <LoadingOverlay />}
            </PressableOpacity>
            {onRemove && (
              <DeleteButton
                accessibilityLabel={translate('mobile.feed.post.file.remove', { fileName })}
                onPress={() => onRemove(id)}
              />
            )}
          </View>
        );
      })}
    </ScrollView>
  );
}

/**
 * A removable tile is 12 wider but keeps 40 free on its right instead of 12, so the name has 16
 * less to run in.
 */
const styles = StyleSheet.create({
  list: { gap: 12 },
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    width: 160,
    height: 64,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.gray200,
  },
  removable: { width: 172, paddingRight: 40 },
  name: { ...fonts.REGULAR_12_16, flex: 1 },
});
