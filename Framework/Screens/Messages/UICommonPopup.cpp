/*
 * One popup that is filled anew for each message. Initialize clears what the last use left behind,
 * then the Show and Add methods turn on the parts that are needed. Clicks come in through the
 * handlers named in Describe and go to Run, which looks up the action stored by ShowButton.
 * Closing is separate from clicking: OnDisable completes the task source, and that is what
 * WaitAsync waits for, so the wait ends whichever way the popup was closed.
 */
#include "Framework/Screens/Messages/UICommonPopup.h"

#include "Base/Scenes/SceneObjects.h"
#include "Base/Types/Value.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/HastyTapFilter.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Looks/Texts/FontStyleComponent.h"
#include "Framework/Screens/Popups/PopupBehaviours.h"
#include "Framework/Screens/Popups/PopupExits.h"

namespace Nimb::Framework {

namespace {
const RegisterScreen<UICommonPopup> registeredUICommonPopup("UICommonPopup");
}

void UICommonPopup::Initialize(const std::string& title) {
    _title->Text = title;
    // Without a title, the question itself must catch the eye.
    const Theme& theme = Theme::Current();
    _description->Color = title.empty() ? theme.Text : theme.MutedText;
    _description->Style.FontSize = title.empty() ? theme.LargeText : theme.NormalText;
    for (UIText* text : {_description.Get(), _subDescription.Get(), _warning.Get()}) SetGOActive(*text, false);
    // Counts up to the last enumerator. A button type added after NormalSmall would not be hidden
    // here, and each new type needs its case in ButtonOf and TextOf as well.
    for (int type = 0; type <= static_cast<int>(CommonPopupButtonType::NormalSmall); ++type) {
        SetGOActive(ButtonOf(static_cast<CommonPopupButtonType>(type)), false);
    }
    ShowXButton(true);
    SetGOActive(*_content, false);
    // The list is emptied before its objects are destroyed, so FindRow cannot find a row of the
    // last use. A handle may be empty already if its object has gone by other means.
    for (const auto& content : std::exchange(_contents, {})) {
        if (content) Destroy(content.Get());
    }
    // Otherwise a button could still carry the action of the last message.
    _onClick.clear();
    // Who waits already still waits for the end.
    if (_tcs.IsCompleted()) _tcs = {};
}

void UICommonPopup::Show(UIText& label, const std::string& text) {
    label.Text = text;
    SetGOActive(label, true);
}

void UICommonPopup::SetSubDescriptionFont(NimbLanguage language) {
    if (auto* style = _subDescription->GetComponent<FontStyleComponent>()) style->ApplyOnce(language);
}

// The popup takes the object over: the next Initialize destroys it, so the caller must not keep it
// for later use.
void UICommonPopup::AddContent(SceneObject& content) {
    content.GetTransform().SetParent(&_content->GetTransform(), Keep::LocalValues);
    _contents.emplace_back(content);
    SetGOActive(*_content, true);
}

// Rows are siblings of the content, not its children, so they show even while the content is
// hidden.
SceneObject& UICommonPopup::AddRow(const std::string& address) {
    const auto& original = *AssetCatalog::Instance().Load<SceneObject>(address);
    const Transform& content = _content->GetTransform();
    SceneObject& row = Templates::Instantiate(original, content.Parent(), *_container);
    // Directly after the content, so a later row comes above an earlier one. With the content at
    // 3, the first row goes to 4, and the second takes 4 and moves the first to 5.
    row.GetTransform().SetSiblingIndex(content.SiblingIndex() + 1);
    _contents.emplace_back(row);
    return row;
}

Button& UICommonPopup::ButtonOf(CommonPopupButtonType type) const {
    switch (type) {
        using enum CommonPopupButtonType;
        case Normal: return *_buttonNormal;
        case Action1: return *_buttonAction1;
        case Action2: return *_buttonAction2;
        case SingleAction: return *_buttonSingleAction;
        case Inactive: return *_buttonInactive;
        case NormalSmall: return *_buttonNormalSmall;
    }
    ThrowOutOfRange("buttonType", static_cast<int>(type));
}

UIText& UICommonPopup::TextOf(CommonPopupButtonType type) const {
    switch (type) {
        using enum CommonPopupButtonType;
        case Normal: return *_buttonNormalText;
        case Action1: return *_buttonAction1Text;
        case Action2: return *_buttonAction2Text;
        case SingleAction: return *_buttonSingleActionText;
        case Inactive: return *_buttonInactiveText;
        case NormalSmall: return *_buttonNormalSmallText;
    }
    ThrowOutOfRange("buttonType", static_cast<int>(type));
}

// ButtonOf comes first, so an unknown type throws before anything is changed. A second call for
// the same type replaces its text and action. An empty action is allowed, and Run then does
// nothing.
void UICommonPopup::ShowButton(CommonPopupButtonType type, const std::string& text, std::function<void()> onClick) {
    SetGOActive(ButtonOf(type), true);
    TextOf(type).Text = text;
    _onClick[type] = std::move(onClick);
}

// May be called more than once, since the filter is added only where there is none. It also works
// before or after HideXButton, as the search includes inactive objects.
void UICommonPopup::KeepFromHastyTaps(CommonPopupButtonType type) {
    ButtonOf(type).Owner().GetOrAddComponent<HastyTapFilter>().IsAnswer = true;
    // To close a question is an answer as well.
    auto* close = GetComponentInChildren<PopupCloseActionBehaviour>(Inactive::Included);
    if (close) close->Owner().GetOrAddComponent<HastyTapFilter>().IsAnswer = true;
}

// False as well when the popup does not lie in an exit container.
bool UICommonPopup::IsClosing() const {
    const auto* exit = GetComponentInParent<PopupExitContainer>();
    return exit && exit->IsExitRequested();
}

void UICommonPopup::Run(CommonPopupButtonType type) const {
    // A second tap while the popup is on its way out must not run an action again, nor that of
    // another button.
    if (IsClosing()) return;
    const auto found = _onClick.find(type);
    // A copy, since a click may fill the popup anew.
    if (found != _onClick.end() && found->second) std::function(found->second)();
}

void UICommonPopup::ShowXButton(bool isShown) {
    // Without the inactive ones, an X that was hidden once would not be found again when
    // Initialize wants to show it.
    const auto* close = GetComponentInChildren<PopupCloseActionBehaviour>(Inactive::Included);
    if (close) SetGOActive(*close, isShown);
}

// Only asks for the exit and does not wait for it. Use WaitAsync to go on after the popup has
// gone.
void UICommonPopup::ClosePopup() { PopupUtils::ExitNearestPopupAsync(Owner()); }

Task<> UICommonPopup::WaitAsync() {
    co_await _tcs.GetTask();
    // The source is completed from within OnDisable. One more frame lets the caller go on after
    // that call, not in the middle of it.
    co_await NextFrame();
}

void UICommonPopup::Describe(ComponentRecord<UICommonPopup>& record) {
    using Self = UICommonPopup;
    record.Fields<&Self::_title, &Self::_description, &Self::_subDescription, &Self::_content, &Self::_warning,
                  &Self::_buttonSingleAction, &Self::_buttonSingleActionText, &Self::_buttonAction1,
                  &Self::_buttonAction1Text, &Self::_buttonAction2, &Self::_buttonAction2Text, &Self::_buttonInactive,
                  &Self::_buttonInactiveText, &Self::_buttonNormal, &Self::_buttonNormalText, &Self::_buttonNormalSmall,
                  &Self::_buttonNormalSmallText>();
    record
        .Operations<&Self::HandleOnClickNormal, &Self::HandleOnClickAction1, &Self::HandleOnClickAction2,
                    &Self::HandleOnClickSingleAction, &Self::HandleOnClickNormalSmall, &Self::HandleOnClickInactive>();
    // AddRow instantiates with this container, so rows can be added only after injection.
    record.Injects<&Self::_container>();
}

}
