/*
 * Turns game values into small signs: a level into a text, a blueprint source into a state of a
 * controller, and a block grade into a catalogued sprite. Each widget only passes its value on and
 * keeps no copy of it.
 */
#include "Framework/Widgets/Elements/Badges.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {

void UIElementRequireHomeLevel::LoadContents(Level level) { SetText(_levelText, level); }

void UIElementRequireHomeLevel::Describe(ComponentRecord<UIElementRequireHomeLevel>& record) {
    record.Fields<&UIElementRequireHomeLevel::_levelText>();
}

void UIElementHjwIcon::LoadContents(BlueprintSource source) {
    // States count from Hjw, which gives 0, so the controller's states must stand in the order of
    // the enum. Sources before Hjw give a negative number and those after NpcChaos fail the second
    // check; both keep the present state.
    const int state = static_cast<int>(source) - static_cast<int>(BlueprintSource::Hjw);
    if (state >= 0 && source <= BlueprintSource::NpcChaos) _simpleFSMController->SetStateWithoutTransition(state);
}

void UIElementHjwIcon::Describe(ComponentRecord<UIElementHjwIcon>& record) {
    record.Fields<&UIElementHjwIcon::_simpleFSMController>();
}

void UIElementBlockGradeBadge::LoadContent(BlockGrade grade) {
    // Normal has no picture of its own here and borrows that of C.
    const BlockGrade shown = grade == BlockGrade::Normal ? BlockGrade::C : grade;
    // The enumerator's name is part of the sprite's name: C asks for "Img_BlockGrade_C". Renaming
    // a grade therefore needs a renamed sprite.
    _imageAsync->SetCataloguedSpriteAsync("Img_BlockGrade_" + EnumName(shown), Placeholder::Shown);
}

void UIElementBlockGradeBadge::Describe(ComponentRecord<UIElementBlockGradeBadge>& record) {
    record.Fields<&UIElementBlockGradeBadge::_imageAsync>();
}

namespace {
const RegisterComponent<UIElementRequireHomeLevel> registeredUIElementRequireHomeLevel;
const RegisterComponent<UIElementHjwIcon> registeredUIElementHjwIcon;
const RegisterComponent<UIElementBlockGradeBadge> registeredUIElementBlockGradeBadge;
}

}
