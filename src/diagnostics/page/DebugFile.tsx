/** Hands over a chosen file; the same one may be chosen again. */
export function DebugFile({ accept, label, onFile }: { accept?: string; label: string; onFile: (file: File) => unknown }) {
  return (
    <label className="DebugFile">
      <b>{label}</b>
      <input
        type="file"
        accept={accept}
        onChange={({ target }) => {
          const [file] = target.files!;
          target.value = '';
          if (file) onFile(file);
        }}
      />
    </label>
  );
}
