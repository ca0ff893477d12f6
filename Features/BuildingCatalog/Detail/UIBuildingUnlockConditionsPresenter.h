/*
 * Declares a component that keeps the outcome of its last load for two later clicks. LoadContents
 * fills the text, the go-to action and the grade, and the two handlers read the action and the
 * grade.
 */
#pragma once

#include <functional>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Features/BuildingCatalog/Fwd.h"

namespace Nimb::Game {

// Says what a building still lacks, and leads to where the player can do something about it.
class UIBuildingUnlockConditionsPresenter : public Component {
public:
    void LoadContents(const BuildingUnlockConditionSummary& summary, std::function<void()> onRequireResidencePoint);
    void HandleClickGoToButton();
    // What the grade brings that is asked for.
    void HandleClickGradeButton();
    static void Describe(ComponentRecord<UIBuildingUnlockConditionsPresenter>& record);

private:
    std::string DescribeCondition(const PlayCondition& condition, const PlayConditionProgress& progress) const;
    // Not const, unlike DescribeCondition, because it sets _grade besides returning the text.
    std::string DescribeGrade(const PlayCondition& condition);
    void LoadUnlockCondition(const BuildingUnlockConditionSummary& summary);
    void LoadHappinessPoint(HappinessPoint required, std::function<void()> onRequireResidencePoint);
    void LoadHomeLevel(Level level);
    Task<> RaiseHomeAsync() const;

    Handle<UIText> _unlockConditionText;
    Handle<SceneObject> _goToButton, _gradeButton;
    Color _notEnoughColor = Color::Red;
    const TextRepo* _textRepo = nullptr;
    const BuildingTable* _buildingTable = nullptr;
    const CreatorGradeTable* _creatorGradeTable = nullptr;
    const Framework::IPlayConditionTextBuilder* _conditionTexts = nullptr;
    HappinessPointRecord* _happinessPointRecord = nullptr;
    PanelStack* _panelStack = nullptr;
    // These three may be absent. The button that depends on one is then hidden rather than shown
    // without effect.
    Optional<IForceUIMoveService> _forceUIMoveService;
    Optional<IEarthRestoreCenterPopupOpener> _earthRestoreCenterPopupOpener;
    Optional<ICreatorBenefitPanelOpener> _creatorBenefitPanelOpener;

    // Null means that there is nowhere to go, and hides _goToButton.
    std::function<void()> _onClickGoToButton;
    // Null unless the loaded condition asks for a creator grade that the table has.
    const CreatorGradeInfo* _grade = nullptr;
};

}
