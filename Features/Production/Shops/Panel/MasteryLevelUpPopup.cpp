/*
 * Fills a popup that sets a team's mastery level before a rise beside the level it has now, and
 * opens it on request. PromptAsync hands the work to PopupViews together with a callback, and that
 * callback passes the shop and both levels to LoadContents. The player's tap reaches
 * HandleOnClose, which asks the injected exit to leave.
 */
#include "Features/Production/Shops/Panel/MasteryLevelUpPopup.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Production/Shops/Staff/UIShopMasteryInfoCellPresenter.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

void UIMasteryLevelUpPopupPresenter::LoadContents(const BuildingKey& buildingKey, Level prevLevel, Level level) {
    // Level zero stands for no team. From 0 to 1 the previous cell is hidden and gets no contents;
    // from 2 to 3 it is loaded with level 2.
    const bool hadTeam = prevLevel > Level::Zero;
    _prevMasteryInfoRoot->SetActive(hadTeam);
    SetText(_buildingNameText, (*_texts)[(*_shops)[buildingKey].Name]);
    SetText(_currentLevelText, level);
    if (hadTeam) _prevMasteryInfoCellPresenter->LoadContents(buildingKey, prevLevel, level);
    _currentMasteryInfoCellPresenter->LoadContents(buildingKey, level, level);
}

void UIMasteryLevelUpPopupPresenter::HandleOnClose() { _popupExit->ExitAsync(); }

void UIMasteryLevelUpPopupPresenter::Describe(ComponentRecord<UIMasteryLevelUpPopupPresenter>& record) {
    using Self = UIMasteryLevelUpPopupPresenter;
    record.Fields<&Self::_buildingNameText, &Self::_currentLevelText, &Self::_prevMasteryInfoRoot,
                  &Self::_prevMasteryInfoCellPresenter, &Self::_currentMasteryInfoCellPresenter>();
    record.Injects<&Self::_texts, &Self::_shops, &Self::_popupExit>();
    record.Operations<&Self::HandleOnClose>();
}

Task<> MasteryLevelUpPopupOpener::PromptAsync(BuildingKey buildingKey, Level prevMasteryLevel, Level masteryLevel) {
    // The callback captures copies, because the parameters are gone once this function has
    // returned its task.
    return PopupViews::ShowAsync<UIMasteryLevelUpPopupPresenter>(
        _popupOpener, "UIMasteryLevelUpPopup",
        [=](auto& popup) { popup.LoadContents(buildingKey, prevMasteryLevel, masteryLevel); });
}

namespace {
const RegisterComponent<UIMasteryLevelUpPopupPresenter> registeredUIMasteryLevelUpPopupPresenter;
}

}
