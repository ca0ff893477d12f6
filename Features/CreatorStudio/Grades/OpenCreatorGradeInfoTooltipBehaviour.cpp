/*
 * Shows a tooltip that names the number of sales needed for a grade. Init formats the sentence and
 * stores it, and a click hands it to the tooltip opener. Init must therefore come before the first
 * click, or the tooltip has no words to show.
 */
#include "Features/CreatorStudio/Grades/OpenCreatorGradeInfoTooltipBehaviour.h"

#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Tooltips/UICommonTooltip.h"
#include "Framework/Widgets/Tooltips/UITooltipOpener.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<OpenCreatorGradeInfoTooltipBehaviour> registeredOpenCreatorGradeInfoTooltipBehaviour;
}

void OpenCreatorGradeInfoTooltipBehaviour::Init(int sellCount) {
    _upgradeInfoTooltipText =
        TextRepoUtils::Format(*_textRepo, CreatorStudioTextKeys::CreatorUpgradeTooltipRequireSellCount, sellCount);
}

void OpenCreatorGradeInfoTooltipBehaviour::HandleOnClickUpgradeInfoButton() {
    // The words are copied into the callback, so it does not need this component when it runs. It
    // may be handed a null tooltip, and then there is nothing to fill.
    _tooltipOpener->OpenByPositionController<Framework::UICustomTooltip>(
        "UITooltip_CreatorName", *_upgradeInfoTooltipPosition,
        [words = _upgradeInfoTooltipText](Framework::UICustomTooltip* tooltip) {
            if (tooltip) tooltip->LoadContents({}, words);
        },
        Framework::AutoHide::Yes, {.First = Framework::TooltipPlace::FirstTry::Pivot});
}

void OpenCreatorGradeInfoTooltipBehaviour::Describe(ComponentRecord<OpenCreatorGradeInfoTooltipBehaviour>& record) {
    using Self = OpenCreatorGradeInfoTooltipBehaviour;
    record.Fields<&Self::_upgradeInfoTooltipPosition>();
    record.Operations<&Self::HandleOnClickUpgradeInfoButton>();
    record.Injects<&Self::_textRepo, &Self::_tooltipOpener>();
}

}
