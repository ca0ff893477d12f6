/*
 * Binds the services of the rule editor into the container it is given, as singles. Popups are
 * loaded from the asset catalog while this runs and passed on as constructor arguments, so the
 * catalog must be able to supply them by then. PlayMapEdited and TextRepo are not bound here and
 * have to come from elsewhere.
 */
#include "Features/MapEditor/Rules/PlayMapRuleEditorInstaller.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/MapEditor/Rules/Constants/ConstantEditor.h"
#include "Features/MapEditor/Rules/Details/RuleDetailPopupOpener.h"
#include "Features/MapEditor/Rules/Looks/StockSelectionPopupOpener.h"
#include "Features/MapEditor/Rules/Parameters/ParameterPicker.h"
#include "Features/MapEditor/Rules/Prompts/PlayMapNameInputPopupOpener.h"
#include "Features/MapEditor/Rules/Prompts/SelectPopupOpener.h"
#include "Features/MapEditor/Rules/Texts/PlayRuleTextColorSet.h"
#include "Features/MultiPlay/Model/Settings/PlaySettingProperties.h"
#include "Features/MultiPlay/Props/PlayPropTypeChecker.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"

namespace Nimb::Game {

namespace {

using Framework::UIInputPopup;
// Constructed during static initialisation and not by InstallBindings, so they cannot depend on
// the container.
const RegisterSign triggerSign("Glyph_Trigger", 0xF241), tagSign("Glyph_Tag", 0xF4F9);

// Gives the component on the loaded asset itself, not on a copy placed in a scene. The asset at
// the address must carry a component of type Popup.
template <class Popup>
const Popup& FindPopup(const char* address) {
    return *Handle(AssetCatalog::Instance().Load<SceneObject>(address)->GetComponent<Popup>());
}

// Keeps a binding that is already there, so these services can be shared with whoever bound them
// first.
template <class Service>
void BindUnlessThere(Container& container) {
    if (!container.HasBinding<Service>()) container.BindSingle<Service>();
}

}

void PlayMapRuleEditorInstaller::InstallBindings(Container& container) {
    BindUnlessThere<PlaySettingProperties>(container);
    BindUnlessThere<PlayPropTypeChecker>(container);
    container.BindSingle<PlayRuleNames>();
    container.BindSingle<PlayRuleTextColorSet>();
    container.BindSingle<PlayRuleTextBuilder>();
    container.BindSingle<SelectPopupOpener>();
    container.BindSingle<StockSelectionPopupOpener>();
    // All that the editor asks for stands in one place.
    container.BindSingle<Framework::InputPopupOpener>().WithArguments(
        std::ref(FindPopup<UIInputPopup>("UIPlayMapInputPopup")),
        std::ref(FindPopup<Framework::UIInputSliderPopup>("UIPlayMapInputSliderPopup")));
    // Takes the same popup type as the opener above but another asset, which is why it is passed
    // as an argument and not found by its type.
    container.BindSingle<PlayMapNameInputPopupOpener>().WithArguments(
        std::ref(FindPopup<UIInputPopup>("UIPlayMapTextInputPopup")));
    // Its constructor needs the ConstantEditor bound further down, so it should not be resolved
    // before this function is done.
    container.BindSingle<SelectSharedObjectFlow>();
    container.BindSingle<ParameterPicker>();
    container.BindSingle<RuleDetailPopupOpener>();
    container.BindSingle<ConstantEditor>();
}

}
