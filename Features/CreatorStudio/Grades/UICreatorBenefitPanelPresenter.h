/*
 * Declares the panel of grades in three layers: the panel owns the list and the cursor, a cell
 * shows one grade, and an item in the cell shows one benefit. Contents go down through the three
 * LoadContents methods. Cells and items store nothing of what they are given, so theirs are const.
 * Panel and cell each read the user record, one for the cursor and the other for the background.
 */
#pragma once

#include <vector>

#include "Data/Tables/Creators/CreatorUnlockContentsTable.h"
#include "Engine/Interface/ListView.h"
#include "Engine/Interface/UIText.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Features/CreatorStudio/Grades/CreatorLadder.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Screens/Panels/PanelContext.h"

namespace Nimb::Game {

// All grades with what each brings, and where the player stands.
class UICreatorBenefitPanelPresenter : public Component, public Framework::IPanelRefresh {
public:
    // Shows that grade first, or without one where the player stands.
    void LoadContents(const CreatorGradeInfo* focus);
    void Refresh() override;
    static void Describe(ComponentRecord<UICreatorBenefitPanelPresenter>& record);

private:
    void UpdateContents();
    // Reads _gradeInfos and _cursor, so an index is valid only within the gathered grades.
    ListViewItem* GetCell(ListView& view, int index) const;

    Handle<ListView> _rewardListView;
    Handle<UIMoveToCreatorExpCursorBehaviour> _moveToExpCursorBehaviour;
    // This pointer and the next three are null until injected, and LoadContents uses them without
    // a test.
    const CreatorGradeTable* _creatorGradeTable = nullptr;
    const CreatorUnlockContentsTable* _creatorUnlockContentsTable = nullptr;
    const UserRecord* _userRecord = nullptr;
    Container* _container = nullptr;

    // The first step of each grade.
    std::vector<const CreatorGradeInfo*> _gradeInfos;
    // Counts in _gradeInfos. UpdateContents sets it, and the scroll position and the progress of
    // each cell follow from it.
    CreatorExpCursor _cursor;
};

class UICreatorBenefitItemPresenter : public Component {
public:
    void LoadContents(const CreatorUnlockContentsInfo& benefit) const;
    static void Describe(ComponentRecord<UICreatorBenefitItemPresenter>& record);

private:
    Handle<Framework::UIElementImageAsync> _benefitImage;
    Handle<UIText> _benefitText;
    const TextRepo* _textRepo = nullptr;
};

// The panel passes a progress from -0.5 to 0.5, and hasPlayer is true just for the cell at the
// cursor.
class UICreatorBenefitListCellPresenter : public Component {
public:
    void LoadContents(const CreatorGradeInfo& grade,
                      const std::vector<CreatorUnlockContentsTable::UnlockedContent>& benefits, float progress,
                      bool hasPlayer) const;
    static void Describe(ComponentRecord<UICreatorBenefitListCellPresenter>& record);

private:
    // Who has the experience for the next grade may take it.
    enum class Standing { Reached, Ahead, Due };
    Standing StandingOf(const CreatorGradeInfo& grade) const;

    Handle<UICreatorRewardListCellExpPresenter> _expProgressBar;
    Handle<UICreatorGradeIconPresenter> _creatorGradeIconPresenter;
    Handle<UIText> _gradeNameText, _requirementText;
    // Its states are the standings.
    Handle<Framework::SimpleFSMController> _bgFSMController;
    // Their number is the most benefits that a cell can show. Spare ones are switched off.
    std::vector<Handle<UICreatorBenefitItemPresenter>> _benefitItemPresenters;
    const TextRepo* _textRepo = nullptr;
    const UserRecord* _userRecord = nullptr;
};

}
