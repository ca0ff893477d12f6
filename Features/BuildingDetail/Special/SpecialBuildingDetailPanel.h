#pragma once

#include "Features/BuildingDetail/UIBuildingDetailPanel.h"

namespace Nimb::Base {
struct VillageBuffUnlockByPerkCountInfo;
}

namespace Nimb::Game {

// How far the player is from the next step of what a special building does for the village.
class SpecialBuildingDetailPanelOpener : public Object {
public:
    explicit SpecialBuildingDetailPanelOpener(Framework::PooledPanelOpener& panels) : _panels(panels) {}
    Task<> OpenAsync(std::shared_ptr<SegmentRecord> segmentRecord);

private:
    Framework::PooledPanelOpener& _panels;
};

// The Pipos that belong to the building: those that the player has, of those that the next step takes.
class UISpecialBuildingBuffPresenter : public Component {
public:
    // Empty once there is no further step.
    void LoadContents(const BuildingKey& buildingKey);
    static void Describe(ComponentRecord<UISpecialBuildingBuffPresenter>& record);

private:
    void SetRequirementPipoUI(const std::string& buildingName, int ownedPerkPipoCount, int requirePipoCount);

    Handle<UIText> _requirementText, _countText;
    Handle<SlicedFilledImage> _gauge;
    Handle<SceneObject> _nextStep;
    const SpecialBuildingTable* _specialBuildingTable = nullptr;
    const PerkPipoRecordSet* _perkPipoRecordSet = nullptr;
    const TextRepo* _textRepo = nullptr;
};

class UISpecialBuildingDetailPanelPresenter : public UIBuildingDetailPanel {
public:
    void LoadContents(std::shared_ptr<SegmentRecord> segmentRecord);
    static void Describe(ComponentRecord<UISpecialBuildingDetailPanelPresenter>& record);

private:
    SegmentNavigator& Navigator() const override;
    void GoTo(std::shared_ptr<SegmentRecord> segmentRecord) override { LoadContents(std::move(segmentRecord)); }

    Handle<UISpecialBuildingBuffPresenter> _buffPresenter;
    SpecialBuildingNavigator* _specialBuildings = nullptr;
};

}
