/*
 * Names the types of the profile features without defining them, so that headers can hold pointers
 * and references to them at little cost. Code that calls their members or creates them has to
 * include the full header.
 */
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

// Who players are for others, and what they do for each other.
namespace Nimb::Game {

class EditUserNameFlow;
class NewSocialLogNumberDotPresenter;
class NewSocialLogRedDotFlag;
class SelectMypoPresetPanelOpener;
class SocialLogCollectDaemon;
class SocialPopupOpener;
class UIMypoPresetCellPresenter;
class UINameChangeInputPopupPresenter;
class UIPipoFullImageRenderPresenter;
class UISelectMypoPresetPanelPresenter;
class UIUserNicknameInputPopup;
class UserNickNameChangeConfirmPopupOpener;

}
