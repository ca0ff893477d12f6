#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Engine/DefaultScreens/ScreenLayouts.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

enum class CommonPopupButtonType { Normal, Action1, Action2, SingleAction, Inactive, NormalSmall };

// The popup for all that the game has to tell or ask. See CommonPopupBuilder.
class UICommonPopup : public Component {
public:
    // Everything but the title and the X is hidden until it is asked for.
    void Initialize(const std::string& title);
    void ShowDescription(const std::string& text) { Show(*_description, text); }
    void ShowSubDescription(const std::string& text) { Show(*_subDescription, text); }
    void SetSubDescriptionFontSize(float size) { _subDescription->Style.FontSize = size; }
    // Its font stays where it has no style.
    void SetSubDescriptionFont(NimbLanguage language);
    void ShowWarning(const std::string& text) { Show(*_warning, text); }
    // Between the texts and the buttons, beside what is there: a picture, or an item. Lasts until the popup is used
    // again.
    void AddContent(SceneObject& content);
    // Below all that, in its full width. Made from the screen of that address.
    SceneObject& AddRow(const std::string& address);
    // Null when it has none yet.
    template <class T>
    T* FindRow() const {
        for (const auto& content : _contents) {
            if (T* row = content ? content->template GetComponent<T>() : nullptr) return row;
        }
        return nullptr;
    }
    // Throws an ArgumentOutOfRangeException for an unknown button.
    void ShowButton(CommonPopupButtonType type, const std::string& text, std::function<void()> onClick);
    void KeepFromHastyTaps(CommonPopupButtonType type);
    // The player has to choose one of the buttons, or the back key.
    void HideXButton() { ShowXButton(false); }
    void ClosePopup();
    // The player has chosen already.
    bool IsClosing() const;
    // Completes when the popup is closed, by whatever.
    Task<> WaitAsync();

    void HandleOnClickNormal() { Run(CommonPopupButtonType::Normal); }
    void HandleOnClickAction1() { Run(CommonPopupButtonType::Action1); }
    void HandleOnClickAction2() { Run(CommonPopupButtonType::Action2); }
    void HandleOnClickSingleAction() { Run(CommonPopupButtonType::SingleAction); }
    void HandleOnClickInactive() { Run(CommonPopupButtonType::Inactive); }
    void HandleOnClickNormalSmall() { Run(CommonPopupButtonType::NormalSmall); }
    void OnDisable() override { _tcs.TrySetResult(); }
    static void Describe(ComponentRecord<UICommonPopup>& record);

private:
    static void Show(UIText& label, const std::string& text);
    void ShowXButton(bool isShown);
    Button& ButtonOf(CommonPopupButtonType type) const;
    UIText& TextOf(CommonPopupButtonType type) const;
    void Run(CommonPopupButtonType type) const;

    Handle<UIText> _title;
    Handle<UIText> _description;
    Handle<UIText> _subDescription;
    Handle<UIText> _warning;
    Handle<EvenRows> _content;
    Handle<Button> _buttonNormal, _buttonAction1, _buttonAction2, _buttonSingleAction, _buttonInactive,
        _buttonNormalSmall;
    Handle<UIText> _buttonNormalText, _buttonAction1Text, _buttonAction2Text, _buttonSingleActionText,
        _buttonInactiveText, _buttonNormalSmallText;
    std::map<CommonPopupButtonType, std::function<void()>> _onClick;
    std::vector<Handle<SceneObject>> _contents;
    CompletionSource<> _tcs;
    Container* _container = nullptr;
};

}
