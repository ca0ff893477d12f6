#pragma once

#include "Game/Flows/Fwd.h"
#include "Network/Player/Fwd.h"

namespace Nimb::Framework {
class CostumeIconRotationStartTimeCache;
class UIContentsLoaderCostume;
class UIItemSimpleTooltipOpener;
}
namespace Nimb::Network {
struct IAccountApi;
struct IMypoApi;
}

// Who players are for others: their looks, and their names.
namespace Nimb::Game {

class EditUserNameFlow;
class SelectMypoPresetPanelOpener;
class UIMypoPresetCellPresenter;
class UINameChangeInputPopupPresenter;
class UIPipoFullImageRenderPresenter;
class UISelectMypoPresetPanelPresenter;
class UIUserNicknameInputPopup;
class UserNickNameChangeConfirmPopupOpener;

}
