/*
 * Opens popups that ask for a text or a number, from templates that are fixed when the opener is
 * bound. The installer finds both templates and hands them to the opener's constructor. Open and
 * PromptAsync then have the popup stack make a popup from a template, and fill it afterwards.
 */
#include "Framework/Screens/Inputs/InputPopupOpener.h"

#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Framework/Screens/Popups/PopupStack.h"

namespace Nimb::Framework {

namespace {

const RegisterSettings<InputPopupOpenerInstaller> registeredInputPopupOpenerInstaller;

// Turns the null that the stack returns on failure into an exception, so that callers can use the
// reference unchecked.
template <class T>
T& OpenPopup(PopupStack& popupStack, const Handle<const T>& original) {
    if (T* popup = PopupStackUtils::Open(popupStack, *original)) return *popup;
    throw InvalidOperationException("The popup could not be opened: " + original->Name());
}

template <class T>
const T& TemplateOf(const Handle<SceneObject>& original, const char* address) {
    // A template set in the asset wins; the catalog is asked for the address only when none is
    // set.
    const SceneObject* found = original ? original.Get() : AssetCatalog::Instance().Load<SceneObject>(address);
    return *Handle(found->GetComponent<T>());
}

}

UIInputPopup& InputPopupOpener::Open(const InputContents& contents, const FormattedTextKey& titleText,
                                     ConfirmOnSubmit confirmOnSubmit) {
    // The title is formatted once, at opening, and the other overload does the rest.
    return Open(contents, TextRepoUtils::Format(_textRepo, titleText), confirmOnSubmit);
}

UIInputPopup& InputPopupOpener::Open(const InputContents& contents, const std::string& title,
                                     ConfirmOnSubmit confirmOnSubmit) {
    UIInputPopup& popup = OpenPopup(_popupStack, _inputPopupTemplate);
    popup.LoadContents(contents, title, confirmOnSubmit);
    return popup;
}

Task<int> InputPopupOpener::PromptAsync(const TextKey& textKey, int currentValue, int defaultValue, InputRange range) {
    // The result comes from the popup's own task, so the caller gets it without holding the popup.
    return OpenPopup(_popupStack, _inputSliderPopupTemplate)
        .PromptAsync(currentValue, defaultValue, range, _textRepo[textKey]);
}

void InputPopupOpenerInstaller::InstallBindings(Container& container) const {
    // std::ref passes the templates themselves, not copies. The constructor's popup stack and text
    // repo are not given here and are left to the container.
    container.BindSingle<InputPopupOpener>().WithArguments(
        std::ref(TemplateOf<UIInputPopup>(_inputPopupTemplate, "UIInputPopup")),
        std::ref(TemplateOf<UIInputSliderPopup>(_inputSliderPopupTemplate, "UIInputSliderPopup")));
}

void InputPopupOpenerInstaller::Describe(Record<InputPopupOpenerInstaller>& record) {
    using Self = InputPopupOpenerInstaller;
    record.Fields<&Self::_inputPopupTemplate, &Self::_inputSliderPopupTemplate>();
}

}
