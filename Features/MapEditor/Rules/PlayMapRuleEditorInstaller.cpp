#include "Features/MapEditor/Rules/PlayMapRuleEditorInstaller.h"

#include "Engine/Assets/AssetCatalog.h"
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

template <class Popup>
const Popup& FindPopup(const char* address) {
    return *Handle(AssetCatalog::Instance().Load<SceneObject>(address)->GetComponent<Popup>());
}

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
    container.BindSingle<PlayMapNameInputPopupOpener>().WithArguments(
        std::ref(FindPopup<Framework::UIInputPopup>("UIPlayMapTextInputPopup")));
    container.BindSingle<SelectSharedObjectFlow>();
    container.BindSingle<ParameterPicker::Services>();
    container.BindSingle<ParameterPicker>();
    container.BindSingle<RuleDetailPopupOpener>();
    container.BindSingle<ConstantEditor>();
}

}
