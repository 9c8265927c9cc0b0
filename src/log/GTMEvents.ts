/** Names of the parameters that every event carries, empty unless it sets them. */
export class GTMEvents {
  static readonly LABEL = 'label';
  static readonly ACTION_NAME = 'action_name';
  static readonly VALUE = 'value';
  static readonly FORM_DEF_ID = 'cd_form_def_id';
  static readonly FORM_SYMBOL = 'form_symbol';
  static readonly ID = 'id';
  static readonly PAGE_LOCATION = 'page_location';
  static readonly EDEKL_STATUS = 'edekl_status';
  static readonly FORM_SEND_TYPE = 'form_send_type';
  static readonly ENGAGEMENT_TIME_MSEC = 'engagement_time_msec';
}
