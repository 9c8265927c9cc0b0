import { type ComponentType, createElement, type ReactElement } from 'react';
import type { PermissionHandler } from '#actions/FluxDispatcher';
import type { DBAttachment } from '#data/DBAttachment';
import type { DBObject } from '#data/DBObject';
import type { SimpleCollection } from '#data/SimpleCollection';
import type { RouteEntry, SettingsEntry } from '#routing/AppRoutes';
import type { MenuItemVO } from '#ui/MenuItemVO';
import { LocalStorageProxy } from '#util/LocalStorageProxy';

/** All that one edition of the application has in its own way. Whoever needs something of it asks for it here. */
export interface Edition {
  /** Editions in one folder share the browser's store: so begin this one's keys there, and the name of its journal. */
  storePrefix: string;
  /** Who the application is: names, templates and intervals. */
  configure(): void;
  /** Joins what no other edition has, once the features that all have are there. */
  connect(): void;
  /** Makes the services that keep documents, the drive among them, and opens the one to begin with. */
  openData(): Promise<void>;

  /** Where not everybody may run every command: whether the user may. */
  isAllowedAction?: PermissionHandler;

  /** Menu and pages. */
  Frame: ComponentType;
  Logo: ComponentType;
  /** What the main menu has in front of the entries with which every edition ends, by type. */
  getMenuActions(): string[];
  /** Entries that no other edition has, or not like this. */
  menuEntries: Record<string, () => MenuItemVO | null>;

  /** The pages that no other edition has, by route. */
  getPages(): Record<string, RouteEntry>;
  /** The route of the page that the application begins with. */
  getHome(): string;
  getSettingsPages(): Promise<Record<string, SettingsEntry>>;
  /** The toolbar of pages that bring none of their own. */
  getToolbar(): ReactElement;
  /** The route of the list that shows the documents of a data service. */
  getListRoute(serviceType: string | null): string;

  /** What can be done with documents that several people share: in an edition without such ones nobody asks for it. */
  getSharing(): Promise<Sharing>;

  texts: {
    /** "of the declaration" */
    ofDocument: string;
    ofDocuments: string;
    /** "The declaration that is sent" */
    sentDocument: string;
  };
}

export interface Sharing {
  /** Lets the user say who else has access. */
  shareItem(record: DBObject, afterChange?: (record: DBObject) => void): void;
  moveItem(item: DBObject): Promise<void>;
  previewDocument(item: DBObject): Promise<void>;
  downloadDocument(item: DBObject): Promise<void>;
  /** What menus offer on an attached file, by the type of the command. */
  attachmentCommands: Record<string, (attachment: DBAttachment) => Promise<unknown>>;
  addAttachment(attachment: DBAttachment, list: SimpleCollection): Promise<unknown>;
  /** A document of another company than its profile's can be kept with that one. */
  offerProfileOf(document: DBObject, nip: string): Promise<void>;
}

/** Until the start has chosen one there is nothing of it. */
export let edition: Edition = {
  storePrefix: '',
  configure() {},
  connect() {},
  async openData() {},
  Frame: () => null,
  Logo: () => null,
  getMenuActions: () => [],
  menuEntries: {},
  getPages: () => ({}),
  getHome: () => '',
  getSettingsPages: async () => ({}),
  getToolbar: () => createElement('div'),
  getListRoute: () => '',
  getSharing: () => Promise.reject(new Error('Nothing is shared here')),
  texts: { ofDocument: 'dokumentu', ofDocuments: 'dokumentów', sentDocument: 'Wysyłany dokument' },
};

export function chooseEdition(chosen: Edition): void {
  edition = chosen;
  LocalStorageProxy.APP_PREFIX = chosen.storePrefix;
}
