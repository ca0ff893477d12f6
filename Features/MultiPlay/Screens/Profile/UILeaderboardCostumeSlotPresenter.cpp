/*
 * Shows one costume item or an empty slot, and opens the item's details on a click. LoadContents
 * remembers the key, and HandleOnClick uses whichever was loaded last.
 */
#include "Features/MultiPlay/Screens/Profile/UILeaderboardCostumeSlotPresenter.h"

#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"
#include "Game/Openers/Details.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UILeaderboardCostumeSlotPresenter> registeredUILeaderboardCostumeSlotPresenter;
}

void UILeaderboardCostumeSlotPresenter::LoadContents(std::optional<CostumeItemKey> costumeItemKey,
                                                     std::optional<PipoFashionKey> hairKey) {
    _costumeItemKey = costumeItemKey;
    // Set without a transition, since the same slot is filled again for other players.
    _simpleFSMController->SetStateWithoutTransition(costumeItemKey.has_value());
    // For an empty slot the loader is left alone and only the state changes.
    if (costumeItemKey) _contentsLoaderCostume->LoadContents(*costumeItemKey, hairKey);
}

void UILeaderboardCostumeSlotPresenter::HandleOnClick() {
    // Does nothing for an empty slot, or where no opener for the details is bound.
    if (_costumeItemKey && _costumeDetailPopupOpener) _costumeDetailPopupOpener->OpenAsync({*_costumeItemKey}, 0);
}

void UILeaderboardCostumeSlotPresenter::Describe(ComponentRecord<UILeaderboardCostumeSlotPresenter>& record) {
    using Self = UILeaderboardCostumeSlotPresenter;
    record.Fields<&Self::_contentsLoaderCostume, &Self::_simpleFSMController>();
    record.Injects<&Self::_costumeDetailPopupOpener>();
    record.Operations<&Self::HandleOnClick>();
}

}
