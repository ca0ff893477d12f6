/*
 * Finds the sprite for a creator's grade and level within it, and shows it in an image that opens
 * a tooltip when tapped. The catalog holds the sprites, while the name in the tooltip is given to
 * the presenter separately. SetGrade does not change that name, so a caller that changes the grade
 * has to set both.
 */
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

#include <algorithm>

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Assets/AssetKind.h"
#include "Framework/Widgets/Tooltips/UICommonTooltip.h"
#include "Framework/Widgets/Tooltips/UITooltipOpener.h"

namespace Nimb::Game {

namespace {

const RegisterSettings<CreatorGradeIconCatalog> registeredCreatorGradeIconCatalog;
const RegisterComponent<UICreatorGradeIconPresenter> registeredUICreatorGradeIconPresenter;

}

Sprite* CreatorGradeIconCatalog::GetSprite(CreatorGrade grade, int subLevel) const {
    // Both grade and level must match, and the first match in the list wins. A grade listed with
    // levels 1 and 2 gets the fallback for level 3, not its nearest level.
    const auto found = std::ranges::find_if(
        _icons, [&](const Icon& icon) { return icon.Grade == grade && icon.SubLevel == subLevel; });
    return found == _icons.end() ? _fallbackIcon.Get() : found->Sprite.Get();
}

void CreatorGradeIconCatalog::Icon::Describe(Record<Icon>& record) {
    using Self = Icon;
    record.Fields<&Self::Grade, &Self::SubLevel>();
    record.Field("Icon", &Self::Sprite);
}

void CreatorGradeIconCatalog::Describe(Record<CreatorGradeIconCatalog>& record) {
    using Self = CreatorGradeIconCatalog;
    record.Fields<&Self::_icons, &Self::_fallbackIcon>();
}

void UICreatorGradeIconPresenter::SetGrade(CreatorGrade grade, int subLevel) {
    // Switched on again here, since HideIcon may have switched it off.
    SetGOActive(GradeIconImage(), true);
    GradeIconImage().Sprite = _creatorGradeIconCatalog->GetSprite(grade, subLevel);
}

void UICreatorGradeIconPresenter::HideIcon() { SetGOActive(*_gradeIconImage, false); }

void UICreatorGradeIconPresenter::HandleOnClick() {
    // The name is copied into the function, which therefore does not need the presenter when it
    // runs and keeps the name from the moment of the tap.
    const auto fill = [name = _gradeName](Framework::UICustomTooltip* tooltip) {
        if (tooltip) tooltip->LoadContents({}, name);
    };
    _tooltipOpener->OpenByPositionController<Framework::UICustomTooltip>(
        "UITooltip_CreatorName", *_tooltipPosition, fill, Framework::AutoHide::Yes,
        {.First = Framework::TooltipPlace::FirstTry::Pivot});
}

void UICreatorGradeIconPresenter::Describe(ComponentRecord<UICreatorGradeIconPresenter>& record) {
    using Self = UICreatorGradeIconPresenter;
    record
        .Fields<&Self::_gradeIconImage, &Self::_tooltipPosition, &Self::_creatorGradeIconCatalog, &Self::_gradeName>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_tooltipOpener>();
}

}
