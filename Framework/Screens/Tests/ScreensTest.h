/*
 * Prepares a scene with the system and screen services installed, in which tests open screens and
 * operate them by simulated input. Bus events are written into one string in the order they occur,
 * and tests take it out piece by piece to compare. Texts come from a provider that derives them
 * from their keys, so no text data is needed. Log lines have to be taken as well, since any left
 * over fail the test at its end.
 */
#pragma once

#include "Base/Scenes/EngineApp.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/ScreenCatalog.h"
#include "Engine/Frame/Tests/FrameTest.h"
#include "Engine/Interface/Tests/Fingers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Screens/Panels/IInterruptionLock.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Framework/Screens/Popups/PopupStack.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"

namespace Nimb::Framework {

// Shows the last part of a key, and what fills it.
struct TextsOfScreens : ITextProvider {
    std::optional<std::string> TryGet(const TextKey& key) const override {
        // Without a dot, rfind gives npos, and adding 1 wraps to 0, so the whole key is kept.
        // "Shop.Title" gives "Title".
        const std::string text = key.Text().substr(key.Text().rfind('.') + 1);
        if (text == "FormatInputPopupByteNoti") return "{0}/{1}";
        // Patterns get a placeholder, so that the argument filled in can be seen: "FormatCost"
        // becomes "FormatCost {0}".
        const bool isPattern = text.starts_with("Format") || text.ends_with("Weight") || text.starts_with("Visit");
        return isPattern ? text + " {0}" : text;
    }
    void Clear() override {}
};

// Tells when screens are on their way, and whether the player has to wait just then.
struct LockOfTest : Object, IInterruptionLock {
    LockOfTest(std::string& journal, ILoadingFlag& loading) : Journal(journal), Loading(loading) {}
    void Note(char sign) const { Journal += Loading.IsActive() ? std::string{sign, '!'} : std::string{sign}; }
    Subscription PanelLoadScope() override {
        // The opening sign is noted before the subscription is made, the closing one when it ends.
        // It captures `this`, so the lock must outlive its scopes.
        return Note('['), Subscription([this] { Note(']'); });
    }
    Subscription PopupLoadScope() override {
        return Note('('), Subscription([this] { Note(')'); });
    }
    std::string& Journal;
    ILoadingFlag& Loading;
};

// A scene whose screens are opened by their services and operated by fingers.
class ScreensTest : public FrameTest {
protected:
    ScreensTest() {
        // The catalog is shared by all tests in the process, so the screens are added only once.
        static const bool areScreensKnown = (AddScreens(AssetCatalog::Instance()), true);
        static_cast<void>(areScreensKnown);
        SystemServiceContainer& system = SystemInstaller::InstallInterface(container);
        container.BindSingle(texts);
        // Needs the layer manager that the system installer has just returned.
        ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
        ListenToBus();
    }
    void TearDown() override {
        // Comes first, so that what ends along with the scene is no longer heard.
        listening.Dispose();
        FrameTest::TearDown();
        // Static state, which would otherwise carry over to the next test.
        ApplicationState::SetIsQuitting(false);
        EXPECT_EQ("", TakeLog());
    }

    static SceneObject& MakeTemplate(const std::string& name, std::vector<const ComponentClass*> classes = {}) {
        // Every template gets a RectTransform, placed before the classes asked for.
        classes.insert(classes.begin(), &ComponentClass::Of<RectTransform>());
        return Templates::Create(name, classes);
    }
    static void PressBack() {
        SyntheticInput::Strike(Key::Escape);
        Frames(2);
    }
    static UIText* Find(const std::string& shown) { return Fingers::Find(shown); }
    static void Tap(const std::string& shown) {
        Fingers::Tap(shown);
        Frames(4);
    }

    void ListenToBus() {
        auto& bus = Get<GlobalEventBus>();
        listening += bus.OnPanelOpen.Subscribe([this](const std::string& name) { Hear("+" + name); });
        listening += bus.OnPanelClose.Subscribe([this](const std::string& name) { Hear("-" + name); });
        listening += bus.OnActivePanelChanged.Subscribe([this](const std::string& name) { Hear(">" + name); });
        listening += bus.OnPopupOpen.Subscribe([this](const SceneObject& popup) { Hear("+" + popup.Name); });
        listening += bus.OnPopupClose.Subscribe([this](int left) { Hear("left:" + std::to_string(left)); });
    }
    void Hear(const std::string& what) { heard += heard.empty() ? what : " " + what; }
    // Also empties the journal, so each check sees only what came after the last one.
    std::string TakeHeard() { return std::exchange(heard, {}); }

    template <class T>
    T& Get() {
        return container.Resolve<T>();
    }

    Container& container = Scenes::Active().GetContainer();
    TextRepo texts{std::make_unique<TextsOfScreens>()};
    std::string heard;
    Subscriptions listening;
};

}
