/*
 * Forward declarations let headers refer to screen types by pointer or reference without including
 * their definitions.
 */
#pragma once

#include "Data/Texts/Fwd.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

class Alert;
class InputPopupOpener;
class PanelExitProxy;
class PanelOpener;
class PanelStack;
class PooledPanelOpener;
class PopupExitProxy;
class PopupOpener;
class PopupStack;
class SystemPopupOpener;
class UICommonPopup;
class UIInputPopup;
class UIInputSliderPopup;
class UINoticeOpener;
/* The fixed underlying type lets this be passed by value before its enumerators are known. */
enum class StashedPopupToken : unsigned;
struct IInterruptionLock;
struct IPanelExit;
struct IPopupExit;
struct PanelContext;
struct PopupAssetCatalog;

}
