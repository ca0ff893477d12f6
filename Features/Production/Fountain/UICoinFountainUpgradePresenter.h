#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

class BuildingPreviewImage;
class CutsceneReceiver;
class LabelMarkerAsset;
class SkippableTimelineDirectorStateBehaviour;

// Celebrates each step of happiness that the village has made since the player looked last.
class UICoinFountainUpgradePresenter : public Component {
public:
    void OnStart() override;
    // The cutscene calls these when a step appears, and before it goes on to the end.
    void HandleOnPlayBuff() { SetSupplyDetailCell(_currentHappinessLevel); }
    void HandleOnCheckNextBuff();
    void HandleOnTap();
    static void Describe(ComponentRecord<UICoinFountainUpgradePresenter>& record);

private:
    void SetSupplyDetailCell(int happinessLevel);

    Handle<UICoinFountainSupplyDetailCell> _supplyDetailCell;
    Handle<BuildingPreviewImage> _buildingPreview;
    Handle<CutsceneReceiver> _cutsceneReceiver;
    std::shared_ptr<LabelMarkerAsset> _playBuffMarker;
    Handle<SkippableTimelineDirectorStateBehaviour> _directorStateBehaviour;
    const HappinessPointDataTable* _table = nullptr;
    HappinessPointRecord* _happinessPointRecord = nullptr;
    const PreferenceCollection* _preferences = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;

    int _currentHappinessLevel = 0, _targetHappinessLevel = 0;
};

}
