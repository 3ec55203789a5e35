/** Which ambassadors the chat home lists first: those of all institutions ("frmQuickLink"), or of one. */
export interface ChatHomeQuery {
  btnType: 'frmQuickLink' | 'NotFromQuickLink';
  institutionId?: string;
}

/** Completes a query. Links from outside the app may lack `btnType`; the institution decides then. */
export function chatHomeQuery({
  btnType,
  institutionId,
}: {
  btnType?: string;
  institutionId?: string;
}): ChatHomeQuery {
  const isForOne = btnType ? btnType === 'NotFromQuickLink' : Boolean(institutionId);
  return isForOne ? { btnType: 'NotFromQuickLink', institutionId } : { btnType: 'frmQuickLink' };
}
