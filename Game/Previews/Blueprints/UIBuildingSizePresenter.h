/*
 * A presenter for a building's size that is filled by LoadContents and then answers clicks. One
 * handler opens the tooltip, if the last load found the building locked, and the other closes it.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

namespace Nimb::Game {

// How much ground a building takes, and what keeps the player from building on so much.
class UIBuildingSizePresenter : public Component {
public:
    // Hidden only keeps the tooltip closed during the load. A click can still open it.
    enum class Tooltip { Hidden, Shown };
    void LoadContents(const BuildingKey& buildingKey, Tooltip tooltip);
    void HandleOnClickSizeWhenLocked();
    void HandleOnClickHideButton() { _tooltip->SetActive(false); }

    // The tooltip starts closed, however the scene has it set.
    void OnAwake() override { HandleOnClickHideButton(); }
    static void Describe(ComponentRecord<UIBuildingSizePresenter>& record);

private:
    // The values go to _notBuildableFSMController as numbers 0, 1 and 2, so its states must keep
    // this order.
    enum class State { Buildable, LockedByLevel, LockedByCreatorGrade };

    void ShowTooltip();
    static State StateOf(const BuildingUnlockConditionSummary& summary);
    // What the tooltip says.
    std::string ExplainLevel(const BuildingUnlockConditionSummary& summary) const;
    // Also sets the grade icon, and so does more than make a text.
    std::string ExplainGrade(const BuildingUnlockConditionSummary& summary) const;

    // May be missing.
    Handle<UIText> _sizeText;
    Handle<Framework::SimpleFSMController> _notBuildableFSMController;
    Handle<UIText> _tooltipText;
    Handle<SceneObject> _tooltip;
    Handle<Animator> _tooltipAnimator;
    Handle<UICreatorGradeIconPresenter> _creatorGradeIconPresenter;
    // When set, no building counts as locked, so neither a load nor a click opens the tooltip.
    bool _ignoreLockedCondition = false;
    const BuildingTable* _buildingTable = nullptr;
    const IBuildingUnlockConditionChecker* _buildingUnlockConditionChecker = nullptr;
    const TextRepo* _textRepo = nullptr;
    const Data::CreatorGradeTable* _creatorGradeTable = nullptr;
    // Written by LoadContents and read by the click on the size.
    bool _isLocked = false;
};

}
