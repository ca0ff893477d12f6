#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// How much a happy village throws into the fountain, and what it takes for more.
class UICoinFountainSupplyPresenter : public Component {
public:
    void LoadContents();
    void Purge() { _collected.Dispose(); }
    void HandleOnClickBuildResidenceButton();
    void HandleOnClickSupplyDetailButton();
    static void Describe(ComponentRecord<UICoinFountainSupplyPresenter>& record);

private:
    void RefreshContent();
    // A dot shows that the village has become happier since the player looked last.
    void ShowNewDot(int level);
    void SetRequirement(HappinessPoint owned, HappinessPoint required);

    // Its states: 1, and 2 at the top level.
    Handle<Framework::SimpleFSMController> _mainFSMController;
    Handle<UICoinFountainSupplyDetailCell> _detailCellPresenter;
    Handle<UIText> _requirementText, _countText;
    Handle<SlicedFilledImage> _requirementGauge;
    Handle<SceneObject> _happinessLevelDetailPopup;
    const HappinessPointDataTable* _table = nullptr;
    HappinessPointRecord* _happinessPointRecord = nullptr;
    PreferenceCollection* _preferences = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::PopupStack* _popupStack = nullptr;
    Framework::IPanelExit* _panelExit = nullptr;
    TransactionNotifier* _transactionNotifier = nullptr;
    Optional<IBuildingCatalogOpener> _buildingCatalogOpener;

    Subscription _collected;
};

}
