/*
 * Declares a component that takes a count of sales in Init and shows it in a tooltip when clicked.
 */
#pragma once

#include <string>

#include "Engine/Objects/Component.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Tells how many sales a grade wants.
class OpenCreatorGradeInfoTooltipBehaviour : public Component {
public:
    void Init(int sellCount);
    void HandleOnClickUpgradeInfoButton();
    static void Describe(ComponentRecord<OpenCreatorGradeInfoTooltipBehaviour>& record);

private:
    Handle<RectTransform> _upgradeInfoTooltipPosition;
    const TextRepo* _textRepo = nullptr;
    Framework::UITooltipOpener* _tooltipOpener = nullptr;

    // Empty until Init, and replaced by each further call of it.
    std::string _upgradeInfoTooltipText;
};

}
