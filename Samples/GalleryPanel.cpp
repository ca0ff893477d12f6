/*
 * Defines a screen with buttons that open other screens, and registers scenes that show it. After
 * turns a step into a scene builder: it installs the interface, then starts OpenGalleryAsync,
 * which waits a frame, pushes the panel and hands its presenter to the step. The steps call the
 * same handlers that the buttons call, so a scene shows what a click would show. The openers are
 * injected into the presenter, so the interface has to be installed before the panel is pushed.
 */
#include "Base/Scenes/SceneObjects.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Inputs/InputPopupOpener.h"
#include "Framework/Screens/Inputs/UIInputPopup.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Samples/Interface.h"
#include "Samples/PlayerCard.h"

// A panel from which everything opens that screens are made of: more panels, popups over each kind of cover, questions,
// notices, and a view that is told by pipelines what to show.
namespace Nimb::Samples {

using namespace Framework;

namespace {

class UIGalleryPanelPresenter : public Component {
public:
    void OnStart() override {
        _titleText->Text = "Gallery";
        _messageText->Text = "Everything here is opened by the services that the game's own screens use.";
        AddPlayerCard(_playerArea->GetTransform());
    }

    void HandleOnClickOpenResidents() { OpenScreen("UIResidentsPanel"); }
    // The cover arrives as an int and is cast back unchecked, so it must be a value of
    // PopupBackgroundCoverMode. Covered makes the opposite cast, so its modes come through
    // unchanged.
    void HandleOnClickOpenPopup(int cover) {
        _popupOpener->Open_OverrideConfig("UIMovingPopup", {.CoverMode = PopupBackgroundCoverMode{cover}});
    }
    void HandleOnClickAsk() {
        // The lambda is a coroutine that suspends until an answer comes. It captures nothing and
        // takes the builder by value, so all that it uses after the wait lives in its own frame.
        _systemPopupOpener->Open(TextKey("Gallery.LeaveTheRoom"), [](CommonPopupBuilder builder) -> Task<> {
            const std::string consequence = "The others go on playing without you.";
            co_await builder.ShowDescription(consequence).ShowActionButtonWithClose("Leave", "Stay").WaitAsync();
        });
    }
    void HandleOnClickNotify() {
        _noticeOpener->Open("Your harbour is finished.", UINoticeOpener::IconType::Construction);
        // This callback captures nothing of the panel, so it may run after the panel has gone.
        _noticeOpener->Open(
            "Otto has sent you a letter.", [] { OpenScreen("UIOptionsPopup"); }, UINoticeOpener::IconType::Mail);
        _alert->Pop("There is not enough room here.");
    }
    // Nobody awaits the task: the handler returns while the input popup is still open, and the
    // rest runs when the popup answers.
    void HandleOnClickName() { NameVillageAsync(); }

    static void Describe(ComponentRecord<UIGalleryPanelPresenter>& record) {
        using Self = UIGalleryPanelPresenter;
        // Members are known to the engine by what is listed here. A new injected pointer that is
        // left out of Injects stays null, since nothing else sets it.
        record.Fields<&Self::_titleText, &Self::_messageText, &Self::_playerArea>();
        record.Operations<&Self::HandleOnClickOpenResidents>();
        // The choices label the int argument, so their order has to agree with the values of
        // PopupBackgroundCoverMode.
        record.Operation("HandleOnClickOpenPopup", &Self::HandleOnClickOpenPopup)
            .With(Choices{{"Popup", "Transparent cover", "Translucent cover", "Gradient cover"}});
        record.Operations<&Self::HandleOnClickAsk, &Self::HandleOnClickNotify, &Self::HandleOnClickName>();
        record.Injects<&Self::_popupOpener, &Self::_systemPopupOpener, &Self::_noticeOpener, &Self::_alert,
                       &Self::_inputPopupOpener>();
    }

private:
    Task<> NameVillageAsync() {
        const InputContents contents{.DefaultInput = "Harbour",
                                     .AllowedCharacter = CharacterCategoryPreset::Attraction};
        UIInputPopup& popup = _inputPopupOpener->Open(contents, std::string("Name your village"));
        const std::optional<std::string> name = co_await popup.Task();
        // Without a name there is no greeting, and Exit is not called from here. With one, this
        // method has to close the popup itself before it greets.
        if (!name) co_return;
        popup.Exit();
        _alert->Pop("Welcome to " + *name + "!");
    }

    Handle<UIText> _titleText;
    Handle<UIText> _messageText;
    Handle<RectTransform> _playerArea;
    PopupOpener* _popupOpener = nullptr;
    SystemPopupOpener* _systemPopupOpener = nullptr;
    UINoticeOpener* _noticeOpener = nullptr;
    Alert* _alert = nullptr;
    InputPopupOpener* _inputPopupOpener = nullptr;
};

// The address must be the one that OpenGalleryAsync pushes, or the scenes below would not find
// this presenter.
const RegisterScreen<UIGalleryPanelPresenter> registeredUIGalleryPanelPresenter("UIGalleryPanel");

using Step = std::function<void(UIGalleryPanelPresenter&)>;

// The step is taken by value because the builder returns at the first wait, while the step is
// needed after the panel has opened.
Task<> OpenGalleryAsync(Step step) {
    // Nothing of a scene is awake while it is built.
    co_await NextFrame();
    const SceneObject* panel =
        co_await Scenes::Active().GetContainer().Resolve<PanelOpener>().PushAsync("UIGalleryPanel");
    step(*panel->GetComponent<UIGalleryPanelPresenter>());
}

// Opens the panel, and what the step opens from it.
BuildScene After(Step step) {
    // The builder keeps its step and passes on a copy, so the same scene can be built more than
    // once.
    return [step = std::move(step)](Scene&) {
        InstallInterface();
        OpenGalleryAsync(step);
    };
}
BuildScene Covered(PopupBackgroundCoverMode cover) {
    return After([cover](auto& panel) { panel.HandleOnClickOpenPopup(static_cast<int>(cover)); });
}

// An empty step leaves the panel alone on the screen.
const RegisterScene screensGallery("screens-gallery", After([](auto&) {}));
const RegisterScene panels("screens-second-panel", After([](auto& panel) { panel.HandleOnClickOpenResidents(); }));
const RegisterScene none("screens-cover-none", Covered(PopupBackgroundCoverMode::None));
const RegisterScene transparent("screens-cover-transparent", Covered(PopupBackgroundCoverMode::Transparent));
const RegisterScene translucent("screens-cover-translucent", Covered(PopupBackgroundCoverMode::Translucent));
const RegisterScene gradient("screens-cover-gradient", Covered(PopupBackgroundCoverMode::Gradient));
const RegisterScene question("screens-question", After([](auto& panel) { panel.HandleOnClickAsk(); }));
const RegisterScene notices("screens-notices", After([](auto& panel) { panel.HandleOnClickNotify(); }));
const RegisterScene input("screens-input", After([](auto& panel) { panel.HandleOnClickName(); }));

}

}
