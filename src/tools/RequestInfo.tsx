import { RowTable } from './RowTable';

export interface RequestData {
  requestId: string;
  requestDateTime: string;
}

/** By this the white list finds a question again: it proves that one has asked. */
export function RequestInfo({ data }: { data: RequestData }) {
  return (
    <>
      <h3>Informacje wyszukania</h3>
      <RowTable label="ID" value={data.requestId} helpText="Identyfikator wyszukania" />
      <RowTable label="Data" value={data.requestDateTime} helpText="Data wyszukania" copyText={false} />
    </>
  );
}
