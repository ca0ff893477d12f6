/*
 * Declares the popup that introduces the creator challenge. Its handlers change the view, leave
 * the popup or start placing the plot, and they rely on services that are injected before use.
 */
#pragma once

#include <optional>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Tells how players become creators, and lets them place the plot for it.
class UICreatorChallengePopupPresenter : public Component {
public:
    void OnStart() override;
    // Takes back the back key that OnStart claimed.
    void OnDestroy() override;
    void HandleOnClickShowChallengeInfo();
    void HandleOnClickMoveChallenge();
    // Leaves the popup only from the overview; elsewhere it returns there.
    void HandleOnBackKey();
    static void Describe(ComponentRecord<UICreatorChallengePopupPresenter>& record);

private:
    // The values are the state numbers of _fsmController, so their order has to match its states.
    enum class View { Overview, ChallengeInfo };

    // None when no level brings the challenge.
    std::optional<Level> FindRequiredLevel() const;
    // Does not check level or lock; HandleOnClickMoveChallenge does so before the call.
    Task<> PlacePlotAsync() const;

    Handle<Framework::SimpleFSMController> _fsmController;
    const ManagedFeatureTable* _managedFeatureTable = nullptr;
    const ContentsUnlockFlagTable* _contentsUnlockFlagTable = nullptr;
    const GeneralSettings* _generalSettings = nullptr;
    const UserRecord* _userRecord = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    const FeatureLockExplainer* _lockExplainer = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::BackKeyHandler* _backKeyHandler = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Framework::PopupStack* _popupStack = nullptr;
    IBuildingCatalogServant* _buildingCatalogServant = nullptr;
};

}
