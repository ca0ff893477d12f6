/*
 * Declares widget types by name alone and brings in the forward headers of the data and framework
 * parts they work with, so that other headers can mention them without including their
 * definitions.
 */
#pragma once

#include "Data/LocalizedUi/Fwd.h"
#include "Data/Tables/Fwd.h"
#include "Data/Texts/Fwd.h"
#include "Framework/Looks/Fwd.h"
#include "Framework/Pipeline/Fwd.h"
#include "Framework/Screens/Fwd.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

class CameraAltitudeController;
class CostumeIconRotationStartTimeCache;
class ScheduledCall;
class TooltipPositionControllerProvider;
class TopCurrencyListOpener;
class UICommonTooltip;
class UICommonTooltipOpener;
class UIContentsLoaderBlockMesh;
class UIContentsLoaderCostume;
class UIContentsLoaderItemInfo;
class UIContentsLoaderMeshObject;
class UICostumeItemCellPresenter;
class UICostumeItemGroupCellPresenter;
class UICostumeItemListPresenter;
class UIElementAmount;
class UIElementEnoughText;
class UIElementPlusMinusInput;
class UIElementProgressBar;
class UIElementTimer;
class UIItemSimpleTooltipOpener;
class UIPerkPipoTalentInfoPresenter;
class UIPerkTalentIcon;
class UIPipoLevelIconListPresenter;
class UITooltipOpener;
class UITooltipPositionControlBehaviour;
class UITopCurrencyList;
/* These are declared as structs. The keyword should match the definition, since Microsoft's ABI
   makes it part of mangled names. */
struct INotEnoughTooltipOpener;
struct PurchasePriceModel;
struct UICommonSettings;

}
