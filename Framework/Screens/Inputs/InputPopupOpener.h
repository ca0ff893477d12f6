#pragma once

#include "Engine/Records/Record.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/Screens/Inputs/UIInputSliderPopup.h"

namespace Nimb::Framework {

// Asks the player for texts and numbers. Throws an InvalidOperationException when a popup cannot be made.
class InputPopupOpener : public Object {
public:
    InputPopupOpener(PopupStack& popupStack, const UIInputPopup& inputPopupTemplate,
                     const UIInputSliderPopup& inputSliderPopupTemplate, const TextRepo& textRepo)
        : _popupStack(popupStack),
          _inputPopupTemplate(&inputPopupTemplate),
          _inputSliderPopupTemplate(&inputSliderPopupTemplate),
          _textRepo(textRepo) {}

    UIInputPopup& Open(const InputContents& contents, const FormattedTextKey& titleText,
                       ConfirmOnSubmit confirmOnSubmit = ConfirmOnSubmit::No);
    UIInputPopup& Open(const InputContents& contents, const std::string& title,
                       ConfirmOnSubmit confirmOnSubmit = ConfirmOnSubmit::No);
    // Cancelled when the player does not answer.
    Task<int> PromptAsync(const TextKey& textKey, int currentValue, int defaultValue, InputRange range);

private:
    PopupStack& _popupStack;
    const Handle<const UIInputPopup> _inputPopupTemplate;
    const Handle<const UIInputSliderPopup> _inputSliderPopupTemplate;
    const TextRepo& _textRepo;
};

// The templates of both popups. What it lacks is plain.
struct InputPopupOpenerInstaller : Asset {
    void InstallBindings(Container& container) const;
    static void Describe(Record<InputPopupOpenerInstaller>& record);

private:
    Handle<SceneObject> _inputPopupTemplate;
    Handle<SceneObject> _inputSliderPopupTemplate;
};

}
