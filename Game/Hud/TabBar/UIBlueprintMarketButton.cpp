/*
 * Holds the owner of a village and his published blueprints, and opens the market for them.
 * SetBlueprintRepo has to come before a click can lead anywhere, and UnsetBlueprintRepo takes both
 * away again. Whether something is for sale is worked out when the records are set, and decides
 * both the look and the click.
 */
#include "Game/Hud/TabBar/UIBlueprintMarketButton.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Hud/Opening.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/Blueprints/PublishedBlueprintRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIBlueprintMarketButton> registeredUIBlueprintMarketButton;
const DebugLogger marketButtonLogger("UIBlueprintMarketButton");
}

void UIBlueprintMarketButton::SetBlueprintRepo(const UserInfoRecord& owner,
                                               std::shared_ptr<PublishedBlueprintRecordSet> records) {
    _userInfoRecord = owner;
    // Must come before the move below, which leaves the parameter empty. No records and a count of
    // 0 both mean that nothing is for sale.
    _isActivated = records && records->Count() > 0;
    _publishedBlueprintRecords = std::move(records);
    if (_fsmController) _fsmController->SetStateWithoutTransition(_isActivated ? 0 : 1);
}

void UIBlueprintMarketButton::UnsetBlueprintRepo() {
    _userInfoRecord.reset();
    _publishedBlueprintRecords.reset();
}

void UIBlueprintMarketButton::HandleOnClick() {
    // Tested before _isActivated, which UnsetBlueprintRepo leaves at its last value. This case is
    // logged and the player is told nothing.
    if (!_userInfoRecord || !_publishedBlueprintRecords) {
        marketButtonLogger.Error("판매 도면 레포가 설정되지 않았습니다.");
    } else if (!_isActivated) {
        if (_alert) _alert->Pop(BlueprintMarketTextKeys::NotExistBlueprintMessage);
    } else if (auto* opener = FindOrAlert<IBlueprintMarketPanelOpener>(_container)) {
        opener->OpenAsync(*_userInfoRecord, {});
    }
}

void UIBlueprintMarketButton::Describe(ComponentRecord<UIBlueprintMarketButton>& record) {
    using Self = UIBlueprintMarketButton;
    record.Fields<&Self::_fsmController>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_alert, &Self::_container>();
}

}
