#pragma once

#include <vector>

#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Tooltips/UITooltipBase.h"

namespace Nimb::Game {

class UIElementCountFSMPresenter;

// One of the player's best blueprints. A tap tells more of it.
class UICreatorBlueprintBestSlotPresenter : public Component {
public:
    void LoadContents(std::shared_ptr<PublishedBlueprintRecord> blueprint);
    void HandleOnClick();
    static void Describe(ComponentRecord<UICreatorBlueprintBestSlotPresenter>& record);

private:
    Handle<UIText> _nameText, _likeCountText, _purchaseCountText;
    Handle<UIPublishedBlueprintPicture> _picture;
    Handle<UIBlueprintGrade> _blueprintGrade;
    IBlueprintDetailPopupOpener* _blueprintDetailPopupOpener = nullptr;
    const RecordCollection* _recordCollection = nullptr;
    std::shared_ptr<PublishedBlueprintRecord> _blueprint;
    OneFlow _open;
};

// Says how blueprints reach a grade, beside how many have.
class UIBlueprintGradeAchievementTooltip : public Framework::UITooltipBase {
public:
    void LoadContents(int grade, const std::string& amount, int requiredSellingCount);
    static void Describe(ComponentRecord<UIBlueprintGradeAchievementTooltip>& record);

private:
    Handle<UIBlueprintGrade> _blueprintGrade;
    Handle<UIText> _title, _desc, _amount;
    const TextRepo* _textRepo = nullptr;
};

// What the player has sold best, and how many of his blueprints have reached each grade.
class UICreatorBlueprintBestScorePresenter : public Component {
public:
    using Records = std::vector<std::shared_ptr<PublishedBlueprintRecord>>;

    void LoadContents();
    void Refresh();
    void HandleOnClickGradeAchievement(int grade);
    // Only what was sold at all. The newer one of two that are equal comes first.
    static Records GetHighestRecords(const PublishedBlueprintRecordSet& blueprints, std::size_t most);
    static void Describe(ComponentRecord<UICreatorBlueprintBestScorePresenter>& record);

private:
    // Its states: nothing was sold yet, and something.
    Handle<Framework::SimpleFSMController> _fsmController;
    // From the first grade on.
    std::vector<Handle<UIElementCountFSMPresenter>> _gradeAchievementPresenters;
    std::vector<Handle<UICreatorBlueprintBestSlotPresenter>> _bestPresenters;
    const PublishedBlueprintRecordSet* _publishedBlueprints = nullptr;
    const CreatorBlueprintSummaryRecord* _summary = nullptr;
    const BlueprintGradeTable* _blueprintGradeTable = nullptr;
    Framework::UITooltipOpener* _tooltipOpener = nullptr;
};

}
