/*
 * Runs the popup that explains the creator challenge and starts the placing of its plot. It
 * switches between an overview and an info view, and the back key returns to the overview before
 * it leaves the popup. On the way to the plot, the player's level is checked first and the feature
 * lock second, and an alert explains whichever stands in the way.
 */
#include "Features/CreatorStudio/Challenge/UICreatorChallengePopupPresenter.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Data/Tables/Guides/ContentsUnlockFlagTable.h"
#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/VillageEdit.h"
#include "Game/Rules/Texts/FeatureLockExplainer.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorChallengePopupPresenter> registeredUICreatorChallengePopupPresenter;
}

void UICreatorChallengePopupPresenter::OnStart() {
    _fsmController->SetStateWithoutTransition(static_cast<int>(View::Overview));
    // The callback holds this presenter, so OnDestroy has to erase it again.
    _backKeyHandler->Push(*this, [this] { HandleOnBackKey(); });
}
void UICreatorChallengePopupPresenter::OnDestroy() { _backKeyHandler->Erase(*this); }

void UICreatorChallengePopupPresenter::HandleOnClickShowChallengeInfo() {
    _fsmController->TransitionToState(static_cast<int>(View::ChallengeInfo));
}

void UICreatorChallengePopupPresenter::HandleOnBackKey() {
    // From the info view, the first press goes back to the overview and the second one leaves.
    if (_fsmController->CurrentState() == static_cast<int>(View::Overview)) return void(_popupExit->ExitAsync());
    _fsmController->TransitionToState(static_cast<int>(View::Overview));
}

void UICreatorChallengePopupPresenter::HandleOnClickMoveChallenge() {
    const std::optional<Level> required = FindRequiredLevel();
    // With no required level, nobody is too early. With a required level of 10, level 9 is too
    // early and level 10 is not.
    const bool isTooEarly = required && _userRecord->Level < *required;
    if (!isTooEarly && _featureLock->IsUnlocked(FeatureType::CreatorChallenge)) return void(PlacePlotAsync());
    // The missing level is named first, even if the feature is locked as well. The level is read
    // only when isTooEarly holds, so it is there.
    _alert->Pop(isTooEarly ? Format(CreatorChallengeTextKeys::AlertFormatLackCreatorChallengeStartLevel, *required)
                           : _lockExplainer->Explain(FeatureType::CreatorChallenge));
}

std::optional<Level> UICreatorChallengePopupPresenter::FindRequiredLevel() const {
    const ManagedFeatureKey challenge = _managedFeatureTable->GetKeyByFeatureType(FeatureType::CreatorChallenge);
    // Takes the first match in table order, not the lowest level. Rows above the maximum level are
    // passed over, as no player gets there: with a maximum of 50 and matching rows at 99 and 20,
    // the answer is 20.
    const auto found = std::ranges::find_if(*_contentsUnlockFlagTable, [&](const ContentsUnlockFlagInfo& row) {
        return row.UnlockingManagedFeatureKey == challenge && row.Level <= _generalSettings->PlayerMaxLevel;
    });
    return found == _contentsUnlockFlagTable->end() ? std::nullopt : std::optional(found->Level);
}

Task<> UICreatorChallengePopupPresenter::PlacePlotAsync() const {
    // Taken before the wait, because this popup may be gone when the coroutine resumes. From there
    // on only the local reference is used, and the wait is tied to the stack instead of this
    // presenter.
    Framework::PopupStack& popups = *_popupStack;
    co_await IfAlive(popups, _buildingCatalogServant->StartPlaceCreatorChallengeAsync(BuildingKeys::Attraction2x2));
    // Popups stay open until the servant's task is over.
    popups.CloseAll();
}

void UICreatorChallengePopupPresenter::Describe(ComponentRecord<UICreatorChallengePopupPresenter>& record) {
    using Self = UICreatorChallengePopupPresenter;
    record.Fields<&Self::_fsmController>();
    record
        .Operations<&Self::HandleOnClickShowChallengeInfo, &Self::HandleOnClickMoveChallenge, &Self::HandleOnBackKey>();
    record.Injects<&Self::_managedFeatureTable, &Self::_contentsUnlockFlagTable, &Self::_generalSettings,
                   &Self::_userRecord, &Self::_featureLock, &Self::_lockExplainer, &Self::_alert,
                   &Self::_backKeyHandler, &Self::_popupExit, &Self::_popupStack, &Self::_buildingCatalogServant>();
}

}
