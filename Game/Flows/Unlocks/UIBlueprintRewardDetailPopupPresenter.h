/*
 * Declares a paged popup for blueprints that keeps a merged list of what it was given.
 * LoadContents is the way in, and the base class calls the two overrides when a page turns or the
 * popup closes.
 */
#pragma once

#include <vector>

#include "Engine/Injection/Argument.h"
#include "Game/Flows/Unlocks/BlueprintRewardDetailPopupOpener.h"
#include "Game/Flows/Unlocks/UIPagedPopup.h"

namespace Nimb::Game {

// Several blueprints of one preset share a page.
class UIBlueprintRewardDetailPopupPresenter : public UIPagedPopup {
public:
    void LoadContents(const std::vector<BlueprintRewardDetailPopupOpener::Item>& items);
    static void Describe(ComponentRecord<UIBlueprintRewardDetailPopupPresenter>& record);

private:
    // One page. Count starts at 1 and grows with further items of the same Key, while Record stays
    // that of the first item.
    struct Blueprint {
        std::shared_ptr<BlueprintItemRecord> Record;
        BlueprintPresetKey Key;
        int Count;
    };

    void Show(int index) override;
    void OnClose() override;

    Handle<Framework::SimpleFSMController> _unlockTypeSimpleFSMController;
    Handle<BuildingPreviewImage> _buildingPreviewImage;
    Handle<UIText> _titleText;
    Handle<UIText> _descText;
    Handle<SceneObject> _amountGO;
    Handle<UIText> _amountText;
    const BlueprintPresetTable* _blueprintPresetTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    Network::StructureModelRecordRepo* _structureModelRecordRepo = nullptr;
    Optional<INoticeNewBlueprintAcquiredService> _noticeNewBlueprintAcquiredService;
    // In the order in which presets first appeared. The page index is the index here.
    std::vector<Blueprint> _blueprints;
};

}
