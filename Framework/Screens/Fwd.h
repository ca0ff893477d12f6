#pragma once

#include "Framework/Looks/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

class Alert;
class PanelExitProxy;
class PanelOpener;
class PanelStack;
class PopupExitProxy;
class PopupOpener;
class PopupStack;
class SystemPopupOpener;
class UINoticeOpener;
enum class StashedPopupToken : unsigned;
struct IPanelExit;
struct IPopupExit;
struct IInterruptionLock;
struct PanelContext;
struct PopupAssetCatalog;

}
