#include "Samples/Interface.h"

#include <cctype>

#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Frame/Application.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"
#include "Framework/Looks/Overlays/OverlayInstaller.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"
#include "Framework/Screens/Messages/UICommonPopup.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Popups/PopupAssetCatalog.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Screens/ScreenInstaller.h"
#include "Framework/Sound/SoundInstaller.h"
#include "Framework/System/BackKey/OpenQuitPopupOnBackKey.h"
#include "Framework/System/IYesNoPopupOpener.h"
#include "Framework/System/SystemInstaller.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Framework/Widgets/WidgetInstaller.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Samples/GameScreens.h"
#include "Samples/Player.h"

namespace Nimb::Samples {

using namespace Framework;

namespace {

// Until the game's texts are here, their keys say what they are: "Common.LeaveRoom" reads "Leave room".
struct TextsByKey : ITextProvider {
    std::optional<std::string> TryGet(const TextKey& key) const override {
        // Keeps what follows the last dot. Without a dot, rfind gives npos, and adding 1 wraps to
        // 0, so the whole key is kept.
        const std::string name = key.Text().substr(key.Text().rfind('.') + 1);
        // How durations are written. The names of these keys list their units.
        if (name.ends_with("Day") || name.ends_with("Hour") || name.ends_with("Min") || name.ends_with("Sec")) {
            return R"(h\:mm\:ss)";
        }
        std::string words;
        for (const char letter : name) {
            // The first letter keeps its case and gets no space. Each later capital starts a word,
            // so "LeaveTheRoom" becomes "Leave the room", but "OpenUI" becomes "Open u i". The
            // cast is needed because isupper is undefined for negative chars.
            const bool isNewWord = !words.empty() && std::isupper(static_cast<unsigned char>(letter));
            if (isNewWord) words += ' ';
            words += isNewWord ? static_cast<char>(std::tolower(letter)) : letter;
        }
        return words;
    }
    void Clear() override {}
};

// The back key closes them again.
class Questions : public Object, public IYesNoPopupOpener {
public:
    using Interfaces = Types<IYesNoPopupOpener>;

    // Both are kept as references, so the stack and the texts have to outlive this object.
    Questions(PopupStack& popups, const TextRepo& texts) : _popups(popups), _texts(texts) {}
    Task<> OpenYesNoPopupAsync(const TextKey& question, std::function<void()> onYes) override {
        SceneObject* popup = _popups.Open(*PopupAssetCatalog::Default().CommonPopupTemplate);
        // If no popup opens, the question ends as if answered with no: onYes is not called.
        if (!popup) co_return;
        const CommonPopupBuilder builder(_texts, *popup->GetComponent<UICommonPopup>(), question);
        if (co_await builder.ShowActionButtonWithClose("Yes", "No").WaitAsync()) onYes();
    }

private:
    PopupStack& _popups;
    const TextRepo& _texts;
};

// Behind the last panel there would be nothing but an empty window.
class QuitWithLastPanel : public Component {
public:
    // Quits on the change from some panels to none, not on an empty stack as such. With counts of
    // 0, 1, 2, 1, 0 it quits at the last one. The first 0 passes, because panels open some time
    // after the scene is built.
    void OnUpdate() override {
        const bool isOpen = _panelStack->Count() > 0;
        if (_wasOpen && !isOpen) Application::Quit();
        _wasOpen = isOpen;
    }
    static void Describe(ComponentRecord<QuitWithLastPanel>& record) {
        record.Injects<&QuitWithLastPanel::_panelStack>();
    }

private:
    PanelStack* _panelStack = nullptr;
    bool _wasOpen = false;
};

}

Container& InstallInterface() {
    Container& container = Scenes::Active().GetContainer();
    const SystemServiceContainer& system = SystemInstaller::InstallInterface(container);
    // Static, so that the repo outlives the scenes whose containers refer to it; later calls bind
    // the same one.
    static TextRepo texts(std::make_unique<TextsByKey>());
    container.BindSingle(texts);
    OverlayInstaller::InstallBindings(container);
    ScreenInstaller::InstallBindings(container, system.UILayerManager[UILayerType::Marker]);
    BindPlayer(container);
    WidgetInstaller::InstallBindings(container);
    SoundInstaller::InstallProjectServices(container);
    container.BindInterfacesSingle<Questions>();
    container.BindSingle<Game::CommonPopupOpener>();
    BindQuestions(container);
    // Eager, because nothing here resolves it, yet it has to be there to hear the back key.
    container.BindInterfacesAndSelfSingle<OpenQuitPopupOnBackKey>().Eager();
    // Made through the container, which fills in the panel stack, so it comes after the screens
    // are installed.
    InstantiateComponent2<QuitWithLastPanel>(container, SceneObject::Create("QuitWithLastPanel"));
    return container;
}

void OpenScreen(const std::string& address) {
    Container& container = Scenes::Active().GetContainer();
    // Whatever is not a popup is pushed as a panel. Neither task is awaited, so the screen may not
    // be open yet when this returns.
    if (KindOfAddress(address) == ScreenKind::Popup) {
        container.Resolve<PopupOpener>().OpenAsync(address);
    } else {
        container.Resolve<PanelOpener>().PushAsync(address);
    }
}

}
